namespace Tesmer;

/// <summary>Takes colours out of a shuffled bag, and never too many of one in a row while there are others.</summary>
public sealed class CycleRandomColorDecision : ColorDecision
{
    private readonly List<EntityColor> _colors = [];
    private int _maxSame;
    private int _nextIndex;

    public CycleRandomColorDecision(int[] rates, int repeat, int maxSame)
    {
        _maxSame = maxSame;
        for (int i = 0; i < rates.Length; i++)
            for (int count = rates[i] * repeat; count > 0; count--)
                _colors.Add((EntityColor)i);
        Refill();
    }

    public override EntityColor GetColor()
    {
        if (_colors.Count == 0)
            return LastColor;
        while (true)
        {
            EntityColor color = _colors[_nextIndex++];
            if (_nextIndex == _colors.Count)
                Refill();
            SetLastColor(color);
            if (SameCount <= _maxSame || _colors.Count == 1)
                return color;
        }
    }

    public override EntityColor GetColorExclude(EntityColor excludeColor)
    {
        foreach (int i in RandomHelper.GetRandomIndices(_colors.Count).AsSpan(0, _colors.Count))
            if (_colors[i] != excludeColor)
                return _colors[i];
        return LastColor;
    }

    public override void Remove(EntityColor color)
    {
        if (_colors.RemoveAll(other => other == color) == 0)
            return;
        // Two colours take turns.
        if (_colors.Distinct().Count() == 2)
            _maxSame = Math.Min(_maxSame, 2);
        Refill();
    }

    /// <summary>Begins the bag again. Of a single colour one is enough.</summary>
    private void Refill()
    {
        _nextIndex = 0;
        if (_colors.Count > 1 && _colors.TrueForAll(color => color == _colors[0]))
            _colors.RemoveRange(1, _colors.Count - 1);
        if (_colors.Count > 1)
            Shuffle();
    }

    /// <summary>Draws the colours in a new order. One that would make its row too long lets another one pass.</summary>
    private void Shuffle()
    {
        List<EntityColor> rest = [.. _colors];
        _colors.Clear();
        (EntityColor last, int count) = (LastColor, 0);
        while (rest.Count > 0)
        {
            int index = Stage.Random.Range(0, rest.Count);
            if (rest[index] == last && count >= _maxSame && rest.FindIndex(color => color != last) is >= 0 and var other)
                index = other;
            count = rest[index] == last ? count + 1 : 1;
            last = rest[index];
            _colors.Add(last);
            rest.RemoveAt(index);
        }
    }
}
