/*
 * Tests the parts that popups and screens are put together from, such as slides, growing parts,
 * labels, rows of items and layout tables. Most tests build objects under the canvas from the
 * constructor, start a motion, let time go by with Pass and compare positions, active flags and
 * the callbacks in _heard. xUnit makes a new instance for each test, so _heard starts empty. The
 * lengths given to Pass matter, because each check has to fall before or after a certain delay or
 * motion.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Tests.Game.UI;

/// <summary>What popups are made of.</summary>
public sealed class KitTests : GameTest
{
    private readonly Transform _canvas;
    private readonly List<string> _heard = [];

    public KitTests()
    {
        new StageObject("camera").Add<Camera>();
        _canvas = new StageObject("canvas").Add<Canvas>().Transform;
    }

    /// <summary>
    /// Press and release get a step each, so that the stage meets them in two separate frames.
    /// </summary>
    private static void Touch()
    {
        Stage.Input.ReportTouch(0, Vector2.Zero, TouchPhase.Began);
        Stage.Step(0.01f);
        Stage.Input.ReportTouch(0, Vector2.Zero, TouchPhase.Ended);
        Stage.Step(0.01f);
    }

    /// <summary>
    /// The closing begins while the opening still runs, so the opening's callback is dropped. The
    /// part is hidden as soon as it is added, and again when it is back at -500.
    /// </summary>
    [Fact]
    public void OnlyTheNewestSlideTellsItsEnd()
    {
        UIRect part = new StageObject("part", _canvas).Rect;
        var slide = new StageObject("slide", _canvas).Add<TranslateAnimation>();
        slide.Add(new TranslateData(part, new Vector2(0, -500), new Vector2(0, 100)));
        Assert.False(part.Transform.Object.ActiveSelf);
        slide.OnOpen(() => _heard.Add("in"));
        Pass(1);
        slide.OnClose(() => _heard.Add("out"));
        Pass(4);
        Assert.Equal(["out"], _heard);
        Assert.Equal((-500, false), (part.AnchoredPosition.Y, part.Transform.Object.ActiveSelf));
    }

    /// <summary>
    /// With a delay the closing waits, so the part still arrives at 100 and tells "in". The OnClose
    /// after ForceClose replaces the waiting one, so "gone" is heard and "out" is not.
    /// </summary>
    [Fact]
    public void APartThatWaitsToGoStillComesIn()
    {
        UIRect part = new StageObject("part", _canvas).Rect;
        var slide = new StageObject("slide", _canvas).Add<TranslateAnimation>(added => added.Delay = 1);
        slide.Add(new TranslateData(part, new Vector2(0, -500), new Vector2(0, 100)));
        slide.OnOpen(() => _heard.Add("in"));
        slide.OnClose(() => _heard.Add("out"));
        Pass(7);
        Assert.Equal((100, "in"), (part.AnchoredPosition.Y, string.Join(' ', _heard)));
        slide.ForceClose(2);
        slide.OnClose(() => _heard.Add("gone"));
        Pass(2);
        Assert.Equal(["in", "gone"], _heard);
    }

    /// <summary>
    /// The marks stand for the three parts. In sequence the first is grown after Pass(5) and the
    /// third after 8 more, while the hidden second stays at 0. Together, all three are grown at the
    /// first check.
    /// </summary>
    [Theory]
    [InlineData(true, "1 0 0", "1 0 1")]
    [InlineData(false, "1 1 1", "1 1 1")]
    public void PartsGrowOneAfterAnotherOrTogether(bool isSequence, string first, string last)
    {
        StageObject screen = new("screen", _canvas);
        var parts = new List<StageObject>();
        var animation = screen.Add<ScaleAnimation>(added => (added.IsSequence, added.Delay) = (isSequence, 0.25f));
        for (int i = 0; i < 3; i++)
        {
            parts.Add(new StageObject("part", screen.Transform));
            animation.Add(new ScaleData(parts[i].Transform));
        }
        // A hidden part is left out, and nobody waits for it.
        parts[1].SetActive(!isSequence);
        string Sizes() => string.Join(' ', parts.Select(part => part.Transform.LocalScale.X >= 1 ? 1 : 0));
        Pass(5);
        Assert.Equal(first, Sizes());
        Pass(8);
        Assert.Equal(last, Sizes());
        // Switching the screen off puts the parts back below full size, even those that had
        // finished.
        screen.SetActive(false);
        Assert.Equal("0 0 0", Sizes());
    }

    /// <summary>Nothing of a screen wakes before all of it stands.</summary>
    [Fact]
    public void AScreenCanBeFilledWhileItIsStillBeingBuilt()
    {
        // Both are set inside the template, so Create has to have run it before the check below.
        Label number = null!;
        Toggle toggle = null!;
        new Template("screen", root =>
        {
            number = new StageObject("number", root.Transform).Add<Label>();
            number.Object.Add<RollingNumber>().Show(7);
            new StageObject("name", root.Transform).Add<Label>().Object.Add<UserNameStyle>().SetText("Tom", UserNameType.Silver);
            StageObject track = new("switch", root.Transform);
            track.Add<Image>();
            track.Add<SlidingSwitch>();
            track.Add<ToggleBehaviour>().Show(true);
            toggle = track.GetOrAdd<Toggle>();
        }).Create(_canvas);
        Assert.Equal(("7", true), (number.Text, toggle.IsOn));
    }

    /// <summary>
    /// All 10 characters must count as letters. If the marks were read, the 3 of the name would
    /// remain.
    /// </summary>
    [Fact]
    public void ANameIsNeverReadForMarks()
    {
        Label label = new StageObject("name", _canvas).Add<Label>();
        var style = label.Object.Add<UserNameStyle>();
        style.SetText("<b>Tom</b>", UserNameType.Golden);
        Assert.Equal("<b>Tom</b>".Length, label.Block.LetterCount);
        TextLook golden = label.Look;
        style.SetText("Tom", UserNameType.Default);
        Assert.NotEqual(golden, label.Look);
    }

    /// <summary>
    /// A touch right after OnScaleUp leaves the tip standing and a later one hides its target. The
    /// third finds nothing to hide, so OnHideComplete runs once.
    /// </summary>
    [Fact]
    public void ATipBurstsAtTheNextTouch()
    {
        var bubble = new StageObject("bubble", _canvas);
        var tip = new StageObject("tip", _canvas).Add<PunchScaleAnimation>();
        tip.Target = bubble;
        tip.OnHideComplete = () => _heard.Add("gone");
        tip.OnScaleUp();
        Touch();
        Assert.True(tip.Showing);
        Pass(8);
        Touch();
        Pass(2);
        Assert.False(bubble.ActiveSelf);
        Touch();
        Pass(2);
        Assert.Equal(["gone"], _heard);
    }

    /// <summary>
    /// Each row is centred by its own number of things. Five with 2 per row make rows of 2, 2 and
    /// 1, so x is -50 and 50 twice, then 0, and y falls by 80 per row.
    /// </summary>
    [Theory]
    [InlineData(5, 2, "-50,0 50,0 -50,-80 50,-80 0,-160")]
    [InlineData(3, 9, "-100,0 0,0 100,0")]
    public void ThingsStandInCentredRows(int count, int perRow, string places)
    {
        LayoutView view = Layout.Read("test", "element\tin\tpicture\tx\ty\twidth\theight\nitem\t\t\t200\t960\t90\t70").Build(_canvas);
        ItemsCreator items = view.Items("item", new Vector2(100, 80), perRow);
        items.InitItems(count, static (_, _) => { });
        Assert.Equal(places, string.Join(' ', items.Items.Select(item => item.Root.Rect.AnchoredPosition).Select(place => $"{place.X},{place.Y}")));
        // A smaller number leaves one thing in view, and going back to the full number must not
        // make the list longer than count.
        items.InitItems(1, static (_, _) => { });
        Assert.Equal(1, items.Items.Count(item => item.Root.ActiveSelf));
        items.InitItems(count, static (_, _) => { });
        Assert.Equal(count, items.Items.Count);
    }

    /// <summary>
    /// A label that the table lacks can still be written to and leaves the view usable. A missing
    /// button with an action clears IsUsable.
    /// </summary>
    [Fact]
    public void AnElementThatATableLacksCostsNoMoreThanItself()
    {
        Stage.Log.Strict = false;
        LayoutView view = Layout.Read("test", "element\tpicture\tx\ty\twidth\theight\nplay button\tui/button\t200\t960\t90\t70").Build(_canvas);
        view.Button("play button");
        view.Label("price").Text = "5";
        view.SetText("play button", 7);
        Assert.True(view.IsUsable);
        view.Button("buy button", () => _heard.Add("bought"));
        Assert.False(view.IsUsable);
    }

    [Fact]
    public void ATableSaysWhereItIsWrong()
    {
        var error = Assert.Throws<FormatException>(() => Layout.Read("test", "element\tx\ty\nboard\t5\tfive"));
        Assert.Contains("layouts/test.tsv:2", error.Message);
    }

    /// <summary>
    /// ShowNotification moves the sign out of view at once, so its start can be read without a
    /// step. It rests where it stood before the call and leaves to where it came from.
    /// </summary>
    [Fact]
    public void ASignComesFromAboveAndGoesThere()
    {
        StageObject sign = new("sign", _canvas);
        sign.Rect.AnchoredPosition = new Vector2(30, 400);
        UIHelper.ShowNotification(sign, new EnterPlayExitTime(0.25f, 0.5f, 0.25f), () => _heard.Add("gone"));
        float start = sign.Rect.AnchoredPosition.Y;
        Assert.True(start > 960);
        Pass(4);
        Assert.Equal(new Vector2(30, 400), sign.Rect.AnchoredPosition);
        Pass(6);
        Assert.Equal((start, "gone"), (sign.Rect.AnchoredPosition.Y, _heard.Single()));
    }

    /// <summary>
    /// The second round shows that the delay of 0.5 begins anew when the object is switched on
    /// again.
    /// </summary>
    [Fact]
    public void WhatIsOnlyHiddenComesAgainForAsLong()
    {
        var subject = new StageObject("subject", _canvas);
        subject.Add<AutoDestroy>(added => (added.Delay, added.IsDestroy) = (0.5f, false));
        for (int i = 0; i < 2; i++)
        {
            Pass(3);
            Assert.True(subject.ActiveSelf);
            Pass(2);
            Assert.False(subject.ActiveSelf);
            subject.SetActive(true);
        }
    }

    /// <summary>
    /// The first check falls into the delay of 0.5, the second after the motion of 0.25 that
    /// follows it. Switching the object off and on puts it back to -800.
    /// </summary>
    [Fact]
    public void WhatSlidesInByItselfBeginsOutsideEachTime()
    {
        var subject = new StageObject("subject", _canvas);
        subject.Add<TranslateMotionObject>(motion => (motion.Start, motion.End, motion.Duration) = (new Vector2(-800, 0), Vector2.Zero, 0.25f));
        subject.Add<AutoTranslate>(slide => slide.Delay = 0.5f);
        for (int i = 0; i < 2; i++)
        {
            Pass(3);
            Assert.Equal(-800, subject.Rect.AnchoredPosition.X);
            Pass(5);
            Assert.Equal(0, subject.Rect.AnchoredPosition.X);
            subject.SetActive(false);
            subject.SetActive(true);
        }
    }
}
