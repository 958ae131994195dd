using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

public sealed class PlayerGiftTests : PlayerTest
{
    [Fact]
    public void DailyGiftsComeByTheDay()
    {
        Assert.True(GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.DailyReward));
        Assert.False(GamePrefs.HasDailyReward);
        StartAgainAfterHours(25);
        Assert.False(GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.DailyReward));

        GamePrefs.DailyRewardUnlocked = true;
        GamePrefs.DayOfDailyRewards = 2;
        Assert.True(GamePrefs.HasDailyReward);
        GamePrefs.SetClaimedDailyRewards(2);
        GamePrefs.LastDayGetDailyRewards = 2;
        Assert.False(GamePrefs.HasDailyReward);
        StartAgainAfterHours(24);
        Assert.True(GamePrefs.HasDailyReward);
        GamePrefs.ClearClaimedDailyRewards();
        Assert.Equal((0, 0), (GamePrefs.DayOfDailyRewards, Record.ClaimedDailyRewards.Value));
    }

    /// <summary>A clock is wrong when the game starts, and put right while it runs. Gifts are taken before and after.</summary>
    [Theory]
    [InlineData(0.01)]
    [InlineData(7 * 24)]
    [InlineData(-168.1)]
    public void AGiftComesADayAfterAClockWasPutRight(double hours)
    {
        _ = Manager.Instance;
        (GamePrefs.DailyRewardUnlocked, GamePrefs.InstallTime) = (true, Start);
        PassHours(3 * 24 + 6);
        Take();
        StartAgainAfterHours(24 + hours);
        Take();
        PassHours(-hours);
        Pass(1);
        Take();
        StartAgainAfterHours(10);
        Assert.False(GamePrefs.IsNewDailyReward);
        StartAgainAfterHours(13.8);
        Assert.True(GamePrefs.IsNewDailyReward);

        static void Take()
        {
            if (GamePrefs.IsNewDailyReward)
                GamePrefs.LastDayGetDailyRewards = TimeHelper.DaysFromFirstOpen + 1;
        }
    }

    private void StartAgainAfterHours(double hours)
    {
        string record = Record.Serialize();
        PassHours(hours);
        TimeHelper.Init();
        Record.Deserialize(record);
    }

    /// <summary>Nobody waits longer than was said, whatever the clock showed when it was said; nor does a good time last longer, or end.</summary>
    [Theory]
    [InlineData(365, 0)]
    [InlineData(0, -2250)]
    public void AWrongClockMakesNobodyWait(int daysThen, int daysNow)
    {
        PassHours(24 * daysThen);
        TimeHelper.Init();
        GamePrefs.LastDayGetDailyRewards = TimeHelper.DaysFromFirstOpen + 1;
        GamePrefs.SetNextFreeSpin();
        GamePrefs.AddUnlimitedLives(3600);
        Store();
        PassHours(24 * (daysNow - daysThen));
        PassHours(0.75);
        Assert.Equal("15m", GamePrefs.UnlimitedLivesValue);
        PassHours(0.5);
        Assert.False(GamePrefs.HasUnlimitedLives);
        Assert.False(GamePrefs.IsNewDailyReward);
        PassHours(23);
        Assert.True(GamePrefs.IsNewDailyReward && GamePrefs.HasFreeSpin);
    }

    /// <summary>By how many hours a clock is wrong for a while, and whether the game is started anew meanwhile.</summary>
    public static IEnumerable<object[]> WrongClocks =>
        from hours in (double[])[0.3, 1, 6, 23, 48, 480, 9600]
        from sign in (int[])[1, -1]
        from isStarted in (bool[])[true, false]
        select new object[] { sign * hours, isStarted };

    /// <summary>What was paid for lasts as long as was said, with what is added meanwhile, and nobody waits longer.</summary>
    [Theory]
    [MemberData(nameof(WrongClocks))]
    public void AClockThatIsWrongForAWhileCostsNothing(double hours, bool isStarted)
    {
        // One that is long over doesn't matter.
        GamePrefs.AddUnlimitedLives(24 * 3600);
        StartAgainAfterHours(72);
        GamePrefs.AddUnlimitedLives(4 * 3600);
        GamePrefs.SetNextFreeSpin();
        Set(hours);
        GamePrefs.AddUnlimitedLives(1800);
        GamePrefs.AddUnlimitedLives(1800);
        Set(-hours);
        Assert.InRange(TimeHelper.SecondsFromCurrent(GamePrefs.UnlimitedLivesEndTime), 5 * 3600 - 1, 5 * 3600 + 1);
        Assert.True(TimeHelper.SecondsFromCurrent(GamePrefs.FreeChestReadyTime) <= 12 * 3600);
        Set(12.1);
        Assert.True(GamePrefs.HasFreeSpin && !GamePrefs.HasUnlimitedLives);

        void Set(double change)
        {
            if (isStarted)
            {
                StartAgainAfterHours(change);
                return;
            }
            PassHours(change);
            TimeHelper.Init();
        }
    }

    /// <summary>An empty battery or a second system: the clock is wrong for the first seconds of every start. Time goes on all the same while the player is away.</summary>
    [Theory]
    [InlineData(-50000, true)]
    [InlineData(-50000, false)]
    [InlineData(-12, true)]
    [InlineData(-12, false)]
    [InlineData(2, false)]
    public void AClockThatIsWrongAtEveryStartStopsNoTime(double hours, bool isTold)
    {
        GamePrefs.StartChallenge(ChallengeType.Rush);
        for (int start = 0; start < 3; start++)
        {
            GamePrefs.AddUnlimitedLives(3600);
            StartAgainAfterHours(7 + hours);
            if (isTold)
                GamePrefs.NoteBehind(TimeSpan.FromHours(-hours));
            PassHours(-hours);
            Assert.Equal((Start.AddHours(24), false), (GamePrefs.RushEndTime, GamePrefs.HasUnlimitedLives));
        }
    }

    /// <summary>A second system leaves the clock an hour wrong, and some seconds. What is given before it is right again lasts as long as was said.</summary>
    [Theory]
    [InlineData(-3599)]
    [InlineData(3599)]
    public void WhatIsGivenByAClockThatIsAnHourWrongLasts(int seconds)
    {
        StartAgainAfterHours(24 + seconds / 3600.0);
        GamePrefs.NoteBehind(TimeSpan.FromSeconds(-seconds));
        GamePrefs.AddUnlimitedLives(7200);
        PassHours(-seconds / 3600.0);
        Assert.InRange(TimeHelper.SecondsFromCurrent(GamePrefs.UnlimitedLivesEndTime), 7199, 7201);
    }

    /// <summary>A clock is wrong for a while, and then once more the other way.</summary>
    [Theory]
    [InlineData(48)]
    [InlineData(9600)]
    public void NothingLastsLongerThanWasSaidHoweverOftenAClockIsWrong(double hours)
    {
        Set(hours);
        GamePrefs.SetNextFreeSpin();
        Set(-hours);
        GamePrefs.AddUnlimitedLives(3 * 3600);
        Set(-hours);
        Set(hours);
        Assert.InRange(TimeHelper.SecondsFromCurrent(GamePrefs.UnlimitedLivesEndTime), 3 * 3600 - 1, 3 * 3600 + 1);
        Assert.True(TimeHelper.SecondsFromCurrent(GamePrefs.FreeChestReadyTime) <= 12 * 3600);

        void Set(double change)
        {
            StartAgainAfterHours(change);
            // The screen shows both.
            _ = (GamePrefs.HasUnlimitedLives, GamePrefs.HasFreeSpin);
        }
    }

    [Theory]
    [InlineData("x")]
    [InlineData("5")]
    [InlineData("9223372036854775807")]
    [InlineData("3155378975999999999")]
    public void ADamagedDateHarmsNobody(string date)
    {
        foreach (string former in (string[])["", date])
        {
            IEnumerable<string> dates = ((string[])["e4", "e522", "k43", "e71"]).Select(key => $"{key}:{date},_{key}:{former}");
            Record.Deserialize($"[v:24,{string.Join(',', dates)},t0:{date}]");
            PassHours(-2);
            Assert.True(GamePrefs.HasFreeSpin && !GamePrefs.HasUnlimitedLives && GamePrefs.IsNewDailyReward);
            PassHours(3);
            Assert.False(GamePrefs.HasUnlimitedLives || Membership.IsGiftDue);
            Record.Deserialize(Record.Serialize());
        }
    }

    /// <summary>A clock is wrong for a start, and the next run begins. Early in the game that is another rally.</summary>
    [Theory]
    [InlineData(48, ChallengeType.Adventure)]
    [InlineData(48, ChallengeType.Rush)]
    [InlineData(-12, ChallengeType.Adventure)]
    public void ARunGoesOnWhenOnlyAWrongClockHasEndedIt(double hours, ChallengeType next)
    {
        GamePrefs.StartChallenge(ChallengeType.Rush);
        (GamePrefs.CurrentChallengeLevel, GamePrefs.CurrentChallengeNextLevel) = (4, 4);
        StartAgainAfterHours(hours);
        GamePrefs.ReturnToChallenge();
        if (GamePrefs.CurrentChallengeEnded)
        {
            GamePrefs.CurrentChallengeType = next;
            GamePrefs.StartChallenge(next);
        }
        StartAgainAfterHours(1 - hours);
        GamePrefs.ReturnToChallenge();
        Assert.Equal(
            (ChallengeType.Rush, 4, Start.AddHours(24)),
            (GamePrefs.CurrentChallengeType, GamePrefs.CurrentChallengeLevel, GamePrefs.CurrentChallengeEndTime));
    }

    /// <summary>Another machine takes over how long it lasts, not only when it ends. Where it has more of its own left, that counts.</summary>
    [Theory]
    [InlineData(0, 3600)]
    [InlineData(0.5, 3600)]
    [InlineData(7, 7 * 3600)]
    public void ACopyKnowsHowLongAGoodTimeLasts(double ownHours, int seconds)
    {
        PassHours(24 * 365);
        GamePrefs.AddUnlimitedLives(3600);
        var copy = new KeyValueList();
        Record.CheckWriteCloud(copy);
        PassHours(24 * -365);
        var other = new GameData();
        GamePrefs.Init(other);
        if (ownHours > 0)
            GamePrefs.AddUnlimitedLives((int)(ownHours * 3600));
        other.SyncCloud(copy);
        Assert.InRange(TimeHelper.SecondsFromCurrent(GamePrefs.UnlimitedLivesEndTime), seconds - 1, seconds);
        // Nobody hears of it again.
        other.CheckWriteCloud(copy);
        string text = copy.Serialize();
        other.CheckWriteCloud(copy);
        Assert.Equal(text, copy.Serialize());
    }

    /// <summary>What was said to lie far ahead is waited for, and a clock that is right again finds good times as they were.</summary>
    [Fact]
    public void ARightClockIsBelieved()
    {
        GamePrefs.FreeChestReadyTime = Start.AddDays(99);
        GamePrefs.AddUnlimitedLives(3600);
        Assert.False(GamePrefs.HasFreeSpin);
        Store();
        PassHours(-24 * 2250);
        Assert.True(GamePrefs.HasUnlimitedLives);
        PassHours(24 * 2250 + 0.5);
        Assert.Equal("30m", GamePrefs.UnlimitedLivesValue);
    }

    [Fact]
    public void ADateAtTheEndOfTimeIsNone()
    {
        GamePrefs.MiniGameEndTime = GamePrefs.RushEndTime = GamePrefs.SpecialBundleStartTime = DateTime.MaxValue;
        Assert.Equal((null, null, null), (GamePrefs.MiniGameEndTime, GamePrefs.RushEndTime, GamePrefs.SpecialBundleStartTime));
    }

    private void Store() => Record.Deserialize(Record.Serialize());

    [Theory]
    [InlineData("-1", 100, true)]
    [InlineData("5", 4, true)]
    [InlineData("5", 5, false)]
    public void WelcomesHaveAnEnd(string limit, int given, bool another)
    {
        SetRemote(("max_welcomeback", limit));
        GamePrefs.WelcomeBackCount = given;
        Assert.Equal(another, GamePrefs.CanGetWelcomeBack);
    }

    [Fact]
    public void AllStarterGiftsAreEight()
    {
        for (int gift = 0; gift < 7; gift++)
            GamePrefs.SetClaimedStartReward(gift);
        GamePrefs.SetClaimedStartReward(8);
        Assert.False(GamePrefs.IsAllStartRewardsClaimed);
        GamePrefs.SetClaimedStartReward(7);
        Assert.True(GamePrefs.IsAllStartRewardsClaimed);
        GamePrefs.SetClaimedPremiumReward([0, 2]);
        Assert.Equal(5, Record.ClaimedPremiumReward.Value);
    }

    /// <summary>A day is new once, at whatever hour the player comes.</summary>
    [Theory]
    [InlineData(14)]
    [InlineData(0.5)]
    public void ADayIsNewOnce(double hour)
    {
        Stage.Time.Date = Start.Date.AddHours(hour);
        Assert.True(GamePrefs.CheckNewDay());
        Assert.False(GamePrefs.CheckNewDay());
        PassHours(24);
        Assert.True(GamePrefs.CheckNewDay());
        Assert.False(GamePrefs.CheckNewDay());
        PassHours(-24);
        Assert.False(GamePrefs.CheckNewDay());
    }

    [Fact]
    public void SeasonGiftsChangeByThemselves()
    {
        Record.IndexEventReward.Value = Configs.EventRewardCount - 1;
        GamePrefs.NextVideoTradeItemTime = Start.AddHours(1);
        GamePrefs.IsRefreshedRedeem = true;
        GamePrefs.SetEventRewardRedeemed(1, true);
        Assert.Equal(Configs.EventRewardCount - 1, GamePrefs.IndexEventReward);
        Assert.False(GamePrefs.IsEventRewardRedeemed(3));

        PassHours(1.01);

        Assert.Equal(0, GamePrefs.IndexEventReward);
        Assert.False(GamePrefs.IsEventRewardRedeemed(1) || GamePrefs.IsRefreshedRedeem);
        Assert.Equal(TimeHelper.GetNextDateTime(10800), GamePrefs.NextVideoTradeItemTime);
    }

    /// <summary>Coins before and after, and whether the player is told: at the half, and when it is full.</summary>
    [Theory]
    [InlineData(90, 120, 120, true)]
    [InlineData(120, 140, 140, false)]
    [InlineData(140, 170, 150, true)]
    [InlineData(0, -5, 0, false)]
    public void ThePiggyBankTellsWhenItFills(int before, int set, int after, bool notice)
    {
        Record.PiggyCoins.Value = before;
        GamePrefs.PiggyCoins = set;
        Assert.Equal((after, notice), (GamePrefs.PiggyCoins, GamePrefs.IsNoticeFullPiggy));
    }

    [Fact]
    public void TheWheelTurnsForNothingTwiceADay()
    {
        Assert.True(GamePrefs.HasFreeSpin && GamePrefs.HasFreePickLuckyCard);
        GamePrefs.SetNextFreeSpin();
        GamePrefs.FreePickLuckyCard();
        Assert.False(GamePrefs.HasFreeSpin || GamePrefs.HasFreePickLuckyCard);
        PassHours(12.01);
        Assert.True(GamePrefs.HasFreeSpin && GamePrefs.HasFreePickLuckyCard);
    }
}
