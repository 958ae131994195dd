using QuillmoorServer.Shared.Enum;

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

    /// <summary>The player went to rate the game.</summary>
    public static void LogRateUs(SceneID sceneID) { }

    /// <summary>The player goes to the store.</summary>
    /// <param name="paths">The screens by which they came.</param>
    public static void LogStartIAP(TypeIAP packageType, PathIDType[] paths) { }

    /// <summary>The store has answered.</summary>
    public static void LogBuyIAP(TypeIAP packageType, PathIDType[] paths, string transactionID, bool failed) { }

    /// <summary>Something that has no method of its own.</summary>
    public static void LogEvent(string title, string value) { }

    public static void LogSyncCloud(bool isSuccess) { }

    /// <summary>A player tells of a fault: with it go the records as they are.</summary>
    public static void SendUserData(string email, string message, string? cloudJson, string[] localJsons) { }
}
