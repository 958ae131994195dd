/*
 * Tests the season pass across changes of the date: what a season keeps, what it hands out when it
 * is over, and what a wrong clock may not destroy. Begin sets the clock and starts the services as
 * at a launch, ending with SeasonPass.Renew, which brings the stored season in line with the date.
 * Visit builds on it, collects the gifts of ended seasons as the menu would and joins the current
 * one. The state lives in GamePrefs and passes from one start to the next, so the order of the
 * dates is the substance of most tests.
 */
using System.Globalization;
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.Rewards;

public sealed class SeasonPassTests : PlayerTest
{
    /// <summary>
    /// With this milestone stored, a player who has both passes can claim the boxes of each track.
    /// </summary>
    private const int Milestones = 30;

    /// <summary>Begins the program on a day, in the season of that day.</summary>
    private static void Begin(int month, int day, int year = 2026)
    {
        // The date must be set before the services start, since they find the season by it, and
        // Renew comes last because it needs that season. Noon keeps clear of the change of day.
        Stage.Time.Date = new DateTime(year, month, day, 12, 0, 0);
        RemoteConfig.Init(null, 0);
        Pass(1);
        SpecialEventManager.Init();
        SeasonPass.Renew();
    }

    /// <summary>The same, and the menu hands out what is left of seasons that are over.</summary>
    private static List<ItemData> Visit(DateTime day)
    {
        Begin(day.Month, day.Day, day.Year);
        // Gifts come in two ways: as a ready list for a season that was replaced, or from the
        // tracks themselves when a farewell is due. The flag set after the tracks are claimed
        // records that this farewell is done.
        List<ItemData> gifts = SeasonPass.HasLastGifts ? SeasonPass.TakeLastGifts() : [];
        if (SeasonPass.HasFarewell)
        {
            GamePrefs.SetSeasonEnded();
            foreach (SeasonTrack track in SeasonTrack.All)
                gifts.AddRange(track.ClaimAll());
            GamePrefs.ClaimedSeasonLastRewards = true;
        }
        // Without this the player wouldn't count as having been in the season, and it would leave
        // no gifts later.
        GamePrefs.SeasonStarted = true;
        return gifts;
    }

    /// <summary>
    /// Makes a list comparable as text, such as "Coin|9 Joker|1", order included.
    /// </summary>
    private static string Write(IEnumerable<ItemData> items) => string.Join(' ', items.Select(static item => item.ToCSV()));

    [Fact]
    public void ANewSeasonKeepsWhatWasWonAndBeginsWithNothing()
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        Begin(10, 20);
        GamePrefs.SeasonStarted = true;
        GamePrefs.SeasonPoints = 9;
        GamePrefs.BoughtSeasonSilver = true;
        GamePrefs.ExtraMaxLives = 1;
        GamePrefs.SetClaimedSeasonSilverRewards(0, true);
        Begin(10, 21);
        // A day later it is the same season, so the points stay and nothing is handed out.
        Assert.Equal((9, false), (GamePrefs.SeasonPoints, SeasonPass.HasLastGifts));

        Begin(11, 20);
        // The next month clears points, pass and the extra life that came with it. What was won
        // but not claimed is kept as last gifts, which can be taken once.
        Assert.Equal((0, false, 0), (GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonSilver, GamePrefs.ExtraMaxLives));
        Assert.True(SeasonPass.HasLastGifts);
        Assert.Equal("Coin|9 UnlimitedLive|15 Joker|1", Write(SeasonPass.TakeLastGifts()));
        Assert.False(SeasonPass.HasLastGifts);
    }

    /// <summary>
    /// The days on which the player comes between the purchase of a pass and the day after it. The season goes on as it was, and everything that is won in it
    /// comes once, sooner or later.
    /// </summary>
    [Theory]
    [InlineData("2026-10-10")]
    [InlineData("2020-01-01")]
    [InlineData("2027-10-10")]
    [InlineData("2026-11-10")]
    [InlineData("2026-11-05 2027-02-01 2027-12-24")]
    [InlineData("2025-10-10 2027-10-10 2020-01-01 2026-12-24 2019-12-24")]
    public void AWrongClockCostsNoPass(string days)
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        Begin(10, 10);
        (GamePrefs.SeasonStarted, GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonGold) = (true, 60, true);
        // The box with the higher limit of lives is claimed beforehand, so each later check can
        // see whether the limit outlasts the wrong dates.
        PanelReward.ClaimReward(SeasonTrack.All[(int)SeasonPassType.Golden].Claim(0).Find(static item => item.ItemType == ItemType.MaxLive));
        List<ItemData> gifts = [];
        // The second round repeats the same dates, so a season that was already paid out would
        // show if it paid again.
        for (int round = 0; round < 2; round++)
        {
            foreach (string day in days.Split(' '))
                gifts.AddRange(Visit(DateTime.Parse(day, CultureInfo.InvariantCulture)));
            // Each round ends on the day after the purchase, where points, pass, golden name and
            // limit must be as they were.
            gifts.AddRange(Visit(new DateTime(2026, 10, 11)));
            Assert.Equal(
                (60, true, UserNameType.Golden, Configs.MaxLives + 2),
                (GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonGold, GamePrefs.UserNameType, GamePrefs.MaxLives));
        }
        // Now the season really ends. The sums cover the gifts of all visits, so they come out too
        // high if something was given twice and too low if it was lost.
        gifts.AddRange(Visit(new DateTime(2026, 11, 10)));
        Assert.Equal((0, false), (GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonGold));
        // Coins come in every season in which somebody has been.
        Assert.Equal((5, 2), (Count(ItemType.Joker), Count(ItemType.Clown)));

        int Count(ItemType type) => gifts.Where(item => item.ItemType == type).Sum(static item => item.Number);
    }

    /// <summary>The clock is behind when the player comes for the second time, in a month before their first season.</summary>
    [Fact]
    public void TheFirstSeasonOutlivesAClockThatIsBehind()
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        Begin(11, 15);
        (GamePrefs.SeasonStarted, GamePrefs.SeasonPoints) = (true, 60);
        foreach (int month in (int[])[10, 11])
        {
            // Writing and reading the record stands for closing and opening the game: what isn't
            // saved in it is gone.
            Record.Deserialize(Record.Serialize());
            Begin(month, 15);
        }
        Assert.Equal(60, GamePrefs.SeasonPoints);
    }

    [Fact]
    public void WhoWasNotThereGetsNoThanks()
    {
        Begin(10, 20);
        Begin(11, 10);
        // SeasonStarted was never set in the first month, so its end leaves nothing to collect.
        Assert.False(SeasonPass.HasLastGifts);
    }

    [Fact]
    public void EveryGiftIsThereOnceAndEachRaisesTheLimit()
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        Begin(10, 20);
        (GamePrefs.SeasonCurrentMilestone, GamePrefs.BoughtSeasonSilver, GamePrefs.BoughtSeasonGold) = (Milestones, true, true);
        foreach (SeasonTrack track in SeasonTrack.All)
        {
            track.ClaimAll().ForEach(PanelReward.ClaimReward);
            Assert.False(track.HasGifts);
            // Claiming a second time gives an empty list, not the same gifts again.
            Assert.Empty(track.ClaimAll());
        }
        // The gifts must have been applied by ClaimReward for this. Over all tracks they raise the
        // limit by 3.
        Assert.Equal(Configs.MaxLives + 3, GamePrefs.MaxLives);
    }

    /// <summary>The chosen frame decides, not the pass.</summary>
    [Theory]
    [InlineData(UserAvatarBorderType.Golden, true, "gold")]
    [InlineData(UserAvatarBorderType.Golden, false, "blue")]
    [InlineData(UserAvatarBorderType.Silver, true, "silver")]
    [InlineData(UserAvatarBorderType.Green, true, "blue")]
    public void ThePinOnTheMapWearsTheChosenFrame(UserAvatarBorderType frame, bool hasPasses, string color)
    {
        GamePrefs.SetMaxLevel(RemoteConfig.LevelUnlockEvent);
        Begin(10, 20);
        (GamePrefs.BoughtSeasonSilver, GamePrefs.BoughtSeasonGold, GamePrefs.AvatarBorderID) = (hasPasses, hasPasses, (int)frame);
        // Gold and silver show only when the passes are owned as well. Any other case here, such
        // as the golden frame without a pass, falls back to blue.
        Assert.Equal($"map/pin-{color}", SagaAvatar.GetOwnLook().Pin.Name);
    }

    /// <summary>
    /// The sets don't build on one another: 70 brings no unlimited lives, though 0 and 95 do.
    /// Whoever has nothing left still gets something.
    /// </summary>
    [Theory]
    [InlineData(0, "UnlimitedLive|30 Joker|1")]
    [InlineData(95, "UnlimitedLive|30 PoliceCar|2")]
    [InlineData(70, "PoliceCar|1 Clown|1")]
    public void TheShopTakesEverythingBackWhenItCloses(int currency, string gifts) => Assert.Equal(gifts, Write(BaseEventGift.GetLastGifts(currency)));
}
