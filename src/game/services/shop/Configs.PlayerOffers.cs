namespace Tesmer;

// Which offer the player gets now.
public sealed partial class Configs
{
    private const int _specialBundleSecondsSession = 6 * 60 * 60;
    private const int _specialBundleSeconds = 24 * 60 * 60;

    /// <summary>Whether the player still gets the shorter super offer.</summary>
    public static bool SuperOfferInSession =>
        !GamePrefs.BoughtSuperOfferUnder60 && GamePrefs.MaxLevel <= LevelSuperOfferInSession && RemoteConfig.SuperOfferUnder60;

    /// <summary>How long a super offer stays.</summary>
    public static int SpecialBundleSeconds => SuperOfferInSession ? _specialBundleSecondsSession : _specialBundleSeconds;

    /// <summary>How long there is none after it.</summary>
    public static int TimeRestSpecialBundleSeconds => SpecialBundleSeconds;

    public static bool CanShowTwoPack => GamePrefs.Show2PacksTime != null;

    public static DateTime GetEndTimeLimited => GamePrefs.LimitedPackStartTime?.AddSeconds(LimitedTimeLive) ?? TimeHelper.CurrentDateTime;

    /// <summary>The limited pack is for players who have spent much and lack special cars. Its first hours begin when somebody asks.</summary>
    public static bool CanShowLimitedPack
    {
        get
        {
            if (GamePrefs.TotalIAPMoney <= LimitedMoney || GamePrefs.PoliceCars > 0 && GamePrefs.Clowns > 0)
                return false;
            GamePrefs.LimitedPackStartTime ??= TimeHelper.CurrentDateTime;
            return GamePrefs.LimitedPackStartTime <= TimeHelper.CurrentDateTime && GetEndTimeLimited > TimeHelper.CurrentDateTime;
        }
    }

    /// <summary>When the weekend's offer ends, by the device's clock. Whether it runs goes by the server's, which may differ.</summary>
    public static DateTime WeekendEndTime =>
        TimeHelper.CurrentDateTime + (TimeHelper.Now.Date.AddDays(DaysTo(RemoteConfig.DayEndWeekend, (int)TimeHelper.Now.DayOfWeek)) - TimeHelper.Now);

    public static bool CanShowMemberShip => GamePrefs.MaxLevel >= RemoteConfig.LevelUnlockMembership && !GamePrefs.HasMembershipReward;

    /// <summary>Whether the weekend's offer runs. The first question of a weekend begins it.</summary>
    public static bool HasWeekendOffer
    {
        get
        {
            if (GamePrefs.MaxLevel < RemoteConfig.LevelUnlockWeekend || GamePrefs.SumUserBuy < RemoteConfig.ValueWeekend1
                || TimeHelper.DaysFromFirstOpen < RemoteConfig.DayToShowWeekend || !IsWeekend(TimeHelper.Now.DayOfWeek))
                return false;
            if (TimeHelper.IsNowOver(GamePrefs.NextTimeShowWeekendOffer))
                BeginWeekend();
            return true;
        }
    }

    /// <summary>The super offer that the map shows; none while it shows none, and for who has taken one.</summary>
    public static TypeIAP CurrentSuperOffer => MainMenu.HasSupperOffer && !GamePrefs.IsBuySuperOffer ? GamePrefs.SuperOffer : TypeIAP.NonOffer;

    /// <summary>The super offer after this one. The dear ones are for players who have spent much.</summary>
    public static TypeIAP GetSpecialBunde(TypeIAP current)
    {
        if (!GamePrefs.IsBuySuperOffer && SuperOfferInSession)
            return TypeIAP.bundle_2999;
        bool hasBought = IAPExtraHelper.GetBoughtCount(TypeIAP.bundle_2999) > 0 || IAPExtraHelper.GetBoughtCount(TypeIAP.bundle_3999) > 0;
        return current switch
        {
            TypeIAP.bundle_2999 => TypeIAP.bundle_3999,
            TypeIAP.bundle_3999 when hasBought || GamePrefs.SumUserBuy >= RemoteConfig.ValueSuperOffer2 => TypeIAP.bundle_7999,
            TypeIAP.bundle_7999 when GamePrefs.SumUserBuy >= RemoteConfig.ValueSuperOffer3 => TypeIAP.bundle_9999,
            _ => TypeIAP.bundle_2999,
        };
    }

    /// <summary>The four packs of the weekend, by what the player has spent.</summary>
    public static TypeIAP[] GetSpecialWeekendPacks()
    {
        if (GamePrefs.LogShowWeekendOffer)
            ReportWeekend();
        if (GamePrefs.SumUserBuy == 0 && GamePrefs.AdsRemoved)
            GamePrefs.SetSumUserBuy(PremiumUserBuyed);
        return GetIndexWeekendGroup(GamePrefs.SumUserBuyToShowWeekend) switch
        {
            3 => multiPackTypeIAPsPremium2,
            2 => multiPackTypeIAPsPremium1,
            _ => multiPackTypeIAPsFree,
        };
    }

    /// <summary>Whether the weekend's packs can be bought anew. It says so once a weekend.</summary>
    public static bool IsResetWeekend()
    {
        const int NextWeekend = 6;
        if (LocalPrefs.DayTimeResetWeekend.ToDateTime2() is { } last && (!HasWeekendOffer || (TimeHelper.Now - last).Duration().Days < NextWeekend))
            return false;
        LocalPrefs.DayTimeResetWeekend = TimeHelper.Now.ToString2();
        return true;
    }

    private static void BeginWeekend()
    {
        if (GamePrefs.SumUserBuyToShowWeekend >= RemoteConfig.ValueWeekend3)
            GamePrefs.SumUserBuyToShowWeekend = RemoteConfig.ValueResetWeekend;
        DateTime today = TimeHelper.Now.Date;
        GamePrefs.NextTimeShowWeekendOffer = today.AddDays(DaysTo(RemoteConfig.DayStartWeekend, (int)today.DayOfWeek) + 1);
        ReportWeekend();
    }

    private static void ReportWeekend()
    {
        GamePrefs.LogShowWeekendOffer = false;
        EventAnalyticConfigs.LogEventShowWeekend(GetIndexWeekendGroup(GamePrefs.SumUserBuyToShowWeekend));
    }
}
