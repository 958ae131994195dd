/*
 * Checks the game's tables through the methods of Configs and ReferenceStorage that look things up
 * in them: products, prices, gifts, milestones, talks and descriptions. Many of the expected
 * values are content of the tables, so a change of content can fail a test without any change of
 * code. The other cases fix what a lookup gives for something that the table does not have, such
 * as null, 0 or a blank text. Items are compared as text through Show. One test puts a faulty
 * table in place and reads the fault from a Proof.
 */
using Tesmer;
using TootleTown.Workshop.Checks;
using TootleTown.Workshop.Tables;

namespace TootleTown.Tests.Game.Config;

public sealed class TableTests : GameTest
{
    /// <summary>
    /// The ids do not follow from the names by one rule: the prefixes differ, and retry_399 has
    /// "bundle_" before its name. TrimTypeIAP leads from the id back to the name of the product,
    /// except for NonOffer, which becomes "Non".
    /// </summary>
    [Theory]
    [InlineData(TypeIAP.coin_299, "ombrel_vintrel_coin_299", "coin_299")]
    [InlineData(TypeIAP.retry_399, "ombrel_vintrel_bundle_retry_399", "retry_399")]
    [InlineData(TypeIAP.piggy_499, "ombrel_piggy_499", "piggy_499")]
    [InlineData(TypeIAP.weekend_2_2999, "ombrel_bundle_weekend_2_2999", "weekend_2_2999")]
    [InlineData(TypeIAP.bundle_14999, "selvard_bundle_14999", "bundle_14999")]
    [InlineData(TypeIAP.coin_9999, "ombrel_vintrel_coin_9999", "coin_9999")]
    [InlineData(TypeIAP.superpass_499, "ombrel_superpass_499", "superpass_499")]
    [InlineData(TypeIAP.video_coin, "video_coin", "video_coin")]
    [InlineData(TypeIAP.NonOffer, "NonOffer", "Non")]
    public void ProductsHaveAnIdAtTheStore(TypeIAP product, string id, string name)
    {
        Assert.Equal(id, Configs.GetClassicTypeIAP(product));
        Assert.Equal(name, Configs.TrimTypeIAP(id));
    }

    [Fact]
    public void TheShopKnowsItsPacks()
    {
        Assert.Equal(2.99f, Configs.GetPriceIAP(TypeIAP.bundle_299));
        Assert.Equal(4.99f, Configs.GetOldPriceIAP(TypeIAP.bundle_299));
        // A product without a price, or without an old price, gives 0 and does not throw.
        Assert.Equal((0, 0), (Configs.GetPriceIAP(TypeIAP.NonOffer), Configs.GetOldPriceIAP(TypeIAP.coin_299)));
        Assert.Equal("Coin|13", Configs.GetExtraData(TypeIAP.coin_799).ToCSV());
        // A pack without an extra gives an item of kind Non with number 0, not null.
        Assert.Equal("Non|0", Configs.GetExtraData(TypeIAP.coin_299).ToCSV());
        Assert.Equal(TypeIAP.video_coin, Configs.GetSpecialBundle(BundlePack.Coin)[0].BundleID);
        Assert.Equal((TextID.piggy_499, TextID.Blank_Text), (Configs.GetPackTitle(TypeIAP.piggy_499), Configs.GetPackTitle(TypeIAP.NonOffer)));
    }

    /// <summary>
    /// The price belongs to item and number together and is no common rate: 3 lives cost 10, and so
    /// do 60 of UnlimitedLive.
    /// </summary>
    [Theory]
    [InlineData(ItemType.Live, 3, 10)]
    [InlineData(ItemType.Coin, 7, 35)]
    [InlineData(ItemType.UnlimitedLive, 60, 10)]
    [InlineData(ItemType.Star, 1, 999)]
    public void SeasonsHaveTheirOwnPrices(ItemType item, int number, int price) => Assert.Equal(price, Configs.GetPumpkinPrice(item, number));

    /// <summary>What a season adds to the packs of the shop.</summary>
    [Theory]
    [InlineData(TypeIAP.bundle_299, 1.99, "10")]
    [InlineData(TypeIAP.bundle_299, 9.99, "20")]
    [InlineData(TypeIAP.bundle_299, 19.99, "35")]
    [InlineData(TypeIAP.bundle_299, 99.99, "175")]
    [InlineData(TypeIAP.bundle_299, 0, "")]
    [InlineData(TypeIAP.bundle_299, 149.99, "")]
    [InlineData(TypeIAP.coin_799, 9.99, "")]
    [InlineData(TypeIAP.membership_1999, 19.99, "")]
    public void SeasonsAddTheirCurrencyToPacks(TypeIAP product, float price, string number)
    {
        // The price alone decides how much is added, so the test changes just that. "with" makes a
        // copy, which leaves the pack in the table as it was. The amounts grow from 10 at 1.99 to
        // 175 at 99.99; a price of 0 or 149.99 gets nothing, nor do coin packs and memberships,
        // whatever they cost.
        ShopIAPData pack = Configs.GetIAPDataByType(product)! with { Price = price };
        // The season's items are appended, so skipping as many as the pack had before leaves just
        // the new ones.
        IEnumerable<ItemData> added = ReferenceStorage.AddEventItem([pack])[0].ItemShopDatas.Skip(pack.ItemShopDatas.Count);
        Assert.Equal(number == "" ? "" : $"EventItem|{number}", Show(added));
    }

    [Fact]
    public void GiftsAreFound()
    {
        // The highest step reached counts: 4 days bring the same as 3. Two days are too few and
        // give null, which the question mark lets through.
        Assert.Equal([null, "Coin|4", "Coin|4", "Coin|6", "Coin|8"], new[] { 2, 3, 4, 6, 14 }.Select(days => Configs.GetWelcomeBackRewards(days)?[0].ToCSV()));
        Assert.Equal(7, Configs.GetDailyRewardDatas(0).Count);
        // The seventh gift of week 5 is that of week 1, so the table need not have a row for each
        // week.
        Assert.Equal(Show(Configs.GetDailyRewardDatas(1)[6]), Show(Configs.GetDailyRewardDatas(5)[6]));
        Assert.Equal(3, Configs.GetPremiumRewards(2).Count());
        // Index 3 gives the same as index 0, so indices past the third stage are allowed.
        Assert.Equal(Show(Configs.GetPremiumRewards(3).First()), Show(Configs.GetPremiumRewards(0).First()));
        // Gifts 30 days apart are the same object from day 31 on, but day 1 has a gift of its own.
        Assert.Same(Configs.GetBrainOutReward(31), Configs.GetBrainOutReward(61));
        Assert.NotSame(Configs.GetBrainOutReward(1), Configs.GetBrainOutReward(31));
        Assert.Equal(9, Configs.GetLuckyCardsDatas().Length);
        // The last valid index is one below the count.
        Assert.Equal(3, ReferenceStorage.GetDataPaidSpin(ReferenceStorage.PaidSpinCount - 1).Count);
    }

    /// <summary>Designers look for the cell where the check says it is.</summary>
    [Fact]
    public void TheCheckTellsWhereAGiftIsWrong()
    {
        Stage.PlayerFolder.Write("Resources/tables/daily-gifts.csv", "day,Item1\n1,Coin|3\n2,Jokr|5\n"u8);
        var proof = new Proof();
        // The constructor does the checking and reports to proof, so the table itself is not
        // needed. Assert.Single below also shows that the correct row causes no fault.
        _ = new Table("daily-gifts", $"day,{Table.ItemColumns}", proof);
        Assert.StartsWith("Resources/tables/daily-gifts.csv:3: 'Jokr|5' is no gift: write Coin|100, with one of Coin, ", Assert.Single(proof.Faults));
    }

    [Fact]
    public void EqualItemsAreMerged()
    {
        List<ItemData> items = [new("Coin|5"), new("Avatar|7")];
        // The first list is merged into the second. Coins add up to 10 + 5 = 15, and the two
        // entries of lives become one of 3 where the first was appended. Avatars are not added up:
        // 7 and 7 stay two entries and do not become 14.
        Configs.MergeReward([new("Coin|10"), new("Live|2"), new("Avatar|7"), new("Live|1")], items);
        Assert.Equal("Coin|15 Avatar|7 Live|3 Avatar|7", Show(items));
    }

    /// <summary>
    /// The milestones hold the cost of each step, not running totals: 0, 5, 10 and 15 are reached
    /// at 0, 5, 15 and 30 points. So 29 points are still stage 3, 30 are stage 4, and more points
    /// do not lead past the last stage.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(29, 3)]
    [InlineData(30, 4)]
    [InlineData(999, 4)]
    public void PointsPayForMilestones(int points, int stage) => Assert.Equal(stage, new MileStonePass("", [0, 5, 10, 15]).GetSeasonMaxStage(points));

    [Fact]
    public void TheSeasonPassHasThreeTracks()
    {
        List<int> miles = Configs.GetMileStonePass().MileStone;
        Assert.Equal((0, 4, 9), (miles[0], Configs.GetItemRequire(miles, 1), Configs.GetItemRequire(miles, 2)));
        Assert.Equal("MaxLive|2 Coin|20 Jackpot|1", Show(Configs.GetGoldenPassReward()));
        // Both tracks need as many entries as there are milestones; whoever adds a milestone must
        // extend them too.
        Assert.Equal([miles.Count, miles.Count], [Configs.GetDataMileStonePassFree().Length, Configs.GetDataMileStonePassVIP1().Length]);
    }

    [Fact]
    public void TalksAreHeardOnce()
    {
        Assert.Equal(("Molly", "Theo"), (Configs.NAME_CHARACTER[0], Configs.NAME_CHARACTER[1]));
        Assert.Equal(14, Configs.name_ranking.Distinct().Count());
        DialogueData talk = Configs.GetDialogueData(3, LocationDialogue.ingame)!;
        // The characters are listed once each, in the order in which they first speak.
        Assert.Equal(talk.Sentences.Select(sentence => sentence.IdCharacter).Distinct(), Configs.GetAmountCharacterInDialogue(3, LocationDialogue.ingame));
        Assert.StartsWith("Guten Morgen!", Configs.GetSentence(talk.Sentences[0], LanguageType.German));
        Assert.True(Configs.CheckLevelHasDialogue(3, LocationDialogue.ingame));
        Assert.False(Configs.CheckLevelHasDialogue(3, LocationDialogue.menu));
        // This entry marks the talk of level 3 as heard. It is still in the table, but the check
        // no longer offers it.
        LocalPrefs.SetInt("Dialogue_3_2", 1);
        Assert.False(Configs.CheckLevelHasDialogue(3, LocationDialogue.ingame));
    }

    /// <summary>
    /// The region is ignored for Spanish, but it decides for Chinese: zh-CN is known, while zh-TW
    /// falls back to English. So does a language that the game does not have.
    /// </summary>
    [Theory]
    [InlineData("de", LanguageType.German)]
    [InlineData("es-MX", LanguageType.Spanish)]
    [InlineData("zh-CN", LanguageType.ChineseSimplified)]
    [InlineData("zh-TW", LanguageType.English)]
    [InlineData("pt-BR", LanguageType.English)]
    public void TheGameBeginsInTheLanguageOfTheSystem(string system, LanguageType language) => Assert.Equal(language, system.ToLanguageType());

    [Fact]
    public void GoalsAreDescribed()
    {
        // Goes through the whole enum, so a new goal without a description fails here.
        string[] texts = Array.ConvertAll(Enum.GetValues<TargetType>(), Configs.GetTargetDescription);
        Assert.DoesNotContain("", texts);
        Assert.Contains("snow", Configs.GetTargetDescription(TargetType.ClearSnow), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Writes items as "Kind|number" with spaces between, so that lists are compared by content and
    /// order. An empty list gives an empty string, which the test of the seasons relies on.
    /// </summary>
    private static string Show(IEnumerable<ItemData> items) => string.Join(' ', items.Select(item => item.ToCSV()));
}
