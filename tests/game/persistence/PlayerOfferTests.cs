/*
 * Checks how purchases are summed and how they steer the offers shown afterwards. Most steps write
 * a property of GamePrefs and read another one, or the same one, back, because several getters
 * work out their answer from the stored value, the clock or the remote settings. What a purchase
 * opens next is decided in SetNextOffer.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Persistence;

public sealed class PlayerOfferTests : PlayerTest
{
    [Fact]
    public void SpendingCountsInWholeUnits()
    {
        GamePrefs.SetSumUserBuy(4.99f);
        GamePrefs.SetSumUserBuy(2.5f);
        // Cutting both amounts down would give 4 + 2 = 6 and rounding both up 5 + 3 = 8, but 7 is
        // expected. One call feeds both sums.
        Assert.Equal((7, 7), (GamePrefs.SumUserBuy, GamePrefs.SumUserBuyToShowWeekend));
        GamePrefs.AddIAPMoney(4.99f);
        GamePrefs.AddIAPMoney(2.5f);
        // This sum keeps its cents, so it is compared with a tolerance for float arithmetic.
        Assert.Equal(7.49f, GamePrefs.TotalIAPMoney, 0.001f);
        GamePrefs.ResetIAPMoney();
        Assert.Equal(0, GamePrefs.TotalIAPMoney);
    }

    [Fact]
    public void AnotherGroupOfWeekendOffersIsNews()
    {
        // One unit below the limit there is nothing new; the next unit reaches ValueWeekend2 and
        // with it another group.
        GamePrefs.SumUserBuyToShowWeekend = RemoteConfig.ValueWeekend2 - 1;
        Assert.False(GamePrefs.LogShowWeekendOffer);
        GamePrefs.SumUserBuyToShowWeekend++;
        Assert.True(GamePrefs.LogShowWeekendOffer);
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(29, true)]
    [InlineData(30, false)]
    public void AMembershipLastsThirtyDays(int received, bool member)
    {
        // The value is a day count: -1 stands for no membership, 0 is its first day and 29 its
        // thirtieth.
        GamePrefs.DayReceivedMembershipRewards = received;
        Assert.Equal(member, GamePrefs.HasMembershipReward);
    }

    [Fact]
    public void ADoublePackShowsOnlyWhileTheShopHasIt()
    {
        Assert.Equal((TypeIAP.bundle_299, TypeIAP.NonOffer), (GamePrefs.TypeIAP, GamePrefs.SuperOffer));
        GamePrefs.TypeIAP = TypeIAP.bundle_1999;
        // The getter gives the smaller pack in place of the stored one. The stored value stays, as
        // bundle_1999 comes back below without being set again.
        Assert.Equal(TypeIAP.bundle_999, GamePrefs.TypeIAP);
        SetRemote(("bundle_19_in_shop", "true"));
        Assert.Equal(TypeIAP.bundle_1999, GamePrefs.TypeIAP);
    }

    [Fact]
    public void APurchaseDecidesWhatIsOfferedNext()
    {
        GamePrefs.SetNextOffer(TypeIAP.coin_299);
        // Buying coins marks that offer as bought and leaves the current bundle as it was.
        Assert.Equal((true, TypeIAP.bundle_299), (GamePrefs.IsBuyCoinLimitedTime, GamePrefs.TypeIAP));

        GamePrefs.TypeIAP = TypeIAP.bundle_999;
        GamePrefs.SetNextOffer(TypeIAP.bundle_999);
        Assert.Equal((Start.AddDays(2), Start.AddDays(1)), (GamePrefs.Show2PacksTime, GamePrefs.StartTimeShowLastOneTimeOfferInshop));

        GamePrefs.SuperOffer = TypeIAP.bundle_2999;
        // Buying the super offer moves it one step up, from bundle_2999 to bundle_3999.
        GamePrefs.SetNextOffer(TypeIAP.bundle_2999);
        Assert.Equal((true, TypeIAP.bundle_3999), (GamePrefs.IsBuySuperOffer, GamePrefs.SuperOffer));
    }
}
