namespace TootleTown.Engine;

/// <summary>The stage's only source of random numbers. The same seed gives the same game.</summary>
public sealed class Chance(int seed)
{
    private Random _random = new(seed);
    private Random? _waiting;

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public float Value => _random.NextSingle();

    /// <summary>Begins a known row of numbers.</summary>
    public void Seed(int seed) => _random = new Random(seed);

    /// <summary>Draws from another row until <see cref="EndAside"/>: then it goes on as if nobody had asked meanwhile.</summary>
    public void BeginAside(int seed)
    {
        _waiting ??= _random;
        Seed(seed);
    }

    public void EndAside() => (_random, _waiting) = (_waiting ?? _random, null);

    /// <summary>A whole number from <paramref name="min"/> up to, but not including, <paramref name="max"/>; min when the range is empty.</summary>
    public int Range(int min, int max) => max <= min ? min : _random.Next(min, max);

    /// <summary>A number between the two.</summary>
    public float Range(float min, float max) => min + (max - min) * _random.NextSingle();

    public void Shuffle<T>(Span<T> items) => _random.Shuffle(items);
}
