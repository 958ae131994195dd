/*
 * Tests the gifts and boxes that the game offers in popups: the calendar, chests, the membership,
 * the season pass, premium levels and the full bank. A test puts the player's state into
 * GamePrefs, opens a popup through PanelHelper and lets time go on with Pass before it taps or
 * presses a key. Hear makes a callback that adds its word to Heard, which shows whether a popup
 * has closed and how often. The other checks read GamePrefs, since a gift counts when it is stored
 * there, not when it is shown.
 */
using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Rewards;

/// <summary>Gifts that come by themselves: each once, and none is lost.</summary>
public sealed class GiftTests : PopupTest
{
    /// <summary>What the first gift of the calendar's week is: its day, and the number of the week.</summary>
    [Theory]
    [InlineData(0, -1, 0, false, 0, 0)] // the first look
    [InlineData(4, 5, 1, true, 1, 0)] // the same day again
    [InlineData(5, 5, 1, true, 2, 0)] // a new day
    [InlineData(9, 5, 1, false, 1, 0)] // days away, but nothing was taken before
    [InlineData(9, 5, 6, false, 0, 1)] // the last gift is not kept
    public void TheCalendarGoesOnByOneGiftADay(int day, int nextDay, int gift, bool isTaken, int expectedGift, int expectedWeek)
    {
        // The extra hour keeps the number of whole days since the installation clear of the edge
        // between two days.
        GamePrefs.InstallTime = TimeHelper.Now.AddDays(-day).AddHours(-1);
        (GamePrefs.DayOfDailyRewards, GamePrefs.LastDayGetDailyRewards) = (gift, nextDay);
        GamePrefs.SetClaimedDailyRewards(gift, isTaken);
        PanelHelper.OpenPopup<IDailyReward>();
        // The stored day is the first on which the calendar may go on. On day 5 with 5 stored, a
        // taken gift 1 makes way for gift 2 and 6 is stored; on day 4 all stays. A gift not taken
        // waits, except the last: gift 6 missed by day 9 begins the next week at gift 0.
        Assert.Equal((expectedGift, expectedWeek, Math.Max(day + 1, nextDay)), (GamePrefs.DayOfDailyRewards, GamePrefs.CountWeek, GamePrefs.LastDayGetDailyRewards));
    }

    [Fact]
    public void AnUnlockedChestStaysUntilItsNameCanBeRead()
    {
        PanelHelper.OpenPopup<PanelUnlockChest>(Hear("closed"));
        Pass(16);
        // This first Escape comes too early and must be ignored. The same key closes the popup
        // after as long a wait again.
        Press(Key.Escape);
        Assert.Empty(Heard);
        Pass(16);
        Press(Key.Escape);
        Assert.Equal(["closed"], Heard);
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    [InlineData(20, false)] // the clock was put back
    public void AMembershipGivesOnceADay(int lastGift, bool isDue)
    {
        (GamePrefs.DayReceivedMembershipRewards, GamePrefs.LastDayReceiveMembershipRewards) = (3, TimeHelper.Now.Date.AddDays(lastGift).AddHours(12));
        // The last gift lies at noon of a day counted from today. Yesterday makes a new one due;
        // today doesn't, and neither does a day that is still to come.
        Assert.Equal(isDue, Membership.IsGiftDue);
    }

    /// <summary>The tick lies in the middle of the box.</summary>
    [Fact]
    public void ABoxOfTheSeasonPassTellsWhatWasInItWhenItIsCollected()
    {
        // The date comes before the two Init calls, because the season they set up depends on it.
        Stage.Time.Date = new DateTime(2026, 10, 20, 12, 0, 0, DateTimeKind.Local);
        RemoteConfig.Init(null, 0);
        Pass(1);
        SpecialEventManager.Init();
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        (GamePrefs.SeasonStarted, GamePrefs.BoughtSeasonSilver) = (true, true);
        // The box at index 0 is marked as collected, so that it carries the tick when the popup is
        // built.
        GamePrefs.SetClaimedSeasonSilverRewards(0, true);
        PanelHelper.OpenPopup<ISeasonPass>();
        Pass(8);
        var popup = (PopupSeasonPass)PanelHelper.GetInstance<ISeasonPass>()!;
        List<CommonButton> buttons = [];
        popup.Object.CollectInChildren(buttons);
        // The tap goes to a place on the screen instead of calling the button, so a tick that
        // caught the touch would make the test fail.
        TapAt(buttons.Find(static button => button.Object is { Name: "cell gift box", ActiveInTree: true })!.Transform.Position);
        Pass(8);
        Assert.True(popup.View["tip"].ActiveInTree);
    }

    /// <summary>Some lists show items in small frames, whose pictures no table names.</summary>
    [Fact]
    public void EveryItemHasASmallFrame()
    {
        LayoutView view = Layout.Get("popup-premium-rewards").Build(new StageObject("canvas").Add<Canvas>().Transform);
        string complaints = "";
        // A missing picture throws nothing and only writes to the log. Listening begins after the
        // layout is built, so just the lines of the items count.
        Stage.Log.Written += line => complaints += line;
        foreach (ItemType type in Enum.GetValues<ItemType>().Where(static type => UIFactory.GetRewardFrame(type) != null))
            view.SetData(new ItemData(type, 1), "item");
        Assert.Empty(complaints);
    }

    [Fact]
    public void WhoHasWonAllPremiumLevelsTakesEverythingAtOnce()
    {
        GamePrefs.SetMaxLevel(50);
        GamePrefs.IndexPremiumReward = 2;
        GamePrefs.SetClaimedPremiumReward([1]);
        int coins = GamePrefs.Coins;
        // Tier 1 is claimed already and must not be paid again, so its coins are left out of the
        // sum.
        int expected = Configs.GetPremiumRewards(GamePrefs.IndexPremiumReward).Where((_, tier) => tier != 1)
            .Sum(static gift => gift.Where(static item => item.ItemType == ItemType.Coin).Sum(static item => item.Number));
        PanelHelper.ShowPremiumReward(Hear("closed"));
        Pass(8);
        // Escape doesn't close the popup while gifts are waiting. The first Return takes them all,
        // the second closes.
        Press(Key.Escape);
        Assert.True(PoolManager.Instance.IsAnyOpen);
        Press(Key.Return);
        Assert.Equal((coins + expected, true), (GamePrefs.Coins, GamePrefs.ClaimedPremiumReward));
        Pass(32);
        Press(Key.Return);
        Assert.Equal(["closed"], Heard);
    }

    [Fact]
    public void WhoNeverLookedAtTheFullBankGetsBothOfItsGiftsOnce()
    {
        (GamePrefs.PiggyCoins, GamePrefs.IsNoticeFullPiggy) = (Configs.FullPiggyPack, true);
        int jokers = GamePrefs.Jokers;
        PanelHelper.OpenPopup<ISafePack>(Hear("closed"));
        Pass(64);
        Press(Key.Return);
        Pass(16);
        Press(Key.Escape);
        // The second visit finds both gifts marked as claimed and must add nothing to the 2 jokers
        // of the first. The bank's own coins stay in it throughout.
        PanelHelper.OpenPopup<ISafePack>(Hear("closed"));
        Pass(64);
        Press(Key.Escape);
        Assert.Equal(jokers + 2, GamePrefs.Jokers);
        Assert.Equal((1, 1, Configs.FullPiggyPack), (GamePrefs.ClaimedHalfPiggy, GamePrefs.ClaimedFullPiggy, GamePrefs.PiggyCoins));
        Assert.Equal(["closed", "closed"], Heard);
    }

    [Fact]
    public void AChestTakesItsStarsAndGivesAtOnce()
    {
        GamePrefs.ChestStars = Configs.CHEST_STAR_REQUIRES + 7;
        int coins = GamePrefs.Coins;
        PanelHelper.OpenChest(0, Hear("closed"));
        // No time has passed since the chest was opened: the price is taken and the gift stored
        // before anything moves on the screen. The 7 stars above the price remain.
        Assert.Equal(7, GamePrefs.ChestStars);
        Assert.True(GamePrefs.Coins > coins);
        for (int i = 0; i < 2; i++)
        {
            Pass(24);
            Press(Key.Return);
        }
        Assert.Equal(["closed"], Heard);
    }
}
