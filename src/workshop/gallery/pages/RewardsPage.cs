/*
 * Lists the gift popups as buttons, several of them in more than one state. A popup takes its
 * state from GamePrefs, so the Open methods first write the values that make up a state and then
 * open it. These values outlast the popup, which is why the methods set what they depend on anew
 * at each click. Build loads the game before it offers the buttons.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The popups of gifts, each in the states that a player takes weeks to see.</summary>
internal static class RewardsPage
{
    private static readonly (string Word, Action Open)[] _popups =
    [
        ("day 1", static () => OpenCalendar(0)),
        ("day 4", static () => OpenCalendar(3)),
        ("day 7", static () => OpenCalendar(6)),
        ("membership", static () => OpenMembership(11)),
        ("its last day", static () => OpenMembership(29)),
        ("membership info", static () => PanelHelper.OpenPopup<IMembershipInfo>()),
        ("level 1000", static () => OpenMilestone(1000)),
        ("level 3000", static () => OpenMilestone(3000)),
        ("premium", OpenPremium),
        ("starters", static () => PanelHelper.OpenPopup<IStarterReward>()),
        ("star chest", static () => PanelHelper.OpenChest(0, null)),
        ("chest unlocked", static () => PanelHelper.OpenPopup<PanelUnlockChest>()),
        ("coins for piggy", static () => PanelHelper.ShowCollectPiggyCoin(95, 5, null)),
        ("piggy, 60", static () => OpenPiggy(60, isNew: false)),
        ("piggy, 100", static () => OpenPiggy(100, isNew: true)),
        ("piggy, 150", static () => OpenPiggy(150, isNew: true)),
        ("piggy, full", static () => OpenPiggy(150, isNew: false)),
        ("piggy, closed", static () => OpenPiggy(110, isNew: false, TimeHelper.GetNextDateTime(100_000))),
        ("new stars", static () => MovingStars.Fly(3, Stage.Scenes.Active.Roots[0].Transform, static _ => { }, static () => { })),
        ("twice as much", static () => PanelHelper.ShowReward(ItemType.Coin, 50)!.OnShowWatchAds()),
        ("wheel", static () => TryLuck<ILuckyWheel>()),
        ("cards", static () => TryLuck<ILuckyCard>()),
        ("comfort", static () => PanelHelper.ShowLoseReward(null)),
        ("first card", static () => PopupLuckyCards.Introduce(static () => { })),
    ];

    public static void Build()
    {
        GameStart.Load();
        Transform canvas = Easel.Canvas("#a2e06e");
        for (int i = 0; i < _popups.Length; i++)
            Easel.Button(canvas, _popups[i].Word, (i % 3 - 1) * 340, 700 - i / 3 * 140, _popups[i].Open, "blue", "#1b2f86", width: 320);
    }

    /// <summary>
    /// Takes a day counted from 0, so "day 4" passes 3: days 0, 1 and 2 are marked as claimed and
    /// day 3 is the current one. For 0 the loop marks nothing.
    /// </summary>
    private static void OpenCalendar(int day)
    {
        // Without this, days marked by an earlier click would stay claimed, for example when "day
        // 1" follows "day 7".
        GamePrefs.ClearClaimedDailyRewards();
        for (int i = 0; i < day; i++)
            GamePrefs.SetClaimedDailyRewards(i);
        (GamePrefs.DayOfDailyRewards, GamePrefs.LastDayGetDailyRewards) = (day, 1);
        PanelHelper.OpenPopup<IDailyReward>();
    }

    /// <summary>
    /// The count of days already received is all that tells the two membership entries apart: 11
    /// for one in the middle, 29 for the last day.
    /// </summary>
    private static void OpenMembership(int days)
    {
        GamePrefs.DayReceivedMembershipRewards = days;
        PanelHelper.OpenPopup<IDailyMembershipReward>();
    }

    private static void OpenMilestone(int level)
    {
        GamePrefs.SetMaxLevel(level);
        PanelHelper.ShowWelcomeLevelReward(null);
    }

    /// <summary>
    /// Both games of luck start from exactly 50 coins and a first draw, whatever an earlier round
    /// has left.
    /// </summary>
    private static void TryLuck<T>()
    {
        (GamePrefs.Coins, GamePrefs.FirstDrawLuckyCard) = (50, true);
        PanelHelper.OpenPopup<T>();
    }

    private static void OpenPremium()
    {
        GamePrefs.SetMaxLevel(40);
        GamePrefs.SetClaimedPremiumReward([0]);
        PanelHelper.ShowPremiumReward(null);
    }

    /// <summary>
    /// Leaving out closedUntil writes null, which removes the closing time that "piggy, closed" has
    /// set. That entry works out its time at the click, not when the table is filled.
    /// </summary>
    private static void OpenPiggy(int coins, bool isNew, DateTime? closedUntil = null)
    {
        GamePrefs.ResetClaimRewardsPiggy();
        GamePrefs.NextOpenPiggyTime = closedUntil;
        GamePrefs.PiggyCoins = coins;
        GamePrefs.IsNoticeFullPiggy = isNew;
        PanelHelper.OpenPopup<ISafePack>();
    }
}
