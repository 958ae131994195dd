namespace Tesmer;

// Gifts for coming back, day by day and level by level.
public static partial class GamePrefs
{
    // Every day

    /// <summary>The day's place in the cycle of gifts.</summary>
    public static int DayOfDailyRewards { get => Get(Data.DayOfDailyRewards); set => Set(Data.DayOfDailyRewards, value); }

    /// <summary>The day from which on the next gift is due, counted from the first start.</summary>
    public static int LastDayGetDailyRewards
    {
        get => Get(Data.LastDayGetDailyRewards);
        set
        {
            Set(Data.LastDayGetDailyRewards, value);
            Data.DailyGiftTime.Value = TimeHelper.StartOfDay(value);
        }
    }

    /// <summary>Whether a day has begun since the player last looked at the gifts. Who did so by a clock that was days ahead waits no longer than one, either.</summary>
    public static bool IsNewDailyReward => (LastDayGetDailyRewards - TimeHelper.DaysFromFirstOpen) switch
    {
        <= 0 => true,
        1 => false,
        _ => TimeHelper.CurrentDateTime >= Data.DailyGiftTime.Value,
    };

    /// <summary>Whole cycles of gifts.</summary>
    public static int CountWeek { get => Get(Data.CountWeek); set => Set(Data.CountWeek, value); }

    public static bool HasDailyReward => DailyRewardUnlocked
        && (!IsClaimedDailyRewards(DayOfDailyRewards) || IsNewDailyReward);

    public static bool IsClaimedDailyRewards(int index) => GetBit(Data.ClaimedDailyRewards, index);

    public static void SetClaimedDailyRewards(int index, bool isClaimed = true) => SetBit(Data.ClaimedDailyRewards, index, isClaimed);

    /// <summary>Begins the cycle anew.</summary>
    public static void ClearClaimedDailyRewards()
    {
        Set(Data.ClaimedDailyRewards, 0);
        DayOfDailyRewards = 0;
    }

    // After an absence

    public static int WelcomeBackCount { get => Get(Data.WelcomeBackCount); set => Set(Data.WelcomeBackCount, value); }

    public static bool CanGetWelcomeBack => RemoteConfig.MaxWelcomeBack < 0 || WelcomeBackCount < RemoteConfig.MaxWelcomeBack;

    // At certain levels

    public static bool IsClaimWelcomeLevelReward(int index) => GetBit(Data.ClaimWelcomeLevelReward, index);

    public static void SetClaimedWelcomeLevelReward(int index, bool isClaimed = true) => SetBit(Data.ClaimWelcomeLevelReward, index, isClaimed);

    public static int IndexPremiumReward { get => Get(Data.IndexPremiumReward); set => Set(Data.IndexPremiumReward, value); }

    public static bool ClaimedPremiumReward { get => Get(GameFlags.ClaimPremiumReward); set => Set(GameFlags.ClaimPremiumReward, value); }

    public static bool IsClaimedPremiumReward(int index) => GetBit(Data.ClaimedPremiumReward, index);

    public static void SetClaimedPremiumReward(int[] indices)
    {
        foreach (int index in indices)
            SetBit(Data.ClaimedPremiumReward, index, true);
    }

    // For stars, in the first days

    public static int StartRewardStars { get => Get(Data.StartRewardStars); set => Set(Data.StartRewardStars, value); }

    public static bool IsAllStartRewardsClaimed
    {
        get
        {
            int all = (1 << Configs.NumberItemStartReward) - 1;
            return (Get(Data.ClaimedStartRewards) & all) == all;
        }
    }

    public static bool IsClaimedStartReward(int index) => GetBit(Data.ClaimedStartRewards, index);

    public static void SetClaimedStartReward(int index, bool isClaimed = true) => SetBit(Data.ClaimedStartRewards, index, isClaimed);

    public static void ClearClaimedStartReward() => Set(Data.ClaimedStartRewards, 0);
}
