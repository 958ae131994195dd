/*
 * Tests purchases from the question to the store up to the goods, the confirmation and the answer
 * to the caller. Buy sends a product through ProcessIAPSystem and writes the outcome into Heard,
 * while ToldStore holds each question until the test calls Answer, in whatever order it likes.
 * Passing PurchaseTimeOut plus a second makes the game give up waiting, which opens the way to
 * late answers. Other tests use PracticeStore and its PracticePurse, whose money depends on the
 * clock. After a change of the date they call TimeHelper.Init before they look at the purse.
 */
using System.Globalization;
using Tesmer;
using Tesmer.SavedGame;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Services;

/// <summary>Whatever the store answers and when: what was paid for is the player's once, and the game goes on.</summary>
public sealed class StoreTests : PopupTest
{
    private readonly ToldStore _store = new();

    public StoreTests()
    {
        GamePrefs.SetMaxLevel(20);
        Stage.Services.Store = _store;
    }

    [Fact]
    public void WhoIsWithTheStoreHasNotLeftTheGame()
    {
        Manager.onApplicationPause += Hear("paused");
        Buy(TypeIAP.coin_299);
        Stage.Pause(true);
        Stage.Pause(false);
        // The store's own window may pause the program, so a pause is not announced while a
        // question is open. Once it is answered, the next pause is.
        Assert.Empty(Heard);
        _store.Answer(0, "1");
        Stage.Pause(true);
        Assert.Equal(["paused"], Heard);
    }

    [Fact]
    public void WhatIsBoughtIsGivenCountedAndConfirmed()
    {
        int coins = GamePrefs.Coins;
        Buy(TypeIAP.coin_299);
        _store.Answer(0, "1");
        Assert.Equal((coins + 36, 1, 3, true, true), (GamePrefs.Coins, GamePrefs.BoughtIAPCount, GamePrefs.SumUserBuy, GamePrefs.AdsRemoved, GamePrefs.IsBuyCoinLimitedTime));
        Assert.Empty(_store.Unconfirmed);
        // Coins are added and the receipt is confirmed at once, but the caller hears of it only
        // after the player has claimed the reward.
        Assert.Empty(Heard);
        ClaimReward();
        Assert.Equal(["coin_299 True"], Heard);
    }

    [Theory]
    [InlineData(TypeIAP.coin_299, true)]
    [InlineData(TypeIAP.NonOffer, false)]
    [InlineData(TypeIAP.video_coin, false)]
    [InlineData(TypeIAP.bundle_1499, false)]
    public void WhoGetsNothingIsToldSo(TypeIAP product, bool isForSale)
    {
        int coins = GamePrefs.Coins;
        Buy(product);
        // What is not for sale has no price, and the store is never asked, so there is no question
        // to answer either.
        Assert.Equal((isForSale ? 1 : 0, isForSale), (_store.Asked, ProcessIAPSystem.GetPrice(product).Length > 0));
        if (isForSale)
            _store.Answer(0, null);
        Pass(8);
        // The caller hears of the failure only when the player has closed the message.
        Assert.Empty(Heard);
        Press(Key.Return);
        Assert.Equal([$"{product} False"], Heard);
        Assert.Equal((coins, 0, false), (GamePrefs.Coins, GamePrefs.BoughtIAPCount, ProcessIAPSystem.Buying));
    }

    [Fact]
    public void NobodyComparesPricesInTwoCurrencies()
    {
        _store.Prices[Configs.GetClassicTypeIAP(TypeIAP.bundle_299)] = "2,79 €";
        // The store knows one of the two prices so far, so both fall back to dollars. Only when it
        // knows both are its own shown.
        Assert.Equal(("$2.99", "$4.99"), ProcessIAPSystem.GetPrices(TypeIAP.bundle_299));
        _store.Prices[Configs.GetClassicTypeIAP(TypeIAP.bundle_499)] = "4,69 €";
        Assert.Equal(("2,79 €", "4,69 €"), ProcessIAPSystem.GetPrices(TypeIAP.bundle_299));
    }

    [Theory]
    [InlineData(TypeIAP.coin_299, 36)]
    [InlineData(TypeIAP.piggy_499, 80)]
    [InlineData(TypeIAP.retry_399, 12)]
    public void AnAnswerThatNobodyAwaitsBringsTheGoods(TypeIAP product, int won)
    {
        // The piggy bank pays out what is in it, hence the 80 coins expected for piggy_499.
        GamePrefs.PiggyCoins = 80;
        int coins = GamePrefs.Coins;
        Buy(product);
        Pass(8 * RemoteConfig.PurchaseTimeOut + 8);
        Assert.False(ProcessIAPSystem.Buying);
        Press(Key.Return);
        Assert.Equal([$"{product} False"], Heard);
        // Meanwhile the player tries something else.
        Buy(TypeIAP.coin_399);
        _store.Answer(0, "1");
        // The late answer belongs to the first question. It brings the goods but must not end the
        // second purchase, which is still waiting.
        Assert.True(ProcessIAPSystem.Buying);
        _store.Answer(1, null);
        Assert.Equal((coins + won, 1), (GamePrefs.Coins, GamePrefs.BoughtIAPCount));
    }

    /// <summary>The store answers while the player still reads that it took too long: that isn't true any more.</summary>
    [Fact]
    public void ALateSaleTakesItsFailureBack()
    {
        Buy(TypeIAP.coin_299);
        Pass(8 * RemoteConfig.PurchaseTimeOut + 8);
        Assert.True(PanelHelper.GetPopup<IPopupConfirm>()!.IsOpened);
        _store.Answer(0, "1");
        Pass(8);
        // The sale closes the message of failure itself. Since nobody pressed a key, the caller
        // has not heard False and gets a single True.
        Assert.False(PanelHelper.GetPopup<IPopupConfirm>()!.IsOpened);
        ClaimReward();
        Assert.Equal(["coin_299 True"], Heard);
    }

    /// <summary>The player wants it once more while the store is late. Of what can be bought again at once they may want two.</summary>
    [Theory]
    [InlineData(TypeIAP.superpass_499, 1)]
    [InlineData(TypeIAP.membership_1999, 1)]
    [InlineData(TypeIAP.piggy_499, 1)]
    [InlineData(TypeIAP.retry_399, 1)]
    [InlineData(TypeIAP.bundle_299, 1)]
    [InlineData(TypeIAP.coin_299, 1)]
    [InlineData(TypeIAP.bundle_999, 2)]
    [InlineData(TypeIAP.coin_399, 2)]
    [InlineData(TypeIAP.weekend_499, 2)]
    public void WhatCanBeHadOnceIsPaidOnce(TypeIAP product, int paid)
    {
        GamePrefs.PiggyCoins = 80;
        Buy(product);
        Pass(8 * RemoteConfig.PurchaseTimeOut + 8);
        Press(Key.Return);
        Buy(product);
        Pass(8);
        // The first question is still open. For goods that can be had once the store is not asked
        // again and a message opens instead. For the others a second question goes out.
        Assert.Equal((paid, paid == 1), (_store.Asked, PanelHelper.GetPopup<IPopupConfirm>()!.IsOpened));
        if (paid > 1)
            return;
        _store.Answer(0, "1");
        Pass(8);
        Assert.False(PanelHelper.GetPopup<IPopupConfirm>()!.IsOpened);
        ClaimReward();
        // The first caller was told False when the time ran out. The second one waited on the same
        // question and gets its True.
        Assert.Equal([$"{product} False", $"{product} True"], Heard);
        if (product is not (TypeIAP.superpass_499 or TypeIAP.membership_1999))
            return;
        Buy(product);
        // A pass or membership that is already owned is answered with True without asking the
        // store.
        Assert.Equal((1, $"{product} True"), (_store.Asked, Heard[^1]));
    }

    /// <summary>The store was so late that the program had ended, and began again, before it took the money.</summary>
    [Fact]
    public void WhatIsPaidForIsGivenNotSold()
    {
        // A receipt without a question, as if the payment came from an earlier run. Buy finds it,
        // hands out the goods and confirms it, and Asked stays at 0.
        _store.Receipts.Add(new Receipt("1", "ombrel_superpass_1999"));
        Buy(TypeIAP.superpass_1999);
        Assert.Equal((0, true), (_store.Asked, GamePrefs.BoughtSeasonGold));
        Assert.Equal(["superpass_1999 True"], Heard);
        Assert.Empty(_store.Unconfirmed);
    }

    [Fact]
    public void WhatTheStoreHasRefusedCanBeBoughtAgain()
    {
        Buy(TypeIAP.superpass_1999);
        Pass(8 * RemoteConfig.PurchaseTimeOut + 8);
        Press(Key.Return);
        // The refusal settles the open question, so the next Buy may ask again. Without it the
        // second purchase would be held back, as in WhatCanBeHadOnceIsPaidOnce.
        _store.Answer(0, null);
        Pass(8);
        Press(Key.Return);
        Buy(TypeIAP.superpass_1999);
        Assert.Equal(2, _store.Asked);
    }

    [Fact]
    public void ALateRefusalLeavesTheNextPurchaseItsAnswer()
    {
        Buy(TypeIAP.coin_299);
        Pass(8 * RemoteConfig.PurchaseTimeOut + 8);
        Press(Key.Return);
        Buy(TypeIAP.coin_399);
        _store.Answer(1, null);
        Pass(8);
        // The refusal of the first question comes after that of the second. Each caller must still
        // hear False once, and for its own product.
        _store.Answer(0, null);
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["coin_299 False", "coin_399 False"], Heard);
    }

    [Fact]
    public void WhatWasPaidBeforeTheGameEndedIsGivenOnce()
    {
        int coins = GamePrefs.Coins;
        _store.Receipts.AddRange([new Receipt("1", "ombrel_vintrel_coin_299"), new Receipt("2", "ombrel_superpass_1999"), new Receipt("3", "ombrel_vintrel_coin_399")]);
        // Number 3 counts as handed out before the program ended. It is confirmed but brings
        // nothing, so the coins grow by 36 and not by 60.
        GamePrefs.SetDelivered("3");
        for (int i = 0; i < 2; i++)
            ProcessIAPSystem.DeliverUnconfirmed(Hear("on"));
        Assert.Equal((coins + 36, true), (GamePrefs.Coins, GamePrefs.BoughtSeasonGold));
        Assert.Empty(_store.Unconfirmed);
        ClaimReward();
        Assert.Equal(["on", "on"], Heard);
    }

    /// <summary>The next start would know nothing of it, and the store must say it then.</summary>
    [Fact]
    public void WhatIsNotOnTheDiskIsNotConfirmed()
    {
        const string InTheWay = $"{GameDataManager.Filename}.new";
        int coins = GamePrefs.Coins;
        // A folder with the name of the file that saving writes first makes saving fail. The
        // receipt then stays unconfirmed, and the second delivery confirms it without giving the
        // 36 coins twice.
        Stage.PlayerFolder.MakeFolder(InTheWay);
        Buy(TypeIAP.coin_299);
        _store.Answer(0, "1");
        Assert.Single(_store.Unconfirmed);
        Stage.PlayerFolder.DeleteFolder(InTheWay);
        ProcessIAPSystem.DeliverUnconfirmed(Hear("on"));
        Assert.Empty(_store.Unconfirmed);
        Assert.Equal(coins + 36, GamePrefs.Coins);
    }

    [Fact]
    public void FaithfulBuyersGetAnExtraOnce()
    {
        List<int> won = [];
        foreach (TypeIAP product in (TypeIAP[])[TypeIAP.coin_399, TypeIAP.coin_399, TypeIAP.coin_799, TypeIAP.coin_399, TypeIAP.coin_799, TypeIAP.coin_799])
        {
            int coins = GamePrefs.Coins;
            Buy(product);
            // Answers the newest question. The count serves as a receipt number that differs each
            // time, since a number already delivered would bring nothing.
            _store.Answer(_store.Asked - 1, $"{_store.Asked}");
            won.Add(GamePrefs.Coins - coins);
            ClaimReward();
        }
        // The fifth purchase brings 13 coins on top of its 52, and the sixth, of the same product,
        // brings 52 again.
        Assert.Equal([24, 24, 52, 24, 52 + 13, 52], won);
    }

    [Fact]
    public void AMembershipBeginsWithItsPurchase()
    {
        Buy(TypeIAP.membership_1999);
        _store.Answer(0, "1");
        // The first day's gift comes with the purchase, so one day is counted as received and none
        // is due.
        Assert.Equal((1, false, true), (GamePrefs.DayReceivedMembershipRewards, Membership.IsGiftDue, GamePrefs.HasMembershipReward));
        Assert.Equal((42, 1), (GamePrefs.Coins, GamePrefs.Jokers));
        Assert.Contains("a:", GamePrefs.MembershipRewardsReceiveDaily);
    }

    [Fact]
    public void PlayMoneyComesByTheMonthAndIsSpentOnce()
    {
        Stage.Time.Date = new DateTime(2026, 3, 2);
        TimeHelper.Init();
        Assert.Equal(5, PracticePurse.Money);
        Assert.True(PracticePurse.Pay(2.99f));
        Assert.False(PracticePurse.Pay(2.99f));
        // After the first payment 2.01 is left of 5, so 0.98 is missing for 2.99.
        Assert.Equal(0.98f, PracticePurse.GetMissing(2.99f), 0.001f);
        // A clock that is behind changes nothing. One that was ahead neither makes rich nor lets anybody wait for years.
        foreach ((int months, float money, string next) in new[]
            { (1, 7.01f, "2026-05"), (-3, 7.01f, "2026-05"), (3, 7.01f, "2026-05"), (12, 67.01f, "2027-05"), (-11, 12.01f, "2026-06"), (24, 100, "2028-06") })
        {
            Stage.Time.Date = Stage.Time.Date.AddMonths(months);
            TimeHelper.Init();
            // Each month adds 5: 2.01 becomes 7.01 in April, and a year ahead makes it 67.01. When
            // the clock returns to May, only two months count since March, which gives 12.01. Two
            // more years would make 132.01, but the purse holds no more than 100.
            Assert.Equal(money, PracticePurse.Money, 0.001f);
            Assert.Equal(DateTime.Parse(next, CultureInfo.InvariantCulture), PracticePurse.NextTime);
        }
    }

    [Theory]
    [InlineData(5.01f, "2026-04-01")]
    [InlineData(10, "2026-04-01")]
    [InlineData(10.01f, "2026-05-01")]
    [InlineData(99.99f, "2027-10-01")]
    public void WhoSavesIsToldWhenThereIsEnough(float price, string day)
    {
        Stage.Time.Date = new DateTime(2026, 3, 2);
        TimeHelper.Init();
        // The purse has 5 in March and gets 5 on the first of each month. A price of 10.01 needs
        // 15 and so waits for May, while 99.99 needs 19 more months.
        Assert.Equal(DateTime.Parse(day, CultureInfo.InvariantCulture), PracticePurse.GetTimeFor(price));
    }

    /// <summary>So many months the clock is ahead for a while, or behind, and something is bought when more was in the purse.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(-1, false)]
    public void NoMonthBringsItsPlayMoneyTwice(int months, bool isBoughtMeanwhile)
    {
        Stage.Time.Date = new DateTime(2026, 3, 31);
        TimeHelper.Init();
        Assert.Equal(5, PracticePurse.Money);
        // Pay is only called in the row where nothing is bought meanwhile. In the other row this
        // compares false with false.
        Assert.Equal(!isBoughtMeanwhile, !isBoughtMeanwhile && PracticePurse.Pay(4.99f));
        Turn(months);
        Assert.Equal(isBoughtMeanwhile, PracticePurse.Pay(8.99f));
        Turn(-months);
        // In the first row 8.99 was paid out of April's 10. Back in March that is more than the 5
        // there were, so the purse shows 0, and April again shows 1.01. In the second row 0.01 is
        // left and April adds 5.
        Assert.Equal(isBoughtMeanwhile ? 0 : 0.01f, PracticePurse.Money, 0.001f);
        Turn(1);
        Assert.Equal(isBoughtMeanwhile ? 1.01f : 5.01f, PracticePurse.Money, 0.001f);

        static void Turn(int months)
        {
            Stage.Time.Date = Stage.Time.Date.AddMonths(months);
            TimeHelper.Init();
            // The value is dropped. The read is there so that whatever the purse books on being
            // read happens at this date.
            _ = PracticePurse.Money;
        }
    }

    [Fact]
    public void OnlyWhatThePurseCanPayIsOfferedByItselfAndNothingAfterAPurchase()
    {
        GamePrefs.SetMaxLevel(70);
        Assert.Equal(typeof(IMembershipOffer), OfferRotation.Next());
        Stage.Services.Store = new PracticeStore();
        Assert.Equal(typeof(IOneTimeOffer), OfferRotation.Next());
        Buy(TypeIAP.coin_299);
        BuyFromCard();
        Stage.Time.Date = Stage.Time.Date.AddMonths(12);
        TimeHelper.Init();
        // A year has filled the purse again, so it is the purchase and not a lack of money that
        // keeps offers away.
        Assert.Null(OfferRotation.Next());
        // Somewhere else it may ask again.
        Stage.Scenes.Register("elsewhere", static () => { });
        Stage.Scenes.Load("elsewhere");
        Pass(1);
        Assert.Equal(typeof(IMembershipOffer), OfferRotation.Next());
        // The gift that was paid for comes first.
        (GamePrefs.DayReceivedMembershipRewards, GamePrefs.LastDayReceiveMembershipRewards) = (3, TimeHelper.Now.AddDays(-1));
        Assert.Null(OfferRotation.Next());
    }

    [Fact]
    public void TheCardOfThePracticeStoreTakesAnyTimeAndAsksBeforeItTakes()
    {
        Stage.Services.Store = new PracticeStore();
        int coins = GamePrefs.Coins;
        Buy(TypeIAP.coin_299);
        Pass(8 * 60);
        Press(Key.Return);
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["coin_299 False"], Heard);
        // Waiting a minute and pressing Return twice costs nothing. Only the buy button takes the
        // 2.99, which leaves 2.01.
        Assert.Equal(5, PracticePurse.Money);
        Buy(TypeIAP.coin_299);
        BuyFromCard();
        Assert.Equal(coins + 36, GamePrefs.Coins);
        Assert.Equal(2.01f, PracticePurse.Money, 0.001f);
    }

    private void BuyFromCard()
    {
        Pass(8);
        ((PopupPracticeStore)PanelHelper.GetInstance<IPracticeStore>()!).View.Button("buy button").OnClickButton();
        Pass(8);
    }

    private static void ClaimReward()
    {
        // The reward needs these steps to come up before Return can claim it.
        Pass(32);
        Press(Key.Return);
    }

    private void Buy(TypeIAP product) =>
        ProcessIAPSystem.BuyItem(product, (bought, isBought) => Heard.Add($"{bought} {isBought}"));

    /// <summary>A store that answers when the test wants it to.</summary>
    private sealed class ToldStore : IStore
    {
        /// <summary>
        /// Questions stay in the list after their answer, so an index keeps meaning the same
        /// purchase and Asked counts all that were put.
        /// </summary>
        private readonly List<(string Product, Action<string?> Then)> _questions = [];

        public List<Receipt> Receipts { get; } = [];

        public int Asked => _questions.Count;

        /// <summary>
        /// A copy, so a caller can confirm receipts while it goes through them.
        /// </summary>
        public IReadOnlyList<Receipt> Unconfirmed => [.. Receipts];

        public Dictionary<string, string> Prices { get; } = [];

        public string? PriceOf(string product) => Prices.GetValueOrDefault(product);

        public void Buy(string product, Action<string?> then) => _questions.Add((product, then));

        public void Confirm(string purchase) => Receipts.RemoveAll(receipt => receipt.Number == purchase);

        public void Answer(int question, string? number)
        {
            if (number != null)
                Receipts.Add(new Receipt(number, _questions[question].Product));
            _questions[question].Then(number);
        }
    }
}
