namespace Tesmer;

// How long offers stay, and for whom they are. Spending is counted in whole units of the store's currency.
public sealed partial class Configs
{
    /// <summary>Up to this level the super offer is shorter and cheaper, until the player takes it.</summary>
    public const int LevelSuperOfferInSession = 60;

    /// <summary>What a player counts as having spent who only bought the removal of advertisements.</summary>
    public const int PremiumUserBuyed = 10;

    public const int TimeReset2Pack = 2 * 24 * 60 * 60;
    public const int TimeNextOneTimeOffer = 24 * 60 * 60;

    // The limited pack: for whom, how long, and how many days until the next one after it was bought

    public const int LimitedMoney = 40;
    public const int LimitedTimeLive = 8 * 60 * 60;
    public const int LimitedDayOffer = 28;

    /// <summary>So many purchases of a coin pack, and one more, bring an extra.</summary>
    public const int BoughtCountToExtra = 2;

    /// <summary>So many purchases bring the next larger offer.</summary>
    public const int BoughtCountToBiggerOffer = 3;

    /// <summary>The weekend's packs take the place of the shop within levels.</summary>
    public static bool WeekendInGame => RemoteConfig.WeekendIngame;

    /// <summary>The group of players with such spending, which decides the weekend's packs: 1, 2 or 3.</summary>
    public static int GetIndexWeekendGroup(float spend) => spend >= RemoteConfig.ValueWeekend3 ? 3 : spend >= RemoteConfig.ValueWeekend2 ? 2 : 1;

    /// <summary>Whether a day lies between the two that a server names, and is neither of them.</summary>
    internal static bool IsWeekend(DayOfWeek today)
    {
        int left = DaysTo(RemoteConfig.DayEndWeekend, (int)today);
        return left > 0 && left < DaysTo(RemoteConfig.DayEndWeekend, RemoteConfig.DayStartWeekend);
    }

    private static int DaysTo(int day, int from) => (day - from + 7) % 7;
}
