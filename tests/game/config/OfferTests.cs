/*
 * Checks which shop offers a player is shown, depending on money spent, packs bought, remote
 * settings and the hour. The tests write to GamePrefs, LocalPrefs or the remote values, move the
 * clock with PassHours, and then read the answer from Configs, IAPExtraHelper or
 * SpecialEventManager. State carries over from one line of a test to the next, so the order of the
 * lines is part of what is tested. Some of the methods asked change state themselves and answer
 * differently the second time.
 */
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.Config;

public sealed class OfferTests : PlayerTest
{
    [Fact]
    public void SuperOffersGrowWithSpending()
    {
        // Position n tells what is shown for the nth product asked for in Next. With nothing
        // bought, the first is already raised to bundle_3999 and the others fall back to
        // bundle_2999.
        Assert.Equal([TypeIAP.bundle_3999, TypeIAP.bundle_2999, TypeIAP.bundle_2999, TypeIAP.bundle_2999], Next());
        IAPExtraHelper.AddExtra(TypeIAP.bundle_3999);
        Assert.Equal([TypeIAP.bundle_3999, TypeIAP.bundle_7999, TypeIAP.bundle_2999, TypeIAP.bundle_2999], Next());
        // The sum equals the threshold exactly, so reaching it is enough to turn the third answer
        // into bundle_9999.
        GamePrefs.SetSumUserBuy(RemoteConfig.ValueSuperOffer3);
        Assert.Equal([TypeIAP.bundle_3999, TypeIAP.bundle_7999, TypeIAP.bundle_9999, TypeIAP.bundle_2999], Next());

        // Beginners get the first one until they take it.
        SetRemote(("offer_60", "true"));
        // Distinct leaves a single value, which proves that all four answers are bundle_2999 while
        // the beginner's offer holds.
        Assert.Equal([TypeIAP.bundle_2999], Next().Distinct());
        Assert.Equal(6 * 60 * 60, Configs.SpecialBundleSeconds);
        // Taking the beginner's offer also changes how long a bundle runs, from 6 to 24 hours.
        GamePrefs.BoughtSuperOfferUnder60 = true;
        Assert.Equal(24 * 60 * 60, Configs.SpecialBundleSeconds);

        static IEnumerable<TypeIAP> Next() =>
            new[] { TypeIAP.bundle_2999, TypeIAP.bundle_3999, TypeIAP.bundle_7999, TypeIAP.bundle_9999 }.Select(Configs.GetSpecialBunde);
    }

    [Fact]
    public void TheWeekendsOfferBeginsOnceAWeekend()
    {
        // The player began on a Thursday. With the built-in days the offer runs on Sundays.
        GamePrefs.MaxLevel = 100;
        // The beginning of the offer replaces this sum with ValueResetWeekend, as checked below.
        GamePrefs.SumUserBuyToShowWeekend = 200;
        // Two days after Thursday is Saturday, still a day too early; the next 24 hours lead to
        // Sunday.
        Restart(afterHours: 2 * 24);
        Assert.False(Configs.HasWeekendOffer);
        Restart(afterHours: 24);
        Assert.True(Configs.HasWeekendOffer);
        Assert.Equal(RemoteConfig.ValueResetWeekend, GamePrefs.SumUserBuyToShowWeekend);
        // The date noted for the next showing is a Sunday too.
        Assert.Equal(new DateTime(2026, 3, 15), GamePrefs.NextTimeShowWeekendOffer);
        Assert.Same(Configs.multiPackTypeIAPsPremium1, Configs.GetSpecialWeekendPacks());
        // A tuple is evaluated from left to right. The first call says true and notes the day, so
        // the second says false; asking is therefore not free of effects.
        Assert.Equal((true, false), (Configs.IsResetWeekend(), Configs.IsResetWeekend()));
        PassHours(24);
        Assert.False(Configs.HasWeekendOffer);
        // Together with the 24 hours above this makes seven days, so it is Sunday again and one
        // more reset is due.
        PassHours(6 * 24);
        Assert.Equal((true, false), (Configs.IsResetWeekend(), Configs.IsResetWeekend()));
        // It was noted by a clock that was a year ahead.
        LocalPrefs.DayTimeResetWeekend = TimeHelper.Now.AddYears(1).ToString2();
        // A noted day that lies in the future must not hold back the reset until the clock catches
        // up with it.
        Assert.Equal((true, false), (Configs.IsResetWeekend(), Configs.IsResetWeekend()));
    }

    /// <summary>
    /// Acts like closing the game and opening it later. The hours pass first, so that
    /// TimeHelper.Init runs at the new time.
    /// </summary>
    private static void Restart(double afterHours)
    {
        PassHours(afterHours);
        TimeHelper.Init();
    }

    [Fact]
    public void TheLimitedPackIsForGoodCustomersWithoutSpecialCars()
    {
        Assert.False(Configs.CanShowLimitedPack);
        // The pack needs two things: a start time that has come and more than LimitedMoney spent.
        // This line gives the first, which alone is not enough.
        GamePrefs.LimitedPackStartTime = TimeHelper.CurrentDateTime.AddHours(-1);
        Assert.False(Configs.CanShowLimitedPack);
        GamePrefs.AddIAPMoney(Configs.LimitedMoney + 1);
        Assert.True(Configs.CanShowLimitedPack);
        // The start was an hour ago, so now nine hours have gone by and the pack is over, although
        // the money still suffices.
        PassHours(8);
        Assert.False(Configs.CanShowLimitedPack);
    }

    [Fact]
    public void ThreeCoinPacksBringAnExtraOnce()
    {
        // The check comes before the purchase, so it sees 0, 1 and 2 packs bought. The third pack
        // brings the extra.
        for (int bought = 1; bought <= 3; bought++)
        {
            Assert.False(IAPExtraHelper.CheckExtraBundle(TypeIAP.coin_799));
            IAPExtraHelper.AddExtra(TypeIAP.coin_399);
        }
        // This is the text as it is stored; a change of its form shows up here.
        Assert.Equal("[[a:1,b:1,c:0,d:3]]", GamePrefs.ExtraBundle);
        Assert.True(IAPExtraHelper.CheckExtraBundle(TypeIAP.coin_799));
        Assert.Equal([TypeIAP.coin_799, TypeIAP.NonOffer, TypeIAP.NonOffer], Configs.CoinPackHasExtras);
        // The first call uses up the extra, so the second finds none.
        Assert.Equal((true, false), (IAPExtraHelper.CheckExtra(TypeIAP.coin_399), IAPExtraHelper.CheckExtra(TypeIAP.coin_399)));
        IAPExtraHelper.AddExtra(TypeIAP.coin_399);
        Assert.False(IAPExtraHelper.CheckExtraBundle(TypeIAP.coin_799));
        // Three purchases in the loop and one after it make 4. The extra earned for coin_799 does
        // not count as a purchase of that pack.
        Assert.Equal((4, 0), (IAPExtraHelper.GetBoughtCount(TypeIAP.coin_399), IAPExtraHelper.GetBoughtCount(TypeIAP.coin_799)));
    }

    [Fact]
    public void OneTimeOffersFollowEachOther()
    {
        // SetNextOffer takes the offer that is done with, not the one to come: 299 leads to 499,
        // 499 to 799 and 799 to 999.
        GamePrefs.SetNextOffer(TypeIAP.bundle_299);
        GamePrefs.SetNextOffer(TypeIAP.bundle_499);
        GamePrefs.SetNextOffer(TypeIAP.bundle_799);
        Assert.Equal((TypeIAP.bundle_999, false), (GamePrefs.TypeIAP, Configs.CanShowTwoPack));
        // bundle_999 is the end of the row. The offer stays where it is, and the two-pack opens
        // instead.
        GamePrefs.SetNextOffer(TypeIAP.bundle_999);
        Assert.Equal((TypeIAP.bundle_999, true), (GamePrefs.TypeIAP, Configs.CanShowTwoPack));
    }

    [Fact]
    public void TheMiniGameGivesWhatIsMissing()
    {
        // Before FreeLives is filled up below, the reward is a life.
        Assert.Equal("Live|1", Configs.GetRandomMiniGameRewards()[0].ToCSV());
        GamePrefs.FreeLives = Configs.MaxLives;
        var seen = new HashSet<ItemType>();
        // The reward is now drawn by chance, so it takes many draws to meet the three kinds.
        // Assert.Single also checks that one draw gives one item.
        for (int i = 0; i < 300; i++)
            seen.Add(Assert.Single(Configs.GetRandomMiniGameRewards()).ItemType);
        Assert.Equal([ItemType.Coin, ItemType.Live, ItemType.Joker], seen.Order());
    }

    [Fact]
    public void ASeasonAddsToItsRewards()
    {
        Assert.Equal((0, 0, false), Extras());
        GamePrefs.MaxLevel = 30;
        // The level and the remote values are set before SpecialEventManager.Init, so that it
        // finds them when it sets up the season.
        SetRemote(("event_name", "thanksgiving"), ("thanksgiving_end_time", "1 April 2026"));
        SpecialEventManager.Init();
        Assert.Equal((2, 8, false), Extras());
        // Four points are what the pass asks for its first step, so the last of the three values
        // turns true while the extras stay the same.
        GamePrefs.SeasonPoints = 4;
        Assert.Equal((2, 8, true), Extras());
        Assert.False(SpecialEventManager.DoubleSeasonPoints);
        // This is 24 days, which brings the clock close to the end time given above.
        PassHours(24 * 24);
        Assert.True(SpecialEventManager.DoubleSeasonPoints);

        static (int, int, bool) Extras() =>
            (Configs.EventItemRewardUnlockZone, Configs.GetExtraEventReward(2, ChallengeType.Adventure), Configs.HasUnlockMilestoneSeasonPass(0, GamePrefs.SeasonPoints));
    }
}
