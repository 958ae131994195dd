namespace Tesmer;

/// <summary>Where the game reports what players do. Nobody counts it yet.</summary>
public static class AnalyticsManager
{
    public static void LogPlayLevel(LevelType levelType, int level, int sublevel) { }

    public static void LogEndLevel(EndLevelData data) { }

    /// <summary>A lost level is tried again.</summary>
    public static void LogRetry(LevelType levelType, int level, int sublevel) { }

    public static void LogBuyBooster(ItemType itemType) { }

    public static void LogBuyMoreMoves(int coins) { }

    public static void LogRefillLiveInGame(ItemData item) { }

    /// <summary>The player was given something.</summary>
    public static void LogGetItem(ItemType itemType, int value, GetFromType getFromType) { }

    /// <summary>The player was given several things at once.</summary>
    /// <param name="values">What they were for, such as a level.</param>
    public static void LogGetItems(IReadOnlyList<ItemData> items, GetFromType getFromType, params int[] values) { }
}
