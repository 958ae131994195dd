/*
 * Plays the part of a user's fingers and keyboard to check clicks, scrolling, text entry, layouts
 * and toggles. Each test begins with a camera and an empty canvas, builds what it needs with Box
 * or AddButton, and reports input through Touch, Click and Drag. These step the stage after each
 * report, so that it is taken in by a frame of its own. What runs on after the finger is gone,
 * such as a fling, is given time by Wait. Tests collect the events they hear in a list, which
 * shows their order as well as their number.
 */
namespace TootleTown.Tests.Engine;

public sealed class InterfaceTests : StageTest
{
    private readonly Transform _canvas;

    /// <summary>
    /// The canvas can't be made in a field initializer: those run before the base constructor,
    /// which opens the stage.
    /// </summary>
    public InterfaceTests()
    {
        new StageObject("camera").Add<Camera>();
        _canvas = new StageObject("canvas").Add<Canvas>().Transform;
    }

    /// <summary>A picture in canvas units, seen from the middle of the view.</summary>
    private static UIRect Box(string name, Transform parent, float x, float y, float width, float height)
    {
        UIRect rect = new StageObject(name, parent).Add<Image>().Rect;
        rect.Size = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        return rect;
    }

    /// <summary>
    /// Box counts from the middle of the view, touches from a corner: adding (540, 960) lets tests
    /// use the same numbers for both.
    /// </summary>
    private static void Touch(TouchPhase phase, float x, float y)
    {
        Stage.Input.ReportTouch(0, new Vector2(540 + x, 960 + y), phase);
        Stage.Step(0.016f);
    }

    private static void Click(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
    }

    /// <summary>
    /// The number of steps sets the speed: 400 units in 8 steps are 50 a frame, in 2 steps 200. The
    /// finger lifts where the last move left it, so the release adds no distance.
    /// </summary>
    private static void Drag(float x, float y, float toX, float toY, int steps = 8)
    {
        Touch(TouchPhase.Began, x, y);
        for (int i = 1; i <= steps; i++)
            Touch(TouchPhase.Moved, x + (toX - x) * i / steps, y + (toY - y) * i / steps);
        Touch(TouchPhase.Ended, toX, toY);
    }

    /// <summary>
    /// Time passes in whole frames and is rounded up: 0.1 seconds take 7 frames of 0.016.
    /// </summary>
    private static void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.016f)
            Stage.Step(0.016f);
    }

    private Button AddButton(string name, float x, float y, List<string> heard, Transform? parent = null)
    {
        var button = Box(name, parent ?? _canvas, x, y, 200, 100).Transform.Object.Add<Button>();
        button.Clicked += () => heard.Add(name);
        return button;
    }

    [Fact]
    public void AClickReachesTheTopmostThingThatTakesIt()
    {
        // "below" reaches from -100 to 100 and "above" from -50 to 150, so 40 hits both and -80
        // only the first. The decoration covers them all but lets the pointer through. A press
        // that is released elsewhere is no click.
        var heard = new List<string>();
        AddButton("below", 0, 0, heard);
        Button above = AddButton("above", 50, 0, heard);
        Graphic decoration = Box("decoration", _canvas, 0, 0, 900, 900).Transform.Object.Get<Graphic>()!;
        decoration.TakesPointer = false;

        Click(40, 0);
        Click(-80, 0);
        Touch(TouchPhase.Began, 40, 0);
        Touch(TouchPhase.Ended, 400, 400);
        Assert.Equal(["above", "below"], heard);

        // A button that is switched off still takes the pointer: the click must not fall through
        // to the one below it.
        above.Interactable = false;
        Click(40, 0);
        Assert.Equal(2, heard.Count);

        var popup = new StageObject("popup", _canvas);
        // As the first child the popup would lie under its siblings, so only its own sorting order
        // can bring it to the top.
        popup.Transform.MoveToFirst();
        popup.Add<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingOrder) = (true, 10));
        AddButton("popup", 0, 0, heard, popup.Transform);
        Click(40, 0);
        Assert.Equal("popup", heard[^1]);
        // The popup's button covers -80 too, but its group now lets the pointer through to what
        // lies below.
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
        Stage.Pointers.Lock(owner);
        Stage.Pointers.Lock(this);
        Click(0, 0);
        // The lock keeps clicks from the button, yet the pointer still counts as being over
        // something.
        Assert.True(Stage.Pointers.IsOver(0));
        Stage.Pointers.Release(this);
        Click(0, 0);
        Assert.Empty(heard);
        // Nobody releases this lock: it must end with its owner, or the stage would stay locked
        // for good.
        owner.DestroyNow();
        Click(0, 0);
        Assert.Equal(["button"], heard);
        Touch(TouchPhase.Began, 400, 400);
        Assert.False(Stage.Pointers.IsOver(0));
    }

    [Fact]
    public void AListInPagesTakesUprightDragsAndLeavesTheOthers()
    {
        var pages = Box("pages", _canvas, 0, 0, 800, 600).Transform.Object.Add<PageView>();
        pages.Content = new StageObject("content", pages.Transform).Rect;
        var heard = new List<string>();
        ScrollView list = null!;
        for (int i = 0; i < 3; i++)
        {
            var page = Box("page", pages.Content.Transform, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
            page.Content = Box("long", page.Transform, 0, 0, 800, 2000);
            // At the top the content of 2000 is shifted down by (2000 - 600) / 2 = 700, so this
            // button shows at 200, where the first drag begins. That drag must not click it.
            AddButton("button", 0, 900, heard, page.Content.Transform);
            page.VerticalPosition = 1;
            list = i == 0 ? page : list;
        }
        pages.Arrange();
        pages.PageChanged += page => heard.Add($"page {page}");
        pages.MoveEnded += () => heard.Add("end");

        // The list is at its top already. It may be pulled a little past 1, but has to spring
        // back.
        Drag(0, 200, 0, 100);
        Assert.InRange(list.VerticalPosition, 1f, 1.2f);
        Wait(1);
        Assert.Equal(1, list.VerticalPosition, 3);
        // There are 2000 - 600 = 1400 units to scroll, so a drag of 280 leads from 1 to 0.8, and
        // the fling carries it on from there.
        Drag(0, 0, 0, 280);
        Wait(2);
        Assert.InRange(list.VerticalPosition, 0.2f, 0.85f);
        Assert.Empty(heard);

        // With 300 units sideways and 10 upright, the drag belongs to the pages although it begins
        // on a list.
        Drag(200, 0, -100, 10);
        Wait(1);
        Assert.Equal(["page 1", "end"], heard);
        Assert.Equal(1, pages.Place, 3);
    }

    [Fact]
    public void AFlungContentRunsOutAndStaysInside()
    {
        var view = Box("view", _canvas, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
        view.Content = Box("long", view.Transform, 0, 0, 800, 3000);
        view.VerticalPosition = 1;
        Drag(0, -200, 0, 200, steps: 3);
        float released = view.VerticalPosition;
        Wait(0.3f);
        // The content goes on by itself after the release: 0.05 of the 2400 units to scroll are
        // 120.
        Assert.True(view.VerticalPosition < released - 0.05f);
        Drag(0, -250, 0, 290, steps: 2);
        Wait(4);
        Assert.InRange(view.VerticalPosition, -0.001f, 0.3f);
        // From the very end a fling can only overshoot, and the content must come back to exactly
        // 0.
        view.VerticalPosition = 0;
        Drag(0, -200, 0, 200, steps: 2);
        Wait(2);
        Assert.Equal(0, view.VerticalPosition, 3);
    }

    [Fact]
    public void AThousandRowsNeedOnlyThoseInSight()
    {
        var view = Box("view", _canvas, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
        view.Content = Box("rows", view.Transform, 0, 0, 800, 0);
        // The pivot is on the upper edge, so the content grows downwards when the list sets its
        // height.
        view.Content.Pivot = new Vector2(0.5f, 1);
        int made = 0;
        var filled = new List<int>();
        var list = view.Object.Add<ListView>(list =>
        {
            list.View = view;
            list.Row = new Template("row", row =>
            {
                made++;
                row.Rect.Size = new Vector2(800, 90);
            });
            list.Spacing = 10;
            list.Fill = (index, _) => filled.Add(index);
        });
        list.Show(1000);
        view.VerticalPosition = 1;
        Wait(0.1f);
        // 1000 rows of 90 and the 999 gaps of 10 between them.
        Assert.Equal(99990, view.Content.Height);
        Assert.Contains(0, filled);
        filled.Clear();
        view.VerticalPosition = list.PositionOf(500);
        Wait(0.1f);
        Assert.Contains(500, filled);
        // A row and its gap take 100 of the 600 units. With row 500 in the middle, rows 497 to 503
        // are at least partly in sight, which makes 7.
        Assert.InRange(filled.Count, 6, 8);
        // Six rows were in sight at the top and seven are now, so rows that left must have been
        // used again.
        Assert.InRange(made, 6, 9);
        StageObject row = list.GetRow(500)!;
        // PositionOf puts the row in the middle of the view, which is 0 in the view's own
        // coordinates.
        Assert.Equal(0, view.Transform.ToLocal(row.Transform.ToWorld(row.Rect.Bounds.Center)).Y, 1f);
    }

    [Fact]
    public void AFieldTakesWhatIsTypedUpToItsLimit()
    {
        var field = Box("field", _canvas, 0, 0, 600, 100).Transform.Object.Add<TextField>(field =>
        {
            field.Label = new StageObject("text", field.Transform).Add<Label>();
            field.Label.Rect.Stretch();
            field.Limit = 8;
        });
        var heard = new List<string>();
        field.Changed += heard.Add;
        field.Submitted += text => heard.Add("done " + text);
        field.Text = "Tom";
        Assert.Equal(["Tom"], heard);

        // Keys are reported before the text, so that End can move the caret before the digits come
        // in.
        void Type(string text, params Key[] keys)
        {
            foreach (Key key in keys)
                Stage.Input.ReportKey(key, down: true);
            Stage.Input.ReportText(text);
            Stage.Step(0.016f);
        }

        // Without the focus, typing has no effect.
        Type("ignored");
        Assert.Equal("Tom", field.Text);
        field.Focus();
        // Focus selects the whole text, so "Tom" is replaced, and the control character is
        // dropped.
        Type("Ann\u0007a");
        Assert.Equal("Anna", field.Text);
        Type("", Key.Home, Key.Right, Key.Delete);
        Assert.Equal("Ana", field.Text);
        // Three letters are there and the limit is 8, so only five of the digits fit.
        Type("12345678", Key.End);
        Assert.Equal("Ana12345", field.Text);
        Stage.Input.Command = true;
        Type("", Key.A, Key.X);
        Assert.Equal(("", "Ana12345"), (field.Text, Stage.Device.Clipboard));
        // The first paste fills the field to its limit, and the second finds no room.
        Type("", Key.V, Key.V);
        Assert.Equal("Ana12345", field.Text);
        Stage.Input.Command = false;
        Type("", Key.Return);
        Assert.False(field.Focused);
        Assert.Equal("done Ana12345", heard[^1]);
        Assert.Null(Stage.Input.TextArea);
    }

    [Fact]
    public void AFieldShowsWhatAnInputMethodComposesButDoesNotTakeItYet()
    {
        var field = Box("field", _canvas, 0, 0, 600, 100).Transform.Object.Add<TextField>(field =>
            field.Label = new StageObject("text", field.Transform).Add<Label>());
        field.Text = "Tom";
        field.Focus();
        // End drops the selection that Focus made; otherwise the new text would replace "Tom".
        Stage.Input.ReportKey(Key.End, down: true);
        Stage.Input.ReportComposing("くる");
        Stage.Step(0.016f);
        Assert.Equal(("Tom", "Tomくる"), (field.Text, field.Label.Text));

        // The finished text takes the place of what was being composed, so the label shows no
        // trace of it.
        Stage.Input.ReportText("車");
        Stage.Step(0.016f);
        Assert.Equal(("Tom車", "Tom車"), (field.Text, field.Label.Text));
    }

    [Fact]
    public void LayoutsPlaceAndFollowWhatIsInThem()
    {
        var row = Box("row", _canvas, 0, 0, 500, 100).Transform.Object.Add<LineLayout>(row =>
        {
            row.Spacing = 10;
            row.Padding = new Padding(20);
            row.Alignment = TextAnchor.MiddleCenter;
        });
        UIRect[] boxes = [.. Enumerable.Range(0, 3).Select(i => Box($"{i}", row.Transform, 0, 0, 100, 50))];
        Stage.Step(0.016f);
        // Three boxes of 100 and two gaps of 10 take 320 units. Centred, they begin at -160, and
        // the first has its middle at -110.
        Assert.Equal([-110f, 0f, 110f], boxes.Select(box => box.Transform.LocalPosition.X));
        boxes[1].Transform.Object.SetActive(false);
        boxes[0].Width = 50;
        row.FitsContent = (true, false);
        row.Arrange();
        // The hidden box takes neither room nor a gap: 20 + 50 + 10 + 100 + 20 = 200. The first
        // box begins at -80, so its middle is at -55.
        Assert.Equal(200, row.Rect.Width);
        Assert.Equal([-55f, 30f], new[] { boxes[0], boxes[2] }.Select(box => box.Transform.LocalPosition.X));

        var grid = Box("grid", _canvas, 0, 0, 320, 400).Transform.Object.Add<GridLayout>(grid => grid.Spacing = new Vector2(10, 10));
        UIRect[] cells = [.. Enumerable.Range(0, 4).Select(i => Box($"{i}", grid.Transform, 0, 0, 1, 1))];
        Stage.Step(0.016f);
        // The grid sizes its cells to 100, so three and their gaps fill the 320 units. The fourth
        // begins the second row: 200 - 50 - 110 = 40.
        Assert.Equal(new Vector3(-110, 40, 0), cells[3].Transform.LocalPosition);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = new StageObject("group", _canvas).Add<ToggleGroup>();
        Toggle[] toggles = [.. Enumerable.Range(0, 3).Select(i => Box($"{i}", _canvas, i * 120, 0, 100, 100).Transform.Object.Add<Toggle>())];
        foreach (Toggle toggle in toggles)
            toggle.Group = group;
        toggles[0].IsOn = true;
        Click(120, 0);
        // A second click must not turn the chosen toggle off, or the group would have none.
        Click(120, 0);
        Assert.Equal([false, true, false], toggles.Select(toggle => toggle.IsOn));
        Assert.Same(toggles[1], group.Chosen);
    }
}
