/*
 * Drives the shop and reward popups with key presses and passing time, then compares the stock in
 * GamePrefs with what callbacks and events reported. Where both are checked, the stock rises as
 * soon as the purchase or gift is made, while the report waits until the reward is claimed. Heard
 * gathers the reports in order, so one comparison covers content, count and sequence. Balances are
 * set by adding the difference between the wanted and the present value.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.UI;

/// <summary>What players buy, win and are given: it is theirs once, and counted once.</summary>
public sealed class PurchaseTests : PopupTest
{
    /// <summary>Waits until the present has opened, and takes what was in it.</summary>
    private static void ClaimReward()
    {
        Pass(32);
        Press(Key.Return);
    }

    [Fact]
    public void ItemsOfNoSeasonAreTakenOutOfRewards()
    {
        // Event items stand on both sides of the coins. ShowReward removes them from this very
        // list, so the caller's own list is left with one entry.
        List<ItemData> rewards = [new(ItemType.EventItem, 2), new(ItemType.Coin, 5), new(ItemType.EventItem, 1)];
        PanelHelper.ShowReward(rewards, Hear("gone"));
        Assert.Equal(ItemType.Coin, Assert.Single(rewards).ItemType);
        Assert.Equal(("+7", "1200", "$4.99"), (PanelHelper.FormatNumberReward(7), PanelHelper.FormatNumberCoin(1200), PanelHelper.ToPrice(4.99f)));
    }

    [Fact]
    public void WhoCantPayKeepsTheCoins()
    {
        // Leaves the player exactly one coin short: Return buys nothing, and the single coin added
        // later meets the price and brings the balance to 0.
        GamePrefs.AddCoins(BuyItemData.Clown.Price - 1 - GamePrefs.Coins);
        int owned = GamePrefs.Clowns;
        PanelHelper.ShowPopupBuyItemByCoin(BuyItemData.Clown, item => Heard.Add(item.ToCSV()), Hear("closed"));
        Pass(8);
        Press(Key.Return);
        Assert.Empty(Heard);
        // The shop has opened. Who leaves it with enough has the thing at once.
        GamePrefs.AddCoins(1);
        Press(Key.Escape);
        Assert.Empty(Heard);
        ClaimReward();
        Assert.Equal(["Clown|3"], Heard);
        Assert.Equal((0, owned + 3), (GamePrefs.Coins, GamePrefs.Clowns));
    }

    [Fact]
    public void LivesAreRefilledOnceAndCountedWhenTheyAreClaimed()
    {
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive, true);
        GamePrefs.AddFreeLives(2 - GamePrefs.Lives);
        GamePrefs.AddCoins(Configs.PRICE_REFILL_LIVES + 1 - GamePrefs.Coins);
        var counted = 0;
        // Listening starts after the lives are set to 2, so the setup can't enter the count. Only
        // the 3 refilled lives may reach it, and only on the claim.
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, change) => counted += type == ItemType.Live ? change : 0);
        PanelHelper.ShowPopupBuyLiveMainMenu(item => Heard.Add(item.ToCSV()), Hear("closed"));
        Pass(8);
        Press(Key.Return);
        Assert.Equal((1, GamePrefs.MaxLives, 0), (GamePrefs.Coins, GamePrefs.Lives, counted));
        ClaimReward();
        Assert.Equal(["Live|3"], Heard);
        Assert.Equal(3, counted);
        // There is nothing left to refill.
        PanelHelper.ShowPopupBuyLiveMainMenu(null, null);
        Pass(8);
        Press(Key.Return);
        Assert.Equal(1, GamePrefs.Coins);
    }

    [Fact]
    public void LivesThatComeBackAfterTheClickAreNotPaidFor()
    {
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive, true);
        GamePrefs.AddFreeLives(GamePrefs.MaxLives - 1 - GamePrefs.Lives);
        GamePrefs.AddCoins(Configs.PRICE_REFILL_LIVES - GamePrefs.Coins);
        PanelHelper.ShowPopupBuyLiveMainMenu(item => Heard.Add(item.ToCSV()), Hear("closed"));
        Pass(8);
        Stage.Input.ReportKey(Key.Return, true);
        // A hundredth of a second lets the press be taken but leaves the purchase unfinished. The
        // life added next fills the last gap, so the callback reports 0 lives and the full price
        // stays with the player.
        Stage.Step(0.01f);
        GamePrefs.AddFreeLives(1);
        Pass(8);
        Assert.Equal(["Live|0"], Heard);
        Assert.Equal(Configs.PRICE_REFILL_LIVES, GamePrefs.Coins);
    }

    [Theory]
    [InlineData("Joker|3", "Joker 3")]
    [InlineData("Jackpot|2", "Joker 2 Clown 2 PoliceCar 2")]
    [InlineData("Live|-30", "UnlimitedLive 1")]
    public void WhatIsGivenIsCountedOnceAndNotBeforeItArrives(string item, string counted)
    {
        // One JokersChanged event would put "too soon" into Heard and spoil the final comparison,
        // even though the jokers themselves are already in stock before the claim.
        Messenger.AddListener<int>(EventID.JokersChanged, _ => Heard.Add("too soon"));
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, change) => Heard.Add($"{type} {change}"));
        int before = GamePrefs.Jokers;
        PanelHelper.ShowReward(new ItemData(item));
        // Joker and Jackpot both begin with J and both raise the jokers at once; Live must leave
        // them alone.
        Assert.Equal(item.StartsWith('J'), GamePrefs.Jokers > before);
        ClaimReward();
        Assert.Equal(counted, string.Join(' ', Heard));
    }

    [Fact]
    public void RewardsFollowEachOther()
    {
        // The reward of 2 is asked for only when 1 is claimed, after 4 is already waiting, yet it
        // comes before 4.
        PanelHelper.ShowReward(ItemType.Coin, 1, () => PanelHelper.ShowReward(ItemType.Coin, 2, Hear("second")));
        PanelHelper.ShowReward(ItemType.Coin, 4, Hear("third"));
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, change) => Heard.Add(change.ToText()));
        for (int i = 0; i < 3; i++)
            ClaimReward();
        Assert.Equal(["1", "2", "second", "4", "third"], Heard);
        Assert.False(PoolManager.Instance.IsAnyOpen);
    }

    [Fact]
    public void RewardsThatCantBeShownAreGivenAllTheSame()
    {
        // No claim follows here: the item is applied and the callback has run by the time
        // ShowReward returns.
        PanelHelper.ShowReward(ItemType.RemoveAds, 1, Hear("next"));
        Assert.True(GamePrefs.AdsRemoved);
        Assert.Equal(["next"], Heard);
    }
}
