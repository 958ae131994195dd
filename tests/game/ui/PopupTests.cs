using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class PopupTests : GameTest
{
    private readonly List<string> _heard = [];

    public PopupTests()
    {
        new StageObject("camera").Add<Camera>();
        GameStart.Load();
    }

    /// <summary>A store that answers when the test wants it to.</summary>
    private sealed class SlowStore : IStore
    {
        public Action<string?> Answer { get; private set; } = null!;

        public string? PriceOf(string product) => null;

        public void Buy(string product, Action<string?> then) => Answer = then;
    }

    private Callback Hear(string what) => () => _heard.Add(what);

    private static void Tap(StageObject target, int times = 1)
    {
        Vector3 place = target.Transform.Position;
        for (int i = 0; i < times; i++)
        {
            Touch(place, TouchPhase.Began);
            Stage.Step(0.016f);
            Touch(place, TouchPhase.Ended);
            Stage.Step(0.016f);
        }
    }

    private static StageObject Element<T>(string name) where T : class => PoolManager.Instance.GetInstance(typeof(T))!.View[name];

    /// <summary>Waits until the present has opened, and takes what was in it.</summary>
    private static void ClaimReward()
    {
        Pass(32);
        Press(Key.Return);
    }

    private void Ask(string name) =>
        PanelHelper.ShowPopupConfirmOption(name, "", Hear(name + " no"), Hear(name + " yes"), "no", "yes", Hear(name + " closed"));

    private void Say(string name) => PanelHelper.ShowPopupConfirm(name, "", "ok", Hear(name + " ok"), Hear(name + " closed"));

    [Fact]
    public void OpeningAndClosingTellInOrder()
    {
        PopupHelper.OnAnyPopupOpen += type => _heard.Add("any opens");
        PopupHelper.OnAnyPopupClose += type => _heard.Add("any gone");
        PopupHelper.AddOpenPopupListner(typeof(IPopupConfirm), type => _heard.Add("opens"));
        PopupHelper.AddClosePopupListner(typeof(IPopupConfirm), type => _heard.Add("gone"));
        Say("a");
        Assert.True(Stage.Pointers.Locked);
        Pass(8);
        Assert.False(Stage.Pointers.Locked);
        PanelHelper.ClosePopup<IPopupConfirm>();
        Pass(8);
        Assert.Equal(["opens", "any opens", "any gone", "a closed", "gone"], _heard);
        Assert.False(PoolManager.Instance.GetInstance(typeof(IPopupConfirm))!.Object.ActiveSelf);
    }

    [Fact]
    public void KeysReachOnlyThePopupOnTop()
    {
        Ask("below");
        Pass(8);
        Say("above");
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["above ok"], _heard);
        Say("above");
        Pass(8);
        Press(Key.Escape);
        Press(Key.Escape);
        Press(Key.Escape);
        Assert.Equal(["above ok", "above closed", "below closed"], _heard);
    }

    [Theory]
    [InlineData(Key.Return, ButtonType.Yes)]
    [InlineData(Key.Y, ButtonType.Yes)]
    [InlineData(Key.N, ButtonType.No)]
    [InlineData(Key.Escape, ButtonType.Close)]
    public void AQuestionTellsHowItWasAnswered(Key key, ButtonType answer)
    {
        var answers = new List<ButtonType>();
        PanelHelper.ShowQuestion("", "?", answers.Add);
        Pass(8);
        Press(key);
        Assert.Equal([answer], answers);
    }

    [Fact]
    public void NothingIsClickedTwiceOrThrough()
    {
        Ask("a");
        StageObject yes = Element<IPopupConfirmOption>("positive button");
        Tap(yes);
        Pass(8);
        Assert.Empty(_heard);
        Say("b");
        Pass(8);
        Tap(yes);
        Pass(8);
        Assert.Equal(["b ok"], _heard);
        Tap(yes, times: 3);
        Pass(8);
        Assert.Equal(["b ok", "a yes"], _heard);
    }

    [Fact]
    public void AnAnsweredQuestionIsNoOpenPopup()
    {
        Ask("a");
        Pass(8);
        Press(Key.Return);
        PanelHelper.ClosePopup<IPopupConfirmOption>();
        Pass(8);
        Assert.Equal(["a yes"], _heard);
    }

    [Fact]
    public void APopupThatIsOpenedWhileItGoesStays()
    {
        Say("a");
        Pass(8);
        PanelHelper.ClosePopup<IPopupConfirm>();
        Stage.Step(0.05f);
        Say("b");
        Pass(8);
        Assert.Empty(_heard);
        Assert.False(Stage.Pointers.Locked);
        Press(Key.Escape);
        Assert.Equal(["b closed"], _heard);
    }

    [Fact]
    public void AnAnswerIsNotLostWhenThePopupIsNeededAgain()
    {
        Say("a");
        Pass(8);
        Stage.Input.ReportKey(Key.Return, true);
        Stage.Step(0.05f);
        Say("b");
        Pass(8);
        Assert.Equal(["a ok"], _heard);
        Assert.Equal("b", Element<IPopupConfirm>("title").Get<Label>()!.Text);
    }

    [Fact]
    public void APopupThatDoesNotExistCallsBackAtOnce()
    {
        PanelHelper.OpenPopup<IFormattable>(Hear("next"));
        PanelHelper.ClosePopup<IFormattable>(Hear("next"));
        Assert.Equal(["next", "next"], _heard);
    }

    [Fact]
    public void APopupThatIsClosedAlreadyCallsBackAtOnce()
    {
        Say("a");
        Pass(8);
        PanelHelper.ClosePopup<IPopupConfirm>();
        Pass(8);
        PanelHelper.ClosePopup<IPopupConfirm>(Hear("next"));
        Assert.Equal(["a closed", "next"], _heard);
    }

    /// <summary>Those that have no popup yet count as closed at once: no chain may stop at them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryFeatureGoesOnWhenItsPopupHasGone(bool isMenu)
    {
        IReadOnlyList<Action<Callback>> stops = isMenu ? PopupTour.Menu : PopupTour.Level;
        for (int i = 0; i < stops.Count; i++)
        {
            int calls = 0;
            stops[i](() => calls++);
            for (int tries = 0; tries < 4 && calls == 0; tries++)
            {
                Pass(16);
                foreach (Type type in PoolFactory.Types)
                    PoolManager.Instance.GetInstance(type, spawn: false)?.ClosePopup(playAnimation: true);
                Pass(8);
            }
            Assert.True(calls == 1, $"stop {i} called {calls} times");
        }
    }

    /// <summary>Leaving a side game by the close button means to stay; closing the other question means nothing.</summary>
    [Fact]
    public void AClosedQuestionOfASideGameStays()
    {
        PanelHelper.ShowMiniGameRestart(Hear("restart"), Hear("stay"));
        Pass(8);
        Press(Key.Escape);
        Assert.Empty(_heard);
        PanelHelper.ShowMiniGameQuit(Hear("quit"), Hear("stay"));
        Pass(8);
        Press(Key.Escape);
        Assert.Equal(["stay"], _heard);
    }

    [Fact]
    public void AQuestionThatIsAskedAgainTakesTheNewAnswers()
    {
        Ask("first");
        Pass(8);
        Ask("second");
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["second yes"], _heard);
        Assert.False(PoolManager.Instance.IsAnyOpen);
    }

    [Fact]
    public void ItemsOfNoSeasonAreTakenOutOfRewards()
    {
        List<ItemData> rewards = [new(ItemType.EventItem, 2), new(ItemType.Coin, 5), new(ItemType.EventItem, 1)];
        PanelHelper.ShowReward(rewards, Hear("gone"));
        Assert.Equal(ItemType.Coin, Assert.Single(rewards).ItemType);
        Assert.Equal(("+7", "1200", "$4.99"), (PanelHelper.FormatNumberReward(7), PanelHelper.FormatNumberCoin(1200), PanelHelper.ToPrice(4.99f)));
    }

    [Fact]
    public void WaitingLocksEverythingUntilItEnds()
    {
        PanelHelper.StopWaiting();
        PanelHelper.StartWaiting();
        Pass(8);
        Press(Key.Escape);
        Assert.True(Stage.Pointers.Locked);
        PanelHelper.StopWaiting();
        Pass(8);
        Assert.False(Stage.Pointers.Locked);
    }

    [Fact]
    public void WhoIsWithTheStoreHasNotLeftTheGame()
    {
        var store = new SlowStore();
        Stage.Services.Store = store;
        Manager.onApplicationPause += Hear("paused");
        Manager.onApplicationResume += Hear("back");
        ProcessIAPSystem.BuyItem(default, (_, isBought) => _heard.Add($"bought: {isBought}"));
        Stage.Pause(true);
        store.Answer("receipt");
        Stage.Pause(false);
        Assert.Equal(["bought: True"], _heard);
        Stage.Pause(true);
        Assert.Equal("paused", _heard[^1]);
    }

    [Fact]
    public void TheFirstNameHasToBeConfirmed()
    {
        PanelHelper.ShowInputUserName(Hear("named"), 0, Hear("closed"));
        Pass(8);
        Assert.False(PanelHelper.GetPopup<IInputName>()!.CheckClosePopup());
        Stage.Input.ReportText("  ");
        Press(Key.Return);
        Assert.Empty(_heard);
        Stage.Input.ReportText("T[o]\"m, ");
        Press(Key.Return);
        Assert.Equal(["named"], _heard);
        Assert.Equal("Tom", GamePrefs.UserName);

        PanelHelper.ShowInputUserName(Hear("named"), 0, Hear("closed"));
        Pass(8);
        Press(Key.Return);
        Press(Key.Escape);
        Assert.Equal(["named", "closed"], _heard);
    }

    [Fact]
    public void WhoCantPayKeepsTheCoins()
    {
        GamePrefs.AddCoins(BuyItemData.Clown.Price - 1 - GamePrefs.Coins);
        int owned = GamePrefs.Clowns;
        PanelHelper.ShowPopupBuyItemByCoin(BuyItemData.Clown, item => _heard.Add(item.ToCSV()), Hear("closed"));
        Pass(8);
        Press(Key.Return);
        Assert.Empty(_heard);
        GamePrefs.AddCoins(1);
        Press(Key.Return);
        Assert.Empty(_heard);
        ClaimReward();
        Assert.Equal(["Clown|3"], _heard);
        Assert.Equal((0, owned + 3), (GamePrefs.Coins, GamePrefs.Clowns));
    }

    [Fact]
    public void LivesAreRefilledOnceAndCountedWhenTheyAreClaimed()
    {
        GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive, true);
        GamePrefs.AddFreeLives(2 - GamePrefs.Lives);
        GamePrefs.AddCoins(Configs.PRICE_REFILL_LIVES + 1 - GamePrefs.Coins);
        var counted = 0;
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, change) => counted += type == ItemType.Live ? change : 0);
        PanelHelper.ShowPopupBuyLiveMainMenu(item => _heard.Add(item.ToCSV()), Hear("closed"));
        Pass(8);
        Press(Key.Return);
        Assert.Equal((1, GamePrefs.MaxLives, 0), (GamePrefs.Coins, GamePrefs.Lives, counted));
        ClaimReward();
        Assert.Equal(["Live|3"], _heard);
        Assert.Equal(3, counted);
        // There is nothing left to refill.
        PanelHelper.ShowPopupBuyLiveMainMenu(null, null);
        Pass(8);
        Press(Key.Return);
        Assert.Equal(1, GamePrefs.Coins);
    }

    [Theory]
    [InlineData("Joker|3", "Joker 3")]
    [InlineData("Jackpot|2", "Joker 2 Clown 2 PoliceCar 2")]
    [InlineData("Live|-30", "UnlimitedLive -30")]
    public void WhatIsGivenIsCountedOnceAndNotBeforeItArrives(string item, string counted)
    {
        Messenger.AddListener<int>(EventID.JokersChanged, _ => _heard.Add("too soon"));
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, change) => _heard.Add($"{type} {change}"));
        int before = GamePrefs.Jokers;
        PanelHelper.ShowReward(new ItemData(item));
        Assert.Equal(item.StartsWith('J'), GamePrefs.Jokers > before);
        ClaimReward();
        Assert.Equal(counted, string.Join(' ', _heard));
    }

    [Fact]
    public void RewardsFollowEachOther()
    {
        PanelHelper.ShowReward(ItemType.Coin, 1, () => PanelHelper.ShowReward(ItemType.Coin, 2, Hear("second")));
        PanelHelper.ShowReward(ItemType.Coin, 4, Hear("third"));
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, change) => _heard.Add(change.ToText()));
        for (int i = 0; i < 3; i++)
            ClaimReward();
        Assert.Equal(["1", "2", "second", "4", "third"], _heard);
        Assert.False(PoolManager.Instance.IsAnyOpen);
    }

    [Fact]
    public void RewardsThatCantBeShownAreGivenAllTheSame()
    {
        PanelHelper.ShowReward(ItemType.RemoveAds, 1, Hear("next"));
        Assert.True(GamePrefs.AdsRemoved);
        Assert.Equal(["next"], _heard);
    }

    [Fact]
    public void ABannerLeavesByItselfOrAtATap()
    {
        PanelHelper.ShowLevelComplete(TargetType.CollectBox, Hear("gone"));
        Pass(16);
        Assert.Empty(_heard);
        Pass(8);
        Assert.Equal(["gone"], _heard);
        PanelHelper.ShowLevelComplete(TargetType.CollectBox, Hear("gone"));
        Pass(8);
        var banner = (ITapListener)PanelHelper.GetInstance<ILevelComplete>()!;
        Assert.True(banner.OnTapped() && banner.OnTapped());
        Pass(3);
        Assert.Equal(["gone", "gone"], _heard);
    }

    [Fact]
    public void APopupIsDressedForItsLevelEachTime()
    {
        foreach (bool isHard in new[] { true, false, true })
        {
            PanelHelper.ShowRetry(12, isHard, UIFactory.GetTarget(TargetType.CollectBox), null, null);
            Pass(8);
            Assert.Equal(isHard ? "ui/popup-board-hard" : "ui/popup-board", Element<IRetry>("board").Get<Image>()!.Sprite!.Name);
            Assert.Equal(!isHard, Element<IRetry>("title").Get<Label>()!.Outline != null);
            PanelHelper.ClosePopup<IRetry>();
            Pass(8);
        }
    }

    [Fact]
    public void EveryPopupComesAndGoesTwice()
    {
        foreach (Type type in PoolFactory.Types.Concat(PoolFactory.Types))
        {
            var popup = PoolManager.Instance.GetInstance(type)!;
            popup.OpenPopup(Hear(type.Name));
            Pass(8);
            popup.ClosePopup(playAnimation: true);
            Pass(8);
        }
        Assert.False(PoolManager.Instance.IsAnyOpen);
        Assert.Equal(PoolFactory.Types.Concat(PoolFactory.Types).Select(type => type.Name), _heard);
    }

    [Fact]
    public void AClickBesideAPopupClosesItButNoneOnIt()
    {
        Say("a");
        Pass(8);
        Tap(Element<IPopupConfirm>("message ground"));
        Pass(8);
        Assert.Empty(_heard);
        Stage.Input.ReportTouch(0, new Vector2(20, 20), TouchPhase.Began);
        Stage.Input.ReportTouch(0, new Vector2(20, 20), TouchPhase.Ended);
        Pass(8);
        Assert.Equal(["a closed"], _heard);
    }
}
