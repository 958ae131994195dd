/*
 * Plays clicks, touches and mouse reports against buttons and toggles laid out under Root, then
 * checks who heard them. Clickable things append a name to a shared list, so one comparison shows
 * who was reached and in which order. The helpers inherited from InterfaceTest take places
 * measured from the middle of the window, while Stage.Input takes window places, where that middle
 * is (540, 960).
 */
namespace TootleTown.Tests.Engine;

public sealed class PointerTests : InterfaceTest
{
    [Fact]
    public void AClickReachesTheTopmostThingThatTakesIt()
    {
        var heard = new List<string>();
        AddButton("below", 0, 0, heard);
        Button above = AddButton("above", 50, 0, heard);
        // Added last and 900 wide, this lies over both buttons. The clicks get through only
        // because TakesPointer is off.
        Graphic decoration = Box("decoration", Root, 0, 0, 900, 900).Transform.Object.Get<Graphic>()!;
        decoration.TakesPointer = false;

        Click(40, 0);
        Click(-80, 0);
        // A press that ends away from its button is no click, so the list still holds two names.
        Touch(TouchPhase.Began, 40, 0);
        Touch(TouchPhase.Ended, 400, 400);
        Assert.Equal(["above", "below"], heard);

        above.Interactable = false;
        // A button that is not interactable still takes the click: it neither answers nor lets
        // "below" have it.
        Click(40, 0);
        Assert.Equal(2, heard.Count);

        var popup = new StageObject("popup", Root);
        // As the first child the popup would lie under everything else, so only its own sorting
        // order can bring it to the top.
        popup.Transform.MoveToFirst();
        popup.Add<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingOrder) = (true, 10));
        AddButton("popup", 0, 0, heard, popup.Transform);
        Click(40, 0);
        Assert.Equal("popup", heard[^1]);
        // The popup's button covers this place too, but with BlocksPointer off the click falls
        // through to "below".
        popup.Add<CanvasGroup>().BlocksPointer = false;
        Click(-80, 0);
        Assert.Equal("below", heard[^1]);
    }

    [Fact]
    public void TheLockCountsItsOwners()
    {
        var heard = new List<string>();
        AddButton("button", 0, 0, heard);
        var owner = new StageObject("owner");
        // Two owners hold the lock at once, so one release is not enough to open it. While it
        // holds, IsOver answers true and no click arrives.
        Stage.Pointers.Lock(owner);
        Stage.Pointers.Lock(this);
        Click(0, 0);
        Assert.True(Stage.Pointers.IsOver(0));
        Stage.Pointers.Release(this);
        Click(0, 0);
        Assert.Empty(heard);
        // Destroying an owner gives back its lock without a call to Release.
        owner.DestroyNow();
        Click(0, 0);
        Assert.Equal(["button"], heard);
        Touch(TouchPhase.Began, 400, 400);
        Assert.False(Stage.Pointers.IsOver(0));
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = new StageObject("group", Root).Add<ToggleGroup>();
        // The boxes are 100 wide and stand 120 apart, so x = 120 is the middle of toggles[1].
        Toggle[] toggles = [.. Enumerable.Range(0, 3).Select(i => Box($"{i}", Root, i * 120, 0, 100, 100).Transform.Object.Add<Toggle>())];
        foreach (Toggle toggle in toggles)
            toggle.Group = group;
        toggles[0].IsOn = true;
        Click(120, 0);
        // The second click on the chosen toggle must not switch it off, or the group would be left
        // with none.
        Click(120, 0);
        Assert.Equal([false, true, false], toggles.Select(toggle => toggle.IsOn));
        Assert.Same(toggles[1], group.Chosen);
    }

    [Fact]
    public void EveryListenerOfAnObjectHearsAndAFailureStopsNobody()
    {
        Stage.Log.Strict = false;
        var heard = new List<string>();
        Button first = AddButton("first", 0, 0, heard);
        // This handler runs after the one from AddButton and throws. The second Button on the same
        // object must be told all the same.
        first.Clicked += () => throw new InvalidOperationException("on purpose");
        first.Object.Add<Button>().Clicked += () => heard.Add("second");
        Click(0, 0);
        Assert.Equal(["first", "second"], heard);
    }

    [Fact]
    public void AButtonSwellsWhileThePointerPressesOnItAndComesBackToRest()
    {
        Button button = AddButton("button", 0, 0, []);
        Touch(TouchPhase.Began, 0, 0);
        Wait(0.2f);
        Assert.Equal((ControlState.Pressed, 1.1f), (button.State, button.Transform.LocalScale.X));
        Touch(TouchPhase.Moved, 300, 0);
        Wait(0.3f);
        Assert.Equal((ControlState.Normal, 1f), (button.State, button.Transform.LocalScale.X));
        // The finger never left the glass, so coming back presses the button again without a new
        // Began.
        Touch(TouchPhase.Moved, 0, 0);
        Wait(0.2f);
        Assert.Equal(ControlState.Pressed, button.State);
        // No time passes between this and the check: switching the object off must restore the
        // scale at once, not by the animation.
        button.Object.SetActive(false);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }

    [Fact]
    public void WhatWasShrunkAwayTakesNothingAndAShadeTakesTheWholeWindow()
    {
        Stage.Screen.Resize(1920, 1920);
        Stage.Step(0.016f);
        var heard = new List<string>();
        Button shade = AddButton("shade", 0, 0, heard);
        shade.Rect.Stretch();
        shade.Object.Get<Image>()!.FillsWindow = true;
        // Added after the shade, it would lie on top and take the click at the middle if its scale
        // were not zero.
        AddButton("gone", 0, 0, heard).Transform.LocalScale = Vector3.Zero;
        Click(0, 0);
        Click(-800, 0);
        Assert.Equal(["shade", "shade"], heard);
    }

    [Fact]
    public void OfTwoCanvasesWithOneOrderTheInnerOneLiesAbove()
    {
        var heard = new List<string>();
        // Both canvases have order 10 and the popup's is made later, yet the nested one wins the
        // first click. Once it stops overriding the order, it falls back to that of the canvas
        // around it and the popup wins.
        var inner = new StageObject("inner", Root).Add<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingOrder) = (true, 10));
        AddButton("inner", 0, 0, heard, inner.Transform);
        var popups = new StageObject("popups").Add<Canvas>(canvas => canvas.SortingOrder = 10);
        AddButton("popup", 0, 0, heard, popups.Transform);
        Click(0, 0);
        inner.OverrideSorting = false;
        Click(0, 0);
        Assert.Equal(["inner", "popup"], heard);
    }

    [Fact]
    public void AGroundSharesThePointerWithTheBoardBelow()
    {
        var heard = new List<string>();
        AddButton("ground", 0, 0, heard).Object.Get<Image>()!.SharesPointer = true;
        Touch(TouchPhase.Began, 0, 0);
        // With SharesPointer the image does not count as something under the pointer, with or
        // without a finger's id, although its button still gets the click.
        Assert.False(Stage.Pointers.IsOver(0) || Stage.Pointers.IsOver());
        Touch(TouchPhase.Ended, 0, 0);
        Assert.Single(heard);
    }

    [Fact]
    public void AMouseIsOverThingsAlwaysAFingerOnlyWhileItIsDown()
    {
        Button button = AddButton("button", 0, 0, []);
        var middle = new Vector2(540, 960);
        Stage.Input.ReportTouch(1, middle, TouchPhase.Began);
        Wait(0.1f);
        Stage.Input.ReportTouch(1, middle, TouchPhase.Ended);
        Wait(0.1f);
        Assert.Equal(ControlState.Normal, button.State);
        // No button is pressed here: a mouse hovers by its place alone, whereas the lifted finger
        // left the state Normal.
        Stage.Input.ReportPointer(middle);
        Wait(0.1f);
        Assert.Equal(ControlState.Hovered, button.State);
    }

    [Fact]
    public void WithoutMultiTouchASecondFingerCountsForNothing()
    {
        Stage.Input.MultiTouch = false;
        Touch(TouchPhase.Began, 0, 0);
        Stage.Input.ReportTouch(1, Vector2.Zero, TouchPhase.Began);
        Touch(TouchPhase.Stationary, 0, 0);
        // Finger 1 came down while finger 0 was held, so it is left out of the touches.
        Assert.Equal([0], Stage.Input.Touches.Select(touch => touch.Id));

        Stage.Input.ReportTouch(0, Vector2.Zero, TouchPhase.Ended);
        // Finger 2 lands before a frame has shown that finger 0 is gone. It must not be lost: the
        // frame opened by BeginFrame still reports it as Began.
        Stage.Input.ReportTouch(2, Vector2.Zero, TouchPhase.Began);
        Stage.Step(0.016f);
        Stage.Input.BeginFrame();
        Assert.Equal([new Touch(2, Vector2.Zero, TouchPhase.Began)], Stage.Input.Touches);
    }
}
