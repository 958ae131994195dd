namespace Tesmer;

/// <summary>
/// Gives colours in an order made beforehand, in which each comes back soon. Where there is no such order, a shuffled bag serves.
/// </summary>
public sealed class FixedColorDecision : ColorDecision
{
    private const int FallbackRepeat = 2;
    private const int FallbackMaxSame = 3;

    private readonly int[] _rates;
    private EntityColor[] _colors = [];
    private int _nextIndex;
    private ColorDecision? _fallbackDecision;

    /// <param name="rates">How often each colour comes, against the others.</param>
    /// <param name="repeat">How often the bag holds the colours.</param>
    /// <param name="maxSame">The longest row of one colour out of the bag.</param>
    public FixedColorDecision(int[] rates, int repeat, int maxSame)
    {
        _rates = [.. rates];
        Begin(repeat, maxSame);
    }

    public override EntityColor GetColor()
    {
        if (_fallbackDecision != null)
            return _fallbackDecision.GetColor();
        EntityColor color = _colors[_nextIndex];
        _nextIndex = (_nextIndex + 1) % _colors.Length;
        return color;
    }

    public override EntityColor GetColorExclude(EntityColor excludeColor)
    {
        if (_fallbackDecision != null)
            return _fallbackDecision.GetColorExclude(excludeColor);
        foreach (int i in RandomHelper.GetRandomIndices(_rates.Length).AsSpan(0, _rates.Length))
            if (_rates[i] > 0 && i != (int)excludeColor)
                return (EntityColor)i;
        return LastColor;
    }

    public override void Remove(EntityColor color)
    {
        if (color == EntityColor.None || _rates[(int)color] < 1)
            return;
        _rates[(int)color] = 0;
        _fallbackDecision?.Remove(color);
        Begin(FallbackRepeat, FallbackMaxSame);
    }

    public override void SetLastColor(EntityColor color)
    {
        base.SetLastColor(color);
        _fallbackDecision?.SetLastColor(color);
    }

    /// <summary>Makes an order for the colours that are left. Without one the bag serves on.</summary>
    private void Begin(int repeat, int maxSame)
    {
        _nextIndex = 0;
        _colors = RandomColorHelper.CreateRandomColors(_rates);
        if (_colors.Length > 0)
        {
            _fallbackDecision = null;
            return;
        }
        if (_fallbackDecision != null)
            return;
        _fallbackDecision = new CycleRandomColorDecision(_rates, repeat, maxSame);
        _fallbackDecision.SetLastColor(LastColor);
    }
}
