namespace Tesmer;

/// <summary>
/// The levels that can stand for each level of a challenge. Each is meant for players who have come so far in the saga; a bound
/// below 1 is none.
/// </summary>
public sealed class SublevelTable
{
    private readonly List<MinMaxInt>[] _levels;

    /// <param name="file">The table, with a row for each sublevel.</param>
    public SublevelTable(string file, int levelCount)
    {
        _levels = [.. Enumerable.Range(0, levelCount).Select(_ => new List<MinMaxInt>())];
        CSVReader.Read(file, row =>
        {
            List<MinMaxInt> level = _levels.ElementAtOrDefault(row.GetInt("level") - 1) ?? throw row.Fault("level", $"level of 1 to {levelCount.ToText()}");
            level.Add(new MinMaxInt(row.GetInt("min"), row.GetInt("max")));
        });
    }

    public int GetSublevelCount(int level) => _levels.Get(level - 1, []).Count;

    /// <summary>Chooses by chance among those for this player, but not the last one again. When none is left, any will do.</summary>
    public int GetRandomSublevel(int level, int oldSublevel, int sagaMaxLevel)
    {
        List<MinMaxInt> sublevels = _levels[level - 1];
        int[] order = RandomHelper.GetRandomIndices(sublevels.Count);
        for (int i = 0; i < sublevels.Count; i++)
            if (order[i] + 1 != oldSublevel && IsFor(sublevels[order[i]], sagaMaxLevel))
                return order[i] + 1;
        return order.Get(0, 0) + 1;
    }

    /// <summary>Whether a sublevel is meant for a player who has come so far.</summary>
    internal static bool IsFor(MinMaxInt range, int sagaMaxLevel) =>
        (range.Min < 1 || sagaMaxLevel >= range.Min) && (range.Max < 1 || range.Min >= range.Max || sagaMaxLevel <= range.Max);
}
