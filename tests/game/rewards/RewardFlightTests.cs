/*
 * Follows a claimed reward from GamePrefs to the counter on the screen. ShowReward stores the gift
 * at once and opens a panel; RewardFlights then sends icons to the topmost UserCoins, which shows
 * the stored coins less those still on their way. Pointers are locked during the flight, and the
 * callback comes after the last icon has landed. Tests that call RewardFlights.Send directly look
 * at the flight alone.
 */
using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.Services;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Rewards;

/// <summary>What players claim flies to the counters. They own it before, whatever becomes of the flight.</summary>
public sealed class RewardFlightTests : PopupTest
{
    /// <summary>
    /// The counters that Open makes in a test all write to this one label.
    /// </summary>
    private readonly Label _number;

    public RewardFlightTests() => _number = new StageObject("number").Add<Label>();

    [Theory]
    [InlineData(0, "")]
    [InlineData(3, "1 1 1")]
    [InlineData(6, "2 1 1 1 1")]
    [InlineData(50, "10 10 10 10 10")]
    [InlineData(120, "20 20 20 20 20 20")]
    [InlineData(700, "64 64 64 64 64 64 64 63 63 63 63")]
    public void AnAmountIsSharedAmongFewIcons(int amount, string shares)
    {
        // The rest of the division goes to the first icons, one each. 700 on 11 icons is 63 each
        // with 7 over, so seven carry 64 and four carry 63. An amount of 0 needs no icon.
        var flight = new MovingItemRewardData(amount);
        Assert.Equal(shares, string.Join(' ', Enumerable.Range(0, flight.Number).Select(flight.GetNumberChange)));
    }

    /// <summary>Nothing can be pressed while they fly.</summary>
    [Fact]
    public void ThePresentOfALifetimeTakesNoLifetime() => Assert.InRange(new MovingItemRewardData(int.MaxValue).Number, 20, 50);

    [Fact]
    public void CoinsCountAsTheyLandAndNothingCanBePressedBefore()
    {
        GamePrefs.Coins = 10;
        UserCoins counter = Open();
        PanelHelper.ShowReward(ItemType.Coin, 50, Hear("next"));
        Assert.Equal((60, "10"), (GamePrefs.Coins, _number.Text));
        // Whoever asks meanwhile doesn't see them either, even when some of them are spent already.
        GamePrefs.Coins -= 12;
        // Switching the counter off and on makes it read its number anew. 48 coins are stored and
        // 50 are on their way, which would be -2, and it shows 0 instead.
        counter.Object.SetActive(false);
        counter.Object.SetActive(true);
        Assert.Equal("0", _number.Text);
        // 55 are stored now. Less the 50 that haven't landed, that makes 5.
        GamePrefs.Coins += 7;
        Pass(32);
        Assert.Equal("5", _number.Text);
        Press(Key.Return);
        Assert.True(Stage.Pointers.Locked);
        // The flight has begun but isn't over: 5 is the number before the first icon lands, and 55
        // would mean that all have.
        Assert.InRange(counter.CurrentCoin, 5, 54);
        Pass(16);
        Assert.Equal(("55", false), (_number.Text, Stage.Pointers.Locked));
        Assert.Equal(["next"], Heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OneThingThatWasSeenIsNotPackedAndGoesByItself(bool clicks)
    {
        Open();
        PanelHelper.ShowReward([new ItemData(ItemType.Coin, 3)], Vector3.Zero, Hear("gone"));
        Pass(8);
        // A touch hastens the way to the counter. After 20 steps only the touched one has arrived;
        // after 36 both have, and the callback came once.
        if (clicks)
            Touch(Vector3.Zero, TouchPhase.Began);
        Pass(12);
        Assert.Equal(clicks, Heard.Count > 0);
        Pass(16);
        Assert.Equal(["gone"], Heard);
    }

    [Fact]
    public void SeveralThingsComeOutOfAPresentAndWait()
    {
        Open();
        PanelHelper.ShowReward([new ItemData(ItemType.Coin, 3), new ItemData(ItemType.Joker, 1)], Vector3.Zero, Hear("gone"));
        // However long this lasts, several things wait for Return, while a single one leaves by
        // itself.
        Pass(80);
        Assert.Empty(Heard);
        Press(Key.Return);
        Pass(16);
        Assert.Equal(["gone"], Heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoClicksHasThePresentOpenAtOnce(bool clicks)
    {
        PanelHelper.ShowReward([.. Enumerable.Repeat(new ItemData(ItemType.Joker, 1), 12)]);
        Pass(4);
        if (clicks)
            Touch(Vector3.Zero, TouchPhase.Began);
        Pass(3);
        // The button is there only once the present is open, so it serves as the sign for that.
        Assert.Equal(clicks, PanelHelper.GetInstance<IReward>()!.Object.GetInChildren<CommonButton>() != null);
    }

    [Fact]
    public void ConfettiComesOnlyOutOfAnOpenPresent()
    {
        // The second present shows whether particles of the first are still there when the panel
        // is opened again.
        for (int present = 0; present < 2; present++)
        {
            PanelHelper.ShowReward(ItemType.Joker, 1);
            Pass(2);
            Assert.False(IsConfettiThere());
            // Time goes in single steps, so the test needn't know when exactly the present opens.
            // Forty steps without confetti make it fail.
            for (int i = 0; i < 40 && !IsConfettiThere(); i++)
                Pass(1);
            Assert.True(IsConfettiThere());
            Pass(6);
            Press(Key.Return);
        }

        static bool IsConfettiThere()
        {
            var effects = new List<ParticleSystem>();
            PanelHelper.GetInstance<IReward>()!.Object.CollectInChildren(effects);
            // The effect may be there without having thrown anything, hence the look at the number
            // of particles.
            return effects.Exists(static effect => effect.Effect!.Name == "OpenPresent" && effect.ParticleCount > 0);
        }
    }

    /// <summary>Else nobody would see what it counts.</summary>
    [Fact]
    public void ACounterBelowAPopupComesToTheFrontAsLongAsItCounts()
    {
        UserCoins counter = Open();
        PanelHelper.OpenPopup<IStarterReward>();
        Pass(4);
        RewardFlights.Send([(new ItemData(ItemType.Coin, 3), default)], null);
        Pass(4);
        // While it counts, the counter has a canvas of its own that sorts above the popup.
        // Afterwards the canvas must be gone and the scale back at 1, or the counter would stay in
        // front.
        Assert.True(counter.Object.Get<Canvas>() is { OverrideSorting: true });
        Pass(24);
        Assert.Null(counter.Object.Get<Canvas>());
        Assert.Equal(1, counter.Transform.LocalScale.X);
    }

    [Fact]
    public void OnlyTheTopmostOfTwoCountersTakesWhatFlies()
    {
        Open();
        Open();
        var landed = 0;
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (_, amount) => landed += amount);
        // If both counters took the icons, 6 would land. The item with amount 0 has nothing to
        // send and must not hold up the callback.
        RewardFlights.Send([(new ItemData(ItemType.Coin, 3), default), (new ItemData(ItemType.Coin, 0), default)], Hear("done"));
        Pass(16);
        Assert.Equal(3, landed);
        Assert.Equal(["done"], Heard);
    }

    [Fact]
    public void ACounterThatGoesKeepsNobodyWaiting()
    {
        UserCoins counter = Open();
        RewardFlights.Send([(new ItemData(ItemType.Coin, 20), default)], Hear("done"));
        Pass(2);
        // The icons lose their goal in mid-flight. The callback must still come and the pointers
        // be freed, or the game would stay locked.
        counter.Object.Destroy();
        Pass(24);
        Assert.Equal(["done"], Heard);
        Assert.False(Stage.Pointers.Locked);
    }

    [Fact]
    public void AFilmDoublesWhatIsCountedAndGivesTheRest()
    {
        Stage.Services.Ads = new AllAds();
        int coins = GamePrefs.Coins;
        PanelHelper.ShowReward([new ItemData(ItemType.Coin, 50), new ItemData(ItemType.Avatar, 2)]);
        IReward panel = PanelHelper.GetInstance<IReward>()!;
        panel.OnShowWatchAds();
        Pass(40);
        panel.Object.GetInChildren<CommonButton>()!.OnClickButton();
        Pass(8);
        // The 50 coins count twice, once for the claim and once for the film.
        Assert.Equal(coins + 100, GamePrefs.Coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoJumpsToAnotherLevelBeginsTheGameAnew(bool withCoins)
    {
        PanelHelper.ShowReward(withCoins ? [new(ItemType.Level, 30), new(ItemType.Coin, 5)] : [new(ItemType.Level, 30)]);
        Assert.Equal(30, GamePrefs.MaxLevel);
        if (withCoins)
        {
            Pass(32);
            // No scene has been loaded yet: with coins to show, the jump waits for Return. A level
            // alone leads to the menu without a key.
            Assert.Equal("", TransitionManager.Instance.SceneName);
            Press(Key.Return);
        }
        Pass(32);
        Assert.Equal(Scenes.MainMenu, TransitionManager.Instance.SceneName);
    }

    [Fact]
    public void ADayOfTheMembershipShowsWhatIsInIt()
    {
        int coins = GamePrefs.Coins, buses = GamePrefs.Jokers;
        PanelHelper.ShowReward([new ItemData(ItemType.DayReceivedMembership, 0)]);
        // The number of the item is the day counted from 0, and the number stored is one higher:
        // day 0 stores 1, day 3 stores 4. Each of the two days adds 2 coins.
        Assert.Equal((coins + 2, buses + 1, 1), (GamePrefs.Coins, GamePrefs.Jokers, GamePrefs.DayReceivedMembershipRewards));
        PanelHelper.ShowReward([new ItemData(ItemType.DayReceivedMembership, 3)]);
        Assert.Equal((coins + 4, 4), (GamePrefs.Coins, GamePrefs.DayReceivedMembershipRewards));
    }

    private UserCoins Open()
    {
        UserCoins counter = new StageObject("coins").Add<UserCoins>();
        counter.Construct(_number);
        return counter;
    }
}
