using System.Globalization;
using Tesmer;
using Tesmer.SavedGame;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.Rewards;

public sealed class SeasonPassTests : PlayerTest
{
    private const int Milestones = 30;

    /// <summary>Begins the program on a day, in the season of that day.</summary>
    private static void Begin(int month, int day, int year = 2026)
    {
        Stage.Time.Date = new DateTime(year, month, day, 12, 0, 0);
        RemoteConfig.Init(null, 0);
        Pass(1);
        SpecialEventManager.Init();
        SeasonPass.Renew();
    }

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
        Assert.Equal((9, ""), (GamePrefs.SeasonPoints, Write(SeasonPass.LastGifts)));

        Begin(11, 20);
        Assert.Equal((0, false, 0), (GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonSilver, GamePrefs.ExtraMaxLives));
        Assert.Equal("Coin|9 UnlimitedLive|15 Joker|1", Write(SeasonPass.LastGifts));

        // A clock that is put back brings nothing again.
        GamePrefs.SetClaimedSeasonFreeRewards(0, true);
        Begin(10, 20);
        Begin(11, 20);
        Assert.True(GamePrefs.ClaimedSeasonFreeRewards(0));

        // One that was a year ahead keeps no season from coming.
        Begin(11, 20, year: 2027);
        GamePrefs.SeasonPoints = 3;
        Begin(12, 20);
        Assert.Equal(0, GamePrefs.SeasonPoints);
    }

    /// <summary>The days on which the player comes between the purchase of a pass and the day after it.</summary>
    [Theory]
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
        PanelReward.ClaimReward(SeasonTrack.All[(int)SeasonPassType.Golden].Claim(0).Find(static item => item.ItemType == ItemType.MaxLive));
        int gifts = 0;
        for (int round = 0; round < 2; round++)
        {
            foreach (string day in days.Split(' '))
            {
                var date = DateTime.Parse(day, CultureInfo.InvariantCulture);
                Begin(date.Month, date.Day, date.Year);
                // As the menu does.
                if (SeasonPass.IsOver)
                    (GamePrefs.ClaimedSeasonLastRewards, GamePrefs.AvatarBorderID) = (true, 0);
                GamePrefs.SeasonStarted = true;
            }
            Begin(10, 11);
            Assert.Equal((60, true, UserNameType.Golden, Configs.MaxLives + 2), (GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonGold, GamePrefs.UserNameType, GamePrefs.MaxLives));
            // What was left in that season came once at most.
            Assert.True(round == 0 || SeasonPass.LastGifts.Sum(static item => item.Number) == gifts);
            gifts = SeasonPass.LastGifts.Sum(static item => item.Number);
        }
        Begin(11, 10);
        Assert.Equal((0, false), (GamePrefs.SeasonPoints, GamePrefs.BoughtSeasonGold));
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
            Record.Deserialize(Record.Serialize());
            Begin(month, 15);
            Assert.Equal(60, GamePrefs.SeasonPoints);
        }
    }

    [Fact]
    public void WhoWasNotThereGetsNoThanks()
    {
        Begin(10, 20);
        Begin(11, 10);
        Assert.Empty(SeasonPass.LastGifts);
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
            Assert.Empty(track.ClaimAll());
        }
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
        Assert.Equal($"map/pin-{color}", SagaAvatar.GetOwnLook().Pin.Name);
    }

    [Theory]
    [InlineData(0, "UnlimitedLive|30 Joker|1")]
    [InlineData(95, "UnlimitedLive|30 PoliceCar|2")]
    [InlineData(70, "PoliceCar|1 Clown|1")]
    public void TheShopTakesEverythingBackWhenItCloses(int currency, string gifts) => Assert.Equal(gifts, Write(BaseEventGift.GetLastGifts(currency)));

    /// <summary>Points here and there, with the day on which their season ends. The later one can't have begun while the earlier one runs.</summary>
    [Theory]
    [InlineData(20, 5, 4, 40, 4, 40)]
    [InlineData(20, 5, 4, 40, 1, 5)]
    [InlineData(20, 5, 4, 40, 9, 40)]
    [InlineData(20, 50, 4, 40, 9, 40)]
    [InlineData(2, 50, 4, 40, 9, 50)]
    [InlineData(2, 5, 9, 40, 4, 40)]
    public void OfTwoSeasonsOnlyOneCounts(int today, int points, int end, int otherPoints, int otherEnd, int expected)
    {
        Stage.Time.Date = new DateTime(2026, 11, today);
        SeasonSaveData here = Season(points, end);
        var copy = new KeyValueList();
        Season(otherPoints, otherEnd).WriteCloud(copy);
        here.SyncCloud(copy, localLatest: true);
        Assert.Equal((expected, expected), (here.Points.Value, copy.GetInt("a", 0)));

        static SeasonSaveData Season(int points, int end)
        {
            var season = new SeasonSaveData();
            (season.Points.Value, season.EndTime.Value) = (points, new DateTime(2026, 11, end));
            return season;
        }
    }
}
