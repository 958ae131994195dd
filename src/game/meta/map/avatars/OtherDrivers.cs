namespace Tesmer;

/// <summary>The levels on which pictures of other players stand, so that the player isn't alone on the way: primes, at a friendly distance.</summary>
public sealed class OtherDrivers
{
    private const int MaxDistance = 8;
    private const int MinDistance = 3;

    private readonly List<int> _levels = [];

    /// <param name="maxLevel">They stand as far as the end of the area that comes after this level.</param>
    public OtherDrivers(int maxLevel)
    {
        int bound = Configs.AMOUNTLEVEL_PERMAP * (maxLevel / Configs.AMOUNTLEVEL_PERMAP + 1);
        for (int level = 0; level < bound; level++)
        {
            if (!IsPrime(level))
                continue;
            int last = _levels.Count > 0 ? _levels[^1] : level - MinDistance;
            if (level - last >= MaxDistance)
                Add((level + last) / 2);
            if (level - last >= MinDistance)
                Add(level);
        }
    }

    /// <summary>Whether somebody stands on a level, and who.</summary>
    public bool HasOtherAvatar(int level, out int index)
    {
        index = Math.Max(_levels.IndexOf(level), 0);
        return _levels.Contains(level);
    }

    /// <summary>Nobody stands where the player wants to see what opens.</summary>
    private void Add(int level) => _levels.Add(LevelUnlockFunctionTableAsset.Instance.HasUnlockFunction(level, out _) ? level + 1 : level);

    private static bool IsPrime(int number)
    {
        for (int divisor = 2; divisor * divisor <= number; divisor++)
            if (number % divisor == 0)
                return false;
        return number >= 2;
    }
}
