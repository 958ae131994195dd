namespace Tesmer;

/// <summary>The adventure: nine levels in three stages, and each try costs tickets.</summary>
public sealed class AdventureConfig : SingletonTableAsset<AdventureConfig>
{
    public const int MaxLevel = 9;
    public const int LevelsPerStage = 3;

    /// <summary>How long a run stays open, in seconds.</summary>
    public const int TotalSeconds = 24 * 60 * 60;

    public const int RestTime = 1;
    public const string LogEventName = "Adventure";

    private readonly SublevelTable _sublevels = new("tables/adventure-sublevels", MaxLevel);

    public int TicketPerPlay { get; private set; } = 1;

    public static int GetSublevelCount(int level) => Instance._sublevels.GetSublevelCount(level);

    /// <summary>Chooses the levels of a new run. Those of a stage belong together: they are all from the same set.</summary>
    /// <param name="oldSublevels">Those of the run before; there may be fewer.</param>
    public static int[] GetRandomSublevels(IReadOnlyList<int> oldSublevels, int sagaMaxLevel)
    {
        var sublevels = new int[MaxLevel];
        for (int first = 0; first < MaxLevel; first += LevelsPerStage)
            sublevels.AsSpan(first, LevelsPerStage)
                .Fill(Instance._sublevels.GetRandomSublevel(first + 1, oldSublevels.ElementAtOrDefault(first), sagaMaxLevel));
        return sublevels;
    }
}
