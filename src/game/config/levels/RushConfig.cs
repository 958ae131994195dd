namespace Tesmer;

/// <summary>The rally: fifteen levels in three stages.</summary>
public sealed class RushConfig : SingletonTableAsset<RushConfig>
{
    public const int MaxLevel = 15;
    public const int LevelsPerStage = 5;

    /// <summary>How long a run stays open, in seconds.</summary>
    public const int TotalSeconds = 24 * 60 * 60;

    public const int RestTime = 1;
    public const string LogEventName = "Rush";

    private readonly SublevelTable _sublevels = new("tables/rush-sublevels", MaxLevel);

    public static int GetSublevelCount(int level) => Instance._sublevels.GetSublevelCount(level);

    /// <summary>Chooses the levels of a new run.</summary>
    /// <param name="oldSublevels">Those of the run before; there may be fewer.</param>
    public static int[] GetRandomSublevels(IReadOnlyList<int> oldSublevels, int sagaMaxLevel) =>
        [.. Enumerable.Range(1, MaxLevel).Select(level =>
            Instance._sublevels.GetRandomSublevel(level, oldSublevels.ElementAtOrDefault(level - 1), sagaMaxLevel))];
}
