/*
 * Tests how popups open, close, stack and answer. Ask, Say and AlertPopup.Show bring up questions
 * whose callbacks write to a list. The tests then let time go by with Pass, press keys or touch
 * buttons, and compare that list, so both the order and the number of answers count. Ask and Say
 * use two different popups and can lie one above the other, while two calls of the same helper
 * need the same popup. Many checks depend on whether a popup is still coming, fully there or
 * already leaving, so the lengths given to Pass can't be changed freely.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class PopupTests : PopupTest
{
    /// <summary>
    /// Touches the place of the target instead of calling its button, so that locks and whatever
    /// lies above it have their effect. Press and release get a step each.
    /// </summary>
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

    /// <summary>
    /// The popup has to be one that the pool can give, because a missing one isn't checked for
    /// here.
    /// </summary>
    private static StageObject Element<T>(string name) where T : class => PoolManager.Instance.GetInstance(typeof(T))!.View[name];

    /// <summary>
    /// Each way to end the question gets its own word, so the list tells a "no" from a popup that
    /// was merely closed.
    /// </summary>
    private void Ask(string name) =>
        PanelHelper.ShowPopupConfirmOption(name, "", Hear(name + " no"), Hear(name + " yes"), "no", "yes", Hear(name + " closed"));

    private void Say(string name) => PanelHelper.ShowPopupConfirm(name, "", "ok", Hear(name + " ok"), Hear(name + " closed"));

    /// <summary>The map behind that of a challenge has let its pictures go: it came back without land.</summary>
    [Fact]
    public void WhatWasHiddenForLongIsNotSeenBeforeItsPicturesAreThere()
    {
        PanelHelper.OpenPopup<IPopupChallenge>();
        Pass(16);
        using var window = new MemoryDisplay(405, 720) { Live = true };
        Stage.Step(0.125f, window);
        // Any picture that isn't there. It doesn't come, because nothing is drawn from now on.
        Assert.Contains(Stage.Pictures.Names, static name =>
        {
            // The search itself has an effect: it preloads name after name and stops at the first
            // picture that isn't ready.
            Stage.Pictures.Preload([name]);
            return !Stage.Pictures.ReadyNow;
        });
        PanelHelper.ClosePopup<IPopupChallenge>();
        Pass(6);
        // The missing picture keeps the shade fully dark even after the popup had time to go. The
        // wait has an end, though, and after 8 more the shade is gone.
        Assert.Equal(1, PoolManager.Instance.Shade.Darkness);
        // Nobody waits for a broken disk.
        Pass(8);
        Assert.Equal(0, PoolManager.Instance.Shade.Darkness);
    }

    /// <summary>Somebody presses "Buy" and Escape at once.</summary>
    [Fact]
    public void WhoeverClosesAPopupHearsOfItAlsoWhenItHidesItself()
    {
        Brenvik.BasePopup popup = PoolManager.Instance.GetInstance(typeof(IMembershipOffer))!;
        popup.OpenPopup(Hear("closed"));
        Pass(8);
        // Two parties wait for the same popup here: the one who opened it and the one who hides
        // it. The second call must not swallow the callback of the first, and "hidden" comes
        // before "closed".
        popup.ClosePopup(playAnimation: true);
        popup.PlayCloseAnimationCallback(Hear("hidden"));
        Pass(8);
        Assert.Equal(["hidden", "closed"], Heard);
    }

    [Fact]
    public void OpeningAndClosingTellInOrder()
    {
        // The listeners for one type and those for any type are mixed on purpose. On opening, the
        // one for the type comes first. On closing, it comes last, after the caller's own
        // callback.
        PopupHelper.OnAnyPopupOpen += type => Heard.Add("any opens");
        PopupHelper.OnAnyPopupClose += type => Heard.Add("any gone");
        PopupHelper.AddOpenPopupListner(typeof(IPopupConfirm), type => Heard.Add("opens"));
        PopupHelper.AddClosePopupListner(typeof(IPopupConfirm), type => Heard.Add("gone"));
        Say("a");
        // Pointers are locked from the call until the popup has come in, so that nothing is
        // clicked on the way.
        Assert.True(Stage.Pointers.Locked);
        Pass(8);
        Assert.False(Stage.Pointers.Locked);
        PanelHelper.ClosePopup<IPopupConfirm>();
        Pass(8);
        Assert.Equal(["opens", "any opens", "any gone", "a closed", "gone"], Heard);
        Assert.False(PoolManager.Instance.GetInstance(typeof(IPopupConfirm))!.Object.ActiveSelf);
    }

    /// <summary>
    /// Say runs inside the scene's builder, before the scene is complete. The popup must survive
    /// this and answer to the key afterwards.
    /// </summary>
    [Fact]
    public void APopupOpensWhileItsSceneIsBeingBuilt()
    {
        Stage.Scenes.Register("busy", () =>
        {
            new StageObject("camera").Add<Camera>();
            Say("early");
        });
        Stage.Scenes.Load("busy");
        Pass(9);
        Press(Key.Return);
        Assert.Equal(["early ok"], Heard);
    }

    /// <param name="opens">Whether it fails only when it is in view already.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APopupThatFailsGoesAndWhoeverWaitsForItGoesOn(bool opens)
    {
        // The failure is meant to happen, so the log must not be strict about it.
        Stage.Log.Strict = false;
        PanelHelper.Show<IPopupConfirm>(
            popup =>
            {
                if (opens)
                    popup.OpenPopup(Hear("closed"));
                throw new FormatException("its table is damaged");
            },
            Hear("goes on"));
        Pass(1);
        // The callback given to OpenPopup isn't heard, even if the popup was open before it
        // failed. The one given to Show is, once, and neither an open popup nor a lock remains.
        Assert.Equal(["goes on"], Heard);
        Assert.Equal((false, false), (PoolManager.Instance.IsAnyOpen, Stage.Pointers.Locked));
    }

    [Fact]
    public void ARoutineThatFailsInAPopupClosesIt()
    {
        Stage.Log.Strict = false;
        Say("a");
        Pass(1);
        Brenvik.BasePopup popup = PoolManager.Instance.GetInstance(typeof(IPopupConfirm))!;
        // The popup holds a lock of its own when it fails. Closing it has to release that lock
        // too, or the game would stay locked.
        Stage.Pointers.Lock(popup);
        popup.StartRoutine(Fail());
        Pass(8);
        Assert.Equal(["a closed"], Heard);
        Assert.False(Stage.Pointers.Locked);

        static IEnumerator<Wait?> Fail()
        {
            // Waits one step, so that the failure comes while the routine is run later and not out
            // of StartRoutine.
            yield return null;
            throw new FormatException("its table is damaged");
        }
    }

    /// <summary>
    /// Return answers the upper popup and leaves the lower one alone. Of the three Escapes the
    /// first closes the upper, the second the lower, and the third finds nothing.
    /// </summary>
    [Fact]
    public void KeysReachOnlyThePopupOnTop()
    {
        Ask("below");
        Pass(8);
        Say("above");
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["above ok"], Heard);
        Say("above");
        Pass(8);
        Press(Key.Escape);
        Press(Key.Escape);
        Press(Key.Escape);
        Assert.Equal(["above ok", "above closed", "below closed"], Heard);
    }

    /// <summary>Also those who may not be closed, and those who speak when they hear their answer.</summary>
    [Fact]
    public void EverybodyGetsTheirAnswerInTheirOrder()
    {
        PanelHelper.ShowPopupConfirm("a", "", "ok", () => Say("d"), Hear("a closed"));
        Say("b");
        PanelHelper.ShowPopupConfirm("c", "", "ok", Hear("c ok"), Hear("c closed"))!.DisableButtonClose();
        // Return answers a, which asks for d behind b and c. The first Escape closes b. The second
        // does nothing, because c has no way to be closed. The two Returns then answer c and d.
        foreach (Key key in (Key[])[Key.Return, Key.Escape, Key.Escape, Key.Return, Key.Return])
        {
            Pass(8);
            Press(key);
        }
        Assert.Equal(["b closed", "c ok", "d ok"], Heard);
        Assert.False(PoolManager.Instance.IsAnyOpen);
    }

    /// <summary>
    /// The close button is hidden, yet Escape still answers with Close. Return and Y mean yes, N
    /// means no.
    /// </summary>
    [Theory]
    [InlineData(Key.Return, ButtonType.Yes)]
    [InlineData(Key.Y, ButtonType.Yes)]
    [InlineData(Key.N, ButtonType.No)]
    [InlineData(Key.Escape, ButtonType.Close)]
    public void AQuestionTellsHowItWasAnswered(Key key, ButtonType answer)
    {
        var answers = new List<ButtonType>();
        AlertPopup.Show<ConfirmPopup>("", "?", answers.Add);
        Pass(8);
        Assert.False(Element<ConfirmPopup>("close button").ActiveSelf);
        Press(key);
        Assert.Equal([answer], answers);
    }

    [Fact]
    public void AnAlertBeginsAnewEachTime()
    {
        var answers = new List<ButtonType>();
        // What is set on this question, its swapped buttons, colours and texts, must be gone when
        // the same popup is used for the next one.
        AlertPopup.Show<ConfirmPopup>("a", "?", answers.Add, closeEnabled: false).SwapButtons().SwapButtonsColor().SetButtonsText("give up", "go on");
        Pass(8);
        Assert.Equal("ui/button-large-red", Element<ConfirmPopup>("positive button").Get<Image>()!.Sprite!.Name);
        // Escape does nothing here, because closeEnabled is false.
        Press(Key.Escape);
        Assert.Empty(answers);
        // Whoever asks in between doesn't leave the first one without an answer.
        AlertPopup.Show<ConfirmPopup>("b", "?", answers.Add);
        // The question b took the place of a, which was told Close at that moment. The key
        // therefore answers b.
        Press(Key.N);
        Assert.Equal([ButtonType.Close, ButtonType.No], answers);
        // The positive button is green again, so the colours of the first question haven't stayed.
        // With cancelEnabled a click on the shade counts as Close.
        AlertPopup.Show<ConfirmPopup>("c", "?", answers.Add, cancelEnabled: true);
        Assert.Equal("ui/button-large-green", Element<ConfirmPopup>("positive button").Get<Image>()!.Sprite!.Name);
        Pass(8);
        Element<ConfirmPopup>("shade").Get<CommonButton>()!.OnClickButton();
        Pass(8);
        Assert.Equal([ButtonType.Close, ButtonType.No, ButtonType.Close], answers);
    }

    /// <summary>Clicks end what flies. The next one meets the popup that has come up meanwhile, and wasn't meant for it.</summary>
    [Fact]
    public void WhoClicksInAHurryClosesNothingUnseen()
    {
        PanelHelper.ShowPopupConfirm("a", "", "ok", Hear("ok"), Hear("closed"));
        // This press begins while the popup is still coming up and is released before anybody can
        // have read it.
        Touch(default, TouchPhase.Began);
        Pass(1);
        Touch(default, TouchPhase.Ended);
        Pass(5);
        CommonButton shade = Element<IPopupConfirm>("shade").Get<CommonButton>()!;
        // Each click comes Pass(3) after the last one and is ignored. After the ninth there is a
        // pause of 3 and 2 more, and the click that follows it counts.
        for (int i = 0; i < 9; i++)
        {
            shade.OnClickButton();
            Pass(3);
        }
        Assert.Empty(Heard);
        Pass(2);
        shade.OnClickButton();
        Pass(5);
        Assert.Equal(["closed"], Heard);
    }

    /// <summary>The button that costs coins comes up where somebody clicks on, or as the answer to Enter.</summary>
    [Theory]
    [InlineData(typeof(IBuyItemByCoin), "buy button")]
    [InlineData(typeof(ILuckyWheel), "spin button")]
    public void WhoIsInAHurryPaysForNothingUnseen(Type type, string button)
    {
        // Adding the difference makes it exactly 100 coins, whatever was there before.
        GamePrefs.AddCoins(100 - GamePrefs.Coins);
        Brenvik.BasePopup popup = PoolManager.Instance.GetInstance(type)!;
        // The shop has to be told what it sells, so it is opened by OnShow and not by OpenPopup.
        if (popup is IBuyItemByCoin shop)
            shop.OnShow(BuyItemData.Clown, null, null);
        else
            popup.OpenPopup();
        // Neither the key during the opening nor the click after Pass(5) may cost anything. The
        // same click pays once the popup has been left alone for Pass(8).
        Stage.Input.ReportKey(Key.Return, down: true);
        Pass(5);
        popup.View[button].Get<CommonButton>()!.OnClickButton();
        Pass(8);
        Assert.Equal(100, GamePrefs.Coins);
        popup.View[button].Get<CommonButton>()!.OnClickButton();
        Pass(8);
        Assert.True(GamePrefs.Coins < 100);
    }

    /// <summary>Somebody clicks to see a prize fly faster, and buys another turn: on purpose, if the mouse has gone to the button for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoGoesToAButtonAfterAClickInVainHasSeenIt(bool isElsewhere)
    {
        GamePrefs.AddCoins(100 - GamePrefs.Coins);
        PoolManager.Instance.GetInstance(typeof(ILuckyWheel))!.OpenPopup();
        Pass(8);
        StageObject button = Element<ILuckyWheel>("spin button");
        // The lock makes the first tap a click in vain. It is released before the second tap, so
        // what decides that one is where the first went.
        Stage.Pointers.Lock(this);
        Tap(isElsewhere ? Element<ILuckyWheel>("title") : button);
        Stage.Pointers.Release(this);
        Pass(6);
        Tap(button);
        Pass(2);
        // If the first tap was on the title, the second pays. If it was on the spin button itself,
        // the second counts as hurried clicking and the coins stay at 100.
        Assert.Equal(isElsewhere, GamePrefs.Coins < 100);
    }

    /// <summary>
    /// The second question makes the first answer Close, and that callback asks again from within
    /// the call. Now the second is closed in its turn, so the repeated question is the one left for
    /// Y. No question may go without its answer in this nesting.
    /// </summary>
    [Fact]
    public void WhoeverAsksAgainWhenAskedOverStillGetsAnAnswer()
    {
        var answers = new List<string>();
        AlertPopup.Show<ConfirmPopup>("", "first?", answer =>
        {
            answers.Add($"first {answer}");
            AlertPopup.Show<ConfirmPopup>("", "first, once more?", again => answers.Add($"again {again}"));
        });
        AlertPopup.Show<ConfirmPopup>("", "second?", answer => answers.Add($"second {answer}"));
        Pass(8);
        Press(Key.Y);
        Assert.Equal(["first Close", "second Close", "again Yes"], answers);
    }

    /// <summary>Out of the answer itself, and while the first one is still on its way out.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OneQuestionCanFollowAnother(bool isAskedByAnswer)
    {
        var answers = new List<string>();
        AlertPopup.Show<ConfirmPopup>("", "first?", answer =>
        {
            answers.Add($"first {answer}");
            if (isAskedByAnswer)
                Ask();
        });
        Pass(8);
        // The answer is told at this click. If it asks the next question itself, that happens
        // before the popup has begun to leave.
        Element<ConfirmPopup>("positive button").Get<CommonButton>()!.OnClickButton();
        Pass(1);
        // Otherwise the second question comes one Pass later, while the first is still leaving. In
        // both cases the leaving must not take the new question with it.
        if (!isAskedByAnswer)
            Ask();
        Pass(16);
        Assert.Equal(["first Yes"], answers);
        Press(Key.N);
        Assert.Equal(["first Yes", "second No"], answers);

        void Ask() => AlertPopup.Show<ConfirmPopup>("", "second?", answer => answers.Add($"second {answer}"));
    }

    [Fact]
    public void NothingIsClickedTwiceOrThrough()
    {
        Ask("a");
        // The button is touched while the question is still coming up, and that touch must not
        // count.
        StageObject yes = Element<IPopupConfirmOption>("positive button");
        Tap(yes);
        Pass(8);
        Assert.Empty(Heard);
        Say("b");
        Pass(8);
        // The popup b now lies over a. A tap at the place of a's button reaches the ok button of b
        // and doesn't go through to a.
        Tap(yes);
        Pass(8);
        Assert.Equal(["b ok"], Heard);
        // Three quick taps give one answer, because the first already ends the question.
        Tap(yes, times: 3);
        Pass(8);
        Assert.Equal(["b ok", "a yes"], Heard);
    }

    /// <summary>
    /// The answer is given when ClosePopup is called, though the popup may still be in view. The
    /// list must not get an "a closed" after the "a yes".
    /// </summary>
    [Fact]
    public void AnAnsweredQuestionIsNoOpenPopup()
    {
        Ask("a");
        Pass(8);
        Press(Key.Return);
        PanelHelper.ClosePopup<IPopupConfirmOption>();
        Pass(8);
        Assert.Equal(["a yes"], Heard);
    }

    /// <summary>
    /// The popup is 0.05 into its way out when it is needed again. The first caller hears that it
    /// was closed, the end of the old closing must not hide b, and the pointers must not stay
    /// locked.
    /// </summary>
    [Fact]
    public void APopupThatIsOpenedWhileItGoesStays()
    {
        Say("a");
        Pass(8);
        PanelHelper.ClosePopup<IPopupConfirm>();
        Stage.Step(0.05f);
        Say("b");
        Pass(8);
        Assert.Equal(["a closed"], Heard);
        Assert.False(Stage.Pointers.Locked);
        Press(Key.Escape);
        Assert.Equal(["a closed", "b closed"], Heard);
    }

    /// <summary>
    /// The retry popup is opened by the callback of the failed level. For 180 steps of 1/60, which
    /// is 3 seconds, the shade may not differ from 0.6 by more than 0.01, so it can't fade out and
    /// in between the two.
    /// </summary>
    [Fact]
    public void OneShadeStaysFromALostLevelToTheQuestionWhatToDo()
    {
        PanelHelper.ShowLevelFailed(TargetType.CollectBox, () => PanelHelper.ShowRetry(8, isHard: false, UIFactory.GetTarget(TargetType.CollectBox), null, null));
        Pass(4);
        for (int frame = 0; frame < 180; frame++)
        {
            Stage.Step(1 / 60f);
            Assert.Equal(0.6f, PoolManager.Instance.Shade.Darkness, 0.01f);
        }
    }

    /// <summary>It goes on whatever comes next, also when that takes a moment, or when the things that were given still fly.</summary>
    [Theory]
    [InlineData("a message", "an offer")]
    [InlineData("an offer", "a message")]
    [InlineData("a message", "one gift")]
    [InlineData("one gift", "a message")]
    public void TheScreenDoesNotFlickerBetweenTwoPopups(string first, string second)
    {
        // Something bright has to lie behind the popups, or a shade that flickers couldn't be seen
        // in the picture.
        new StageObject("ground", new StageObject("canvas").Add<Canvas>().Transform).Add<Image>(static image => image.FillsWindow = true).Rect.Stretch();
        using var display = new MemoryDisplay(54, 96);
        // Stage.Post delays the second popup until after the callback of the first, which leaves a
        // gap where the shade could go.
        Open(first, () => Stage.Post(() => Open(second, null)));
        Pass(8);
        // The brightness with one popup open is the measure for all later frames. If the gift
        // comes second, counting starts at 150, so 90 frames are compared and not 240.
        float dark = Light();
        Assert.InRange(dark, 0.2f, 0.7f);
        if (first != "one gift")
            Stage.Input.ReportKey(Key.Escape, true);
        // A gift goes by itself.
        for (int frame = second == "one gift" ? 150 : 0; frame < 240; frame++)
            Assert.Equal(dark, Light(), 0.05f);

        // Reading the light also moves time on by 1/60, so each call is one frame. The pixel lies
        // at the left edge at half height.
        float Light()
        {
            Stage.Step(1 / 60f, display);
            return display.PixelAt(1, 48).G;
        }

        static void Open(string popup, Callback? onClose)
        {
            if (popup == "a message")
                PanelHelper.ShowPopupConfirm(TextID.Text_Congratulation, TextID.Text_thank_play_event, onClose, onClose);
            else if (popup == "an offer")
                PanelHelper.OpenPopup<IOneTimeOffer>(onClose);
            else
                PanelHelper.ShowBought([new ItemData(ItemType.Joker, 1)], Vector3.Zero, onClose);
        }
    }

    /// <summary>
    /// With KeepsLast the last popup isn't hidden after its answer. The upper one, b, still goes as
    /// usual, since a lies below it.
    /// </summary>
    [Fact]
    public void WhereNothingLiesBehindThePopupsTheLastOneStaysInViewAndAnswersOnce()
    {
        PoolManager.Instance.KeepsLast = true;
        Ask("a");
        Say("b");
        Pass(8);
        StageObject question = Element<IPopupConfirmOption>("positive button"), remark = Element<IPopupConfirm>("ok button");
        Press(Key.Return);
        Assert.False(remark.ActiveInTree);
        Press(Key.Return);
        // The question is still in view but has been answered, so neither a tap nor Escape may add
        // to the list.
        Tap(question);
        Press(Key.Escape);
        Assert.True(question.ActiveInTree);
        Assert.Equal(["b ok", "a yes"], Heard);
        Assert.False(Stage.Pointers.Locked);

        // The popup that stayed in view must be ready for a new question and answer that one, too.
        Ask("c");
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["b ok", "a yes", "c yes"], Heard);
    }

    /// <summary>What comes next may cost something, and has not been read yet.</summary>
    [Fact]
    public void AKeyThatIsHeldAnswersOnlyOnePopup()
    {
        Ask("a");
        Say("b");
        Pass(8);
        // The first report is a real press and the other 99 are repeats. The press answers b, and
        // the repeats reach a over more than 3 seconds without answering it.
        for (int i = 0; i < 100; i++)
        {
            Stage.Input.ReportKey(Key.Return, true, repeats: i > 0);
            Stage.Step(1 / 30f);
        }
        Assert.Equal(["b ok"], Heard);
    }

    /// <summary>
    /// The key has answered a, but the popup has had just 0.05 to leave when b needs it. The answer
    /// is told once, b gets none of it, and the title shows b.
    /// </summary>
    [Theory]
    [InlineData(Key.Return, "a ok")]
    [InlineData(Key.Escape, "a closed")]
    public void AnAnswerIsNotLostWhenThePopupIsNeededAgain(Key key, string answer)
    {
        Say("a");
        Pass(8);
        Stage.Input.ReportKey(key, true);
        Stage.Step(0.05f);
        Say("b");
        Pass(8);
        Assert.Equal([answer], Heard);
        Assert.Equal("b", Element<IPopupConfirm>("title").Get<Label>()!.Text);
    }

    /// <summary>
    /// IFormattable is an interface of .NET and no popup. Both calls have to call back without any
    /// time going by, or a chain of popups would stop there.
    /// </summary>
    [Fact]
    public void APopupThatDoesNotExistCallsBackAtOnce()
    {
        PanelHelper.OpenPopup<IFormattable>(Hear("next"));
        PanelHelper.ClosePopup<IFormattable>(Hear("next"));
        Assert.Equal(["next", "next"], Heard);
    }

    /// <summary>
    /// There is no Pass before the check, so the callback has to run within ClosePopup itself.
    /// </summary>
    [Fact]
    public void APopupThatIsClosedAlreadyCallsBackAtOnce()
    {
        Say("a");
        Pass(8);
        PanelHelper.ClosePopup<IPopupConfirm>();
        Pass(8);
        PanelHelper.ClosePopup<IPopupConfirm>(Hear("next"));
        Assert.Equal(["a closed", "next"], Heard);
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
            // A stop may need several rounds, for example if closing one popup brings up the next.
            // After four rounds without a callback it counts as stuck, and a second callback
            // within a round fails as well.
            for (int tries = 0; tries < 4 && calls == 0; tries++)
            {
                Pass(16);
                // With spawn set to false the search doesn't create popups that nobody has opened.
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
        // Escape on the restart question calls neither callback. On the quit question it calls
        // "stay".
        PanelHelper.ShowMiniGameRestart(Hear("restart"), Hear("stay"));
        Pass(8);
        Press(Key.Escape);
        Assert.Empty(Heard);
        PanelHelper.ShowMiniGameQuit(Hear("quit"), Hear("stay"));
        Pass(8);
        Press(Key.Escape);
        Assert.Equal(["stay"], Heard);
    }

    /// <summary>
    /// Unlike the texts from Say, a second question from Ask doesn't wait in line. It replaces the
    /// first, whose callbacks aren't called at all, and one key empties the screen.
    /// </summary>
    [Fact]
    public void AQuestionThatIsAskedAgainTakesTheNewAnswers()
    {
        Ask("first");
        Pass(8);
        Ask("second");
        Pass(8);
        Press(Key.Return);
        Assert.Equal(["second yes"], Heard);
        Assert.False(PoolManager.Instance.IsAnyOpen);
    }

    /// <summary>Where the last popup stays in view, one that had hardly begun to open doesn't.</summary>
    [Fact]
    public void AnAnswerAtTheEndOfALevelEndsTheWaiting()
    {
        // KeepsLast would let the last popup stay. The waiting has had a single Pass to open when
        // it is stopped, and it must be gone all the same.
        PoolManager.Instance.KeepsLast = true;
        PanelHelper.StartWaiting();
        Pass(1);
        PanelHelper.StopWaiting();
        Pass(16);
        Assert.False(Stage.Pointers.Locked);
        Assert.False(PanelHelper.GetPopup<IWaiting>()!.Object.ActiveInTree);
    }

    /// <summary>
    /// A stop without a start must not cancel the start that follows it. Escape can't end the
    /// waiting, so the lock holds until StopWaiting is called.
    /// </summary>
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
    public void TheFirstNameHasToBeConfirmed()
    {
        PanelHelper.ShowInputUserName(Hear("named"), 0, Hear("closed"));
        Pass(8);
        // As long as there is no name, the popup refuses to be closed, and two blanks don't count
        // as a name.
        Assert.False(PanelHelper.GetPopup<IInputName>()!.CheckClosePopup());
        Stage.Input.ReportText("  ");
        Press(Key.Return);
        Assert.Empty(Heard);
        // Brackets, the quotation mark, the comma and the blanks are dropped, which leaves "Tom".
        Stage.Input.ReportText("T[o]\"m, ");
        Press(Key.Return);
        Assert.Equal(["named"], Heard);
        Assert.Equal("Tom", GamePrefs.UserName);

        PanelHelper.ShowInputUserName(Hear("named"), 0, Hear("closed"));
        Pass(8);
        // Nothing was typed, so Return doesn't report a new name. As there is a name already, the
        // popup can be left.
        Press(Key.Return);
        Press(Key.Escape);
        Assert.Equal(["named", "closed"], Heard);
    }

    [Fact]
    public void APortraitThatWasChosenIsNotNewAnyMore()
    {
        GamePrefs.SetBoughtAvatar(UserAvatarType.Pumpkin);
        PanelHelper.OpenUserProfile(null);
        Pass(8);
        var labels = new List<Label>();
        PanelHelper.GetInstance<IProfile>()!.Object.CollectInChildren(labels);
        // Single also checks that exactly one label says "New". Its parent is the badge, and the
        // button to click is found further up from there.
        StageObject badge = labels.Single(static label => label.Text == TextManager.GetText(TextID.Text_New)).Transform.Parent!.Object;
        badge.GetInParents<CommonButton>()!.OnClickButton();
        Assert.Equal(((int)UserAvatarType.Pumpkin, false), (GamePrefs.AvatarID, badge.ActiveSelf));
    }

    /// <summary>
    /// Left alone, the banner is still there after Pass(12) and gone after 8 more. Two taps after
    /// Pass(8) are both accepted and make it leave within Pass(3), with one callback.
    /// </summary>
    [Fact]
    public void ABannerLeavesByItselfOrAtATap()
    {
        PanelHelper.ShowLevelComplete(TargetType.CollectBox, Hear("gone"));
        Pass(12);
        Assert.Empty(Heard);
        Pass(8);
        Assert.Equal(["gone"], Heard);
        PanelHelper.ShowLevelComplete(TargetType.CollectBox, Hear("gone"));
        Pass(8);
        var banner = (ITapListener)PanelHelper.GetInstance<ILevelComplete>()!;
        Assert.True(banner.OnTapped() && banner.OnTapped());
        Pass(3);
        Assert.Equal(["gone", "gone"], Heard);
    }

    [Fact]
    public void APopupIsDressedForItsLevelEachTime()
    {
        // The third round goes back to hard, so the test sees the change in both directions on the
        // same popup. The title has an outline when the level isn't hard.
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

    /// <summary>
    /// The list of types is run through twice, because a popup that is used again may still carry
    /// something from its first time. The callbacks must come once for each opening, in the same
    /// order.
    /// </summary>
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
        Assert.Equal(PoolFactory.Types.Concat(PoolFactory.Types).Select(type => type.Name), Heard);
    }

    [Fact]
    public void AClickBesideAPopupClosesItButNoneOnIt()
    {
        Say("a");
        Pass(8);
        Tap(Element<IPopupConfirm>("message ground"));
        Pass(8);
        Assert.Empty(Heard);
        // Press and release are reported without a step between them and must still count as one
        // click. The point lies near a corner, away from the board.
        Stage.Input.ReportTouch(0, new Vector2(20, 20), TouchPhase.Began);
        Stage.Input.ReportTouch(0, new Vector2(20, 20), TouchPhase.Ended);
        Pass(8);
        Assert.Equal(["a closed"], Heard);
    }
}
