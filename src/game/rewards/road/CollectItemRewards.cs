namespace Tesmer;

/// <summary>
/// Makes a counter, or a button with a number on it, the place to which claimed items of its kinds fly. It swells while they
/// arrive. When two show the same, the one that appeared last takes them.
/// </summary>
public sealed class CollectItemRewards : Component
{
    private const float SwellSize = 1.1f;
    private const float SwellTime = 0.15f;

    private static readonly List<CollectItemRewards> _shown = [];

    private int _flying;

    static CollectItemRewards() => Stage.Closed += _shown.Clear;

    /// <summary>What it takes; nothing for whatever has no place of its own.</summary>
    public ItemType[] ItemTypes { get; set; } = [];

    /// <summary>Where they land, and what swells.</summary>
    public Transform Target { get => field ?? Transform; set; }

    /// <summary>The place for an item, or none.</summary>
    public static CollectItemRewards? Find(ItemType type) =>
        _shown.FindLast(place => place.ItemTypes.Contains(type)) ?? _shown.FindLast(static place => place.ItemTypes.Length == 0);

    /// <summary>So many icons are on their way.</summary>
    public void Expect(int icons)
    {
        if (_flying == 0 && icons > 0)
            Swell(SwellSize);
        _flying += icons;
    }

    public void OnArrived()
    {
        if (--_flying == 0)
            Swell(1);
    }

    protected override void OnCreate() => RewardFlights.Listen();

    protected override void OnEnable() => _shown.Add(this);

    protected override void OnDisable() => _shown.Remove(this);

    private void Swell(float size) => Tween.Scale(Target, size, SwellTime).Ease(EaseType.SineOut).Unscaled();
}
