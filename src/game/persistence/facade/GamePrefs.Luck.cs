namespace Tesmer;

// The piggy bank, the lucky wheel, the lucky cards and coins for videos.
public static partial class GamePrefs
{
    // The piggy bank collects coins from won levels. To get them out it has to be bought.

    public static int PiggyCoins { get => Get(Data.PiggyCoins); set => SetPiggyCoins(value); }

    /// <summary>The piggy bank has just become half full, or full.</summary>
    public static bool IsNoticeFullPiggy { get => Get(GameFlags.NoticeFullPiggy); set => Set(GameFlags.NoticeFullPiggy, value); }

    public static DateTime? NextOpenPiggyTime { get => Get(Data.NextOpenPiggyTime); set => Set(Data.NextOpenPiggyTime, value); }

    public static bool HasWaitTimeBuyPiggy => !TimeHelper.IsCurrentTimeOver(NextOpenPiggyTime, overIfNoValue: true);

    public static int ClaimedHalfPiggy { get => Get(Data.IsClaimedHalfPiggy); set => Set(Data.IsClaimedHalfPiggy, value); }

    public static int ClaimedFullPiggy { get => Get(Data.IsClaimedFullPiggy); set => Set(Data.IsClaimedFullPiggy, value); }

    public static bool CanCollectSafeCoin =>
        RemoteConfig.ActiveSafe && IsFunctionUnlocked2(UnlockFunctionType.PiggyPack) && PiggyCoins < Configs.FullPiggyPack;

    public static void SetPiggyCoins(int piggyCoins)
    {
        int old = PiggyCoins;
        piggyCoins = Math.Max(piggyCoins, 0);
        if (piggyCoins == old)
            return;
        if (!IsNoticeFullPiggy)
            IsNoticeFullPiggy = Crosses(Configs.HalfFullPiggyPack) || Crosses(Configs.FullPiggyPack);
        Set(Data.PiggyCoins, Math.Min(piggyCoins, Configs.FullPiggyPack));

        bool Crosses(int mark) => old < mark && piggyCoins >= mark;
    }

    public static void ResetClaimRewardsPiggy() => (ClaimedHalfPiggy, ClaimedFullPiggy) = (0, 0);

    // The lucky wheel turns for nothing twice a day.

    public static DateTime? FreeChestReadyTime { get => Get(Data.FreeChestReadyTime); set => Set(Data.FreeChestReadyTime, value); }

    public static bool HasFreeSpin => TimeHelper.IsCurrentTimeOver(FreeChestReadyTime, overIfNoValue: true);

    public static void SetNextFreeSpin() => FreeChestReadyTime = TimeHelper.GetNextDateTime(Configs.FreeLuckyWheel);

    // So do the lucky cards.

    public static int LuckyCardFreePickCount { get => Get(Data.CountFreeSpin); set => Set(Data.CountFreeSpin, value); }

    public static int LuckyCardPaidPickCount { get => Get(Data.CountPaidSpin); set => Set(Data.CountPaidSpin, value); }

    public static DateTime? LuckyCardFreePickNextTime { get => Get(Data.FreeLuckyCardReadyTime); set => Set(Data.FreeLuckyCardReadyTime, value); }

    public static bool HasFreePickLuckyCard => TimeHelper.IsCurrentTimeOver(LuckyCardFreePickNextTime, overIfNoValue: true);

    public static bool FirstDrawLuckyCard { get => Get(GameFlags.FirstDrawCard); set => Set(GameFlags.FirstDrawCard, value); }

    public static bool ClaimedULiveLuckyCard { get => Get(GameFlags.ClaimedULiveLuckyCard); set => Set(GameFlags.ClaimedULiveLuckyCard, value); }

    /// <summary>A card was paid for and hasn't been picked yet.</summary>
    public static bool PaidLuckyCard { get => Get(GameLocalFlags.PaidLuckyCard); set => Set(GameLocalFlags.PaidLuckyCard, value); }

    public static void FreePickLuckyCard() => LuckyCardFreePickNextTime = TimeHelper.GetNextDateTime(Configs.FreeLuckyCard);

    // Coins for a video

    /// <summary>From when on there is one again.</summary>
    public static DateTime? FreeCoinsVideoEndTime { get => Get(Data.FreeCoinsVideoStartTime); set => Set(Data.FreeCoinsVideoStartTime, value); }

    public static bool NewFreeVideoCoin { get => Get(GameLocalFlags.NewFreeVideoCoin); set => Set(GameLocalFlags.NewFreeVideoCoin, value); }

    public static bool HasFreeVideoCoins => FreeCoinsVideoEndTime != null
        ? TimeHelper.IsCurrentTimeOver(FreeCoinsVideoEndTime, overIfNoValue: true)
        : MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockFreeVideoCoin;
}
