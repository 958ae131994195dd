namespace Tesmer;

// The way through the saga, its stars and scores.
public static partial class GamePrefs
{
    /// <summary>The highest level that the player may play.</summary>
    public static int MaxLevel { get => Get(Data.MaxLevel); set => Set(Data.MaxLevel, value); }

    /// <summary>The level that is played, or comes next.</summary>
    public static int CurrentLevel { get => Get(Data.CurrentLevel); set => Set(Data.CurrentLevel, value); }

    /// <summary>How often the highest level was lost.</summary>
    public static int MaxLevelLoseCount { get => Get(Data.MaxLevelLoseCount); set => Set(Data.MaxLevelLoseCount, value); }

    /// <inheritdoc cref="MaxLevelLoseCount"/>
    public static int MaxLevelLoseCount2 { get => Get(Data.MaxLevelLoseCount2); set => Set(Data.MaxLevelLoseCount2, value); }

    /// <summary>A new part of the town is open, and not yet shown.</summary>
    public static bool NewZone { get => Get(GameLocalFlags.NewZone); set => Set(GameLocalFlags.NewZone, value); }

    /// <summary>The gift for a new part of the town waits.</summary>
    public static bool ZoneReward { get => Get(GameLocalFlags.ZoneReward); set => Set(GameLocalFlags.ZoneReward, value); }

    /// <summary>The gift of comfort was given.</summary>
    public static bool GetLoseReward { get => Get(GameLocalFlags.GetLoseReward); set => Set(GameLocalFlags.GetLoseReward, value); }

    public static int TotalStars => ReadUserData?.TotalStars ?? Data.GetTotalStars();

    /// <summary>The stars of a level; -1 for one that was never played.</summary>
    public static int GetStar(int level) => ReadUserData?.GetStar(level) ?? Data.LevelStars[level];

    public static void SetStar(int level, int star)
    {
        WrittenUserData?.SetStar(level, star);
        Data.LevelStars[level] = star;
    }

    /// <summary>The best score of a level.</summary>
    public static int GetScores(int level) => ReadUserData?.GetScores(level) ?? Data.LevelScores[level];

    public static void SetScores(int level, int scores)
    {
        WrittenUserData?.SetScores(level, scores);
        Data.LevelScores[level] = scores;
    }

    /// <summary>Notes a score when it is the best one.</summary>
    public static void UpdateScores(int level, int scores)
    {
        if (scores > GetScores(level))
            SetScores(level, scores);
    }

    /// <summary>Notes the stars of a won level when they are more than before: they count for the rankings and fill the star chest.</summary>
    public static void UpdateStar(int level, int star, bool ignoreUpdateServer = false)
    {
        if (!ignoreUpdateServer)
            Server.ServerHelper.UpdateStar(level, star);
        int old = GetStar(level);
        if (old >= star)
            return;
        SetStar(level, star);
        if (IsUpdateRanking(MaxLevel))
            Brenvik.Server.ServerHelper.UpdateSagaRanking(MaxLevel, TotalStars);
        if (MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockStarChest && CanEarnStarChest)
            ChestStars = Math.Min(ChestStars + star - Math.Max(old, 0), MaxStarEaning);
    }

    /// <summary>Rankings hear of players from shortly before they open to them.</summary>
    public static bool IsUpdateRanking(int maxLevel) => maxLevel >= Math.Min(RemoteConfig.LevelUnlockRanking - 1, RemoteConfig.LevelUpdateRanking);

    /// <summary>Jumps ahead. The levels between count as won with all stars, and what opens on the way is open.</summary>
    public static void SetMaxLevel(int maxLevel, bool skipUnlockFunction = false)
    {
        int old = MaxLevel;
        if (old >= maxLevel)
            return;
        MaxLevel = maxLevel;
        CurrentLevel = maxLevel;
        MaxLevelLoseCount = 0;
        MaxLevelLoseCount2 = 0;
        var filled = new Dictionary<int, int>();
        for (int level = old; level < maxLevel; level++)
        {
            if (GetStar(level) >= 1)
                continue;
            SetStar(level, 3);
            SetScores(level, LevelHelper.GetScore3(level));
            filled.Add(level, 3);
        }
        Server.ServerHelper.UpdateStars(filled, maxLevel);
        Brenvik.Server.ServerHelper.UpdateSagaRanking(maxLevel, TotalStars);
        if (!skipUnlockFunction)
            UnlockFunctionsTo(maxLevel);
    }

    /// <summary>How well the player does at a level, as a grade for the next time.</summary>
    public static DifficultyType GetDifficulty(int level) => GetStar(level) switch
    {
        < 1 => DifficultyType.Normal,
        1 => DifficultyType.Medium,
        _ => DifficultyType.Hard,
    };

    private static void UnlockFunctionsTo(int maxLevel)
    {
        LevelUnlockFunctionTableAsset levels = LevelUnlockFunctionTableAsset.Instance;
        if (maxLevel >= levels.UnlockJoker)
            JokerUnlocked = true;
        if (maxLevel >= levels.UnlockClown)
            ClownUnlocked = true;
        if (maxLevel >= levels.UnlockPoliceCar)
            PoliceCarUnlocked = true;
        for (UnlockFunctionType type = 0; type < UnlockFunctionType.Limit; type++)
            if (levels.GetUnlockFunctionData(type).Level is var level && level > 0 && level < maxLevel)
                OpenFunction(type);
    }
}
