namespace Tesmer;

// Stars fill a chest, one a day.
public static partial class GamePrefs
{
    /// <summary>The stars in the chest.</summary>
    public static int ChestStars { get => Get(Data.Stars); set => Set(Data.Stars, value); }

    /// <summary>Chests that were opened.</summary>
    public static int CountStarChest { get => Get(Data.CountStarChest); set => Set(Data.CountStarChest, value); }

    /// <summary>From when on stars are collected. The first who asks, once the chest is open to the player, begins it.</summary>
    public static DateTime? StarChestStartTime
    {
        get
        {
            if (Get(Data.StarChestStartTime) == null && StarChestUnlocked)
                StarChestStartTime = TimeHelper.GetNextDateTime(-60);
            return Get(Data.StarChestStartTime);
        }
        set => Set(Data.StarChestStartTime, value);
    }

    /// <summary>As many stars as can wait to be opened.</summary>
    public static int MaxStarEaning => Configs.CHEST_STAR_REQUIRES * Configs.MaxActiveStarChest;

    public static bool IsStarChestActive => StarChestUnlocked && StarChestStartTime < TimeHelper.CurrentDateTime;

    /// <summary>Whole days since the start: each allows one more chest.</summary>
    public static int NumberActiveStarChest => TimeHelper.SecondsToCurrent(StarChestStartTime) / Configs.NextStarChestSeconds;

    public static bool CanEarnStarChest => IsStarChestActive
        && (ChestStars < Configs.CHEST_STAR_REQUIRES || ChestStars < MaxStarEaning && NumberActiveStarChest > 0);
}
