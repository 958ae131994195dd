/*
 * Drives scrolling views, paged views and recycled lists with drags, flings, wheel turns and keys,
 * then checks where they come to rest. A VerticalPosition of 1 is the top of the content and 0 its
 * bottom, and one unit of it stands for the content's height less the view's. Most expected
 * numbers follow from that, such as 3000 - 600 = 2400 for the view from AddList. Time passes only
 * through the steps the tests make, so a Wait after a drag is what lets a fling or a page turn
 * finish.
 */
namespace TootleTown.Tests.Engine;

public sealed class ScrollTests : InterfaceTest
{
    [Fact]
    public void AListInPagesTakesUprightDragsAndLeavesTheOthers()
    {
        var pages = Box("pages", Root, 0, 0, 800, 600).Transform.Object.Add<PageView>();
        pages.Content = new StageObject("content", pages.Transform).Rect;
        var heard = new List<string>();
        ScrollView list = null!;
        for (int i = 0; i < 3; i++)
        {
            var page = Box("page", pages.Content.Transform, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
            page.Content = Box("long", page.Transform, 0, 0, 800, 2000);
            // The content's middle lies 1000 below its top, so at rest this button stands at 200
            // in the view, right where the first drag begins. That drag must not count as a click
            // on it.
            AddButton("button", 0, 900, heard, page.Content.Transform);
            page.VerticalPosition = 1;
            list = i == 0 ? page : list;
        }
        // The pages have to be in place before the first drag, so this comes after all of them
        // were added.
        pages.Arrange();
        pages.PageChanged += page => heard.Add($"page {page}");
        pages.MoveEnded += () => heard.Add("end");

        // Pulling down at the top draws the content past its end, hence a position above 1. It
        // springs back to 1 during the Wait.
        Drag(0, 200, 0, 100);
        Assert.InRange(list.VerticalPosition, 1f, 1.2f);
        Wait(1);
        Assert.Equal(1, list.VerticalPosition, 3);
        // 280 of the 1400 units that can scroll are 0.2, which leads to 0.8. The fling adds some
        // more, so only a range is checked.
        Drag(0, 0, 0, 280);
        Wait(2);
        Assert.InRange(list.VerticalPosition, 0.2f, 0.85f);
        Assert.Empty(heard);

        // This drag goes 300 sideways and only 10 up, so the pages take it although it starts on a
        // list.
        Drag(200, 0, -100, 10);
        Wait(1);
        Assert.Equal(["page 1", "end"], heard);
        Assert.Equal(1, pages.Place, 3);
    }

    [Fact]
    public void AFlungContentRunsOutAndStaysInside()
    {
        var view = Box("view", Root, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
        view.Content = Box("long", view.Transform, 0, 0, 800, 3000);
        view.VerticalPosition = 1;
        Drag(0, -200, 0, 200, steps: 3);
        float released = view.VerticalPosition;
        Wait(0.3f);
        // 0.05 of 2400 are 120 units, covered after the finger has gone.
        Assert.True(view.VerticalPosition < released - 0.05f);
        Drag(0, -250, 0, 290, steps: 2);
        Wait(4);
        Assert.InRange(view.VerticalPosition, -0.001f, 0.3f);
        // At the bottom a drag upwards can only pull past the end, so the content must come back
        // to exactly 0.
        view.VerticalPosition = 0;
        Drag(0, -200, 0, 200, steps: 2);
        Wait(2);
        Assert.Equal(0, view.VerticalPosition, 3);
    }

    [Fact]
    public void AThousandRowsNeedOnlyThoseInSight()
    {
        var view = Box("view", Root, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
        view.Content = Box("rows", view.Transform, 0, 0, 800, 0);
        view.Content.Pivot = new Vector2(0.5f, 1);
        int made = 0;
        var filled = new List<int>();
        // The list is set up inside the callback of Add, so View, Row and Fill are given together
        // before Show asks for rows.
        var list = view.Object.Add<ListView>(list =>
        {
            list.View = view;
            list.Row = new Template("row", row =>
            {
                // Counts the rows built, while Fill counts the rows given an index. Comparing the
                // two shows that rows are used again.
                made++;
                row.Rect.Size = new Vector2(800, 90);
            });
            list.Spacing = 10;
            list.Fill = (index, _) => filled.Add(index);
        });
        list.Show(1000);
        view.VerticalPosition = 1;
        Wait(0.1f);
        // 1000 rows of 90 with 999 gaps of 10 make 90000 + 9990.
        Assert.Equal(99990, view.Content.Height);
        Assert.Contains(0, filled);
        filled.Clear();
        // PositionOf gives the scroll position that puts a row in the middle of the view, which
        // the check of the row's centre below confirms.
        view.VerticalPosition = list.PositionOf(500);
        Wait(0.1f);
        Assert.Contains(500, filled);
        // With row 500 centred, rows at steps of 100 reach into the 600 units of the view up to
        // three on either side, which makes 7.
        Assert.InRange(filled.Count, 6, 8);
        Assert.InRange(made, 6, 9);
        StageObject row = list.GetRow(500)!;
        Assert.Equal(0, view.Transform.ToLocal(row.Transform.ToWorld(row.Rect.Bounds.Center)).Y, 1f);

        // Three rows have room: they stay at the top.
        list.Show(3);
        Wait(3);
        Vector2 place = view.Content.AnchoredPosition;
        Touch(TouchPhase.Began, 0, 0);
        Touch(TouchPhase.Moved, 0, 100);
        // Three rows are 3 * 90 + 2 * 10 = 290 high and fit into 600, so the finger pulls in vain.
        Assert.Equal((1, place), (view.VerticalPosition, view.Content.AnchoredPosition));
    }

    [Fact]
    public void WhoRestsBeforeLettingGoFlingsNothingAndWhoStopsAFlingClicksNothing()
    {
        var heard = new List<string>();
        ScrollView view = AddList(heard);
        Touch(TouchPhase.Began, 0, -200);
        for (int y = -180; y <= 100; y += 40)
            Touch(TouchPhase.Moved, 0, y);
        // The finger stays down without moving, so the speed of the last moves is forgotten and
        // letting go must not fling.
        Wait(0.15f);
        float held = view.VerticalPosition;
        Touch(TouchPhase.Ended, 0, 100);
        Wait(0.3f);
        Assert.Equal(held, view.VerticalPosition, 3);

        Drag(0, -200, 0, 200, steps: 3);
        Wait(0.1f);
        // This click lands while the list still flies. It stops the list and is used up by that,
        // so only the later click reaches the button.
        Click(0, 0);
        float caught = view.VerticalPosition;
        Wait(0.3f);
        Assert.Equal(caught, view.VerticalPosition);
        Assert.Empty(heard);
        Click(0, 0);
        Assert.Single(heard);
    }

    [Fact]
    public void AContentFollowsTheFingerAlsoWhenItsWindowIsScaled()
    {
        ScrollView view = AddList([]);
        view.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        Touch(TouchPhase.Began, 0, 0);
        // The first 20 units get the drag going. The distance is measured only from here, so the
        // start of the drag does not count.
        Touch(TouchPhase.Moved, 0, 20);
        float place = view.Content.AnchoredPosition.Y;
        Touch(TouchPhase.Moved, 0, 70);
        // The finger moves 50 on the screen, which are 100 units inside a view at half size.
        Assert.Equal(100, view.Content.AnchoredPosition.Y - place, 0.01f);
    }

    /// <summary>It is a button, too, such as the player's own row over a ranking.</summary>
    [Fact]
    public void WhatLiesOverAListLetsItScroll()
    {
        var heard = new List<string>();
        ScrollView view = AddList([]);
        // The handle hangs under Root and not under the view, so the list cannot get its wheel and
        // drags by being its parent.
        ScrollHandle handle = AddButton("own row", 0, 0, heard, Root).Object.Add<ScrollHandle>();
        Stage.Input.TouchSupported = false;
        Stage.Input.ReportPointer(new Vector2(540, 960));
        Stage.Input.ReportScroll(new Vector2(0, -2));
        Wait(1);
        // Two notches of 150 units over a range of 2400 lead to 1 - 0.125 = 0.875.
        Assert.Equal(1 - 2 * 150f / 2400, view.VerticalPosition, 3);
        Drag(0, 0, 0, 40, steps: 3);
        // The 40 units dragged are about 0.017 of the range, which takes 0.875 below 0.87.
        Assert.True(view.VerticalPosition < 0.87f);
        Assert.Empty(heard);

        // Only what looks like a part of the list is pressed in vain while that flies.
        foreach (bool catches in (ReadOnlySpan<bool>)[true, false])
        {
            // The order of the two rounds matters: the first must add nothing to the list, the
            // second exactly one click.
            handle.Catches = catches;
            view.VerticalPosition = 0.5f;
            Drag(0, 0, 0, 60, steps: 3);
            Click(0, 0);
            Assert.Equal(catches ? 0 : 1, heard.Count);
        }
    }

    /// <summary>In a wide window the mouse rests there as often as not.</summary>
    [Fact]
    public void TheWheelTurnsAListAlsoFromBesideTheView()
    {
        ScrollView view = AddList([]);
        Stage.Input.TouchSupported = false;
        // The view is 800 wide around x = 540, so this place lies well to its left.
        Stage.Input.ReportPointer(new Vector2(-300, 960));
        Stage.Input.ReportScroll(new Vector2(0, -2));
        Wait(1);
        Assert.Equal(1 - 2 * 150f / 2400, view.VerticalPosition, 3);
    }

    /// <summary>Who uses them has left the mouse anywhere, also outside the window.</summary>
    [Fact]
    public void KeysTurnAListWithoutAMouseOverItAndGoOnWhileTheyAreHeld()
    {
        ScrollView view = AddList([]);
        Stage.Input.TouchSupported = false;
        Stage.Input.ReportPointer(new Vector2(-1e6f, -1e6f));
        Stage.Input.ReportKey(Key.Down, down: true);
        Stage.Step(0.016f);
        // A repeat counts like a new press: two presses move as far as two notches, 300 units.
        Stage.Input.ReportKey(Key.Down, down: true, repeats: true);
        Wait(1);
        Assert.Equal(1 - 2 * 150f / 2400, view.VerticalPosition, 3);
    }

    [Fact]
    public void TheWheelAddsUpAndGoesToWhoeverCanStillScroll()
    {
        ScrollView outer = AddList([]);
        // At the top of the outer list the content's middle stands at -1200, which puts the inner
        // view at 200. It reaches from 0 to 400, so the pointer at the middle is just on its lower
        // edge.
        ScrollView inner = Box("inner", outer.Content.Transform, 0, 1400, 400, 400).Transform.Object.Add<ScrollView>();
        inner.Content = Box("long", inner.Transform, 0, 0, 400, 600);
        (inner.VerticalPosition, Stage.Input.TouchSupported) = (1, false);
        Stage.Input.ReportPointer(new Vector2(540, 960));
        void Turn(int notches)
        {
            for (int i = 0; i < Math.Abs(notches); i++)
            {
                // One notch a frame, faster than the movement can finish, so each must add to
                // where the list is heading and not to where it stands.
                Stage.Input.ReportScroll(new Vector2(0, Math.Sign(notches)));
                Stage.Step(0.016f);
            }
            Wait(0.6f);
        }

        Turn(-1);
        // The inner content can move 600 - 400 = 200 units, and 150 of them are 0.75. The outer
        // list stays put.
        Assert.Equal((0.25f, 1), (inner.VerticalPosition, outer.VerticalPosition));
        Turn(-4);
        Assert.Equal(0, inner.VerticalPosition);
        // The first of the four notches uses up the inner list's last 50 units, and what is left
        // of it is not passed on. The other three go to the outer list.
        Assert.Equal(3 * 150f / 2400, 1 - outer.VerticalPosition, 3);
        // The inner list already stands at its end, so the key goes to the outer one.
        Stage.Input.ReportKey(Key.End, down: true);
        Wait(1);
        Assert.Equal(0, outer.VerticalPosition, 3);
    }

    /// <summary>
    /// Each case drags by the first number, rests, then flicks to the second. Dragging 420 of 800
    /// alone would go past the half, but the flick back from -420 to -300 keeps page 0. A flick to
    /// the right finds no page before the first.
    /// </summary>
    [Theory]
    [InlineData(0, -300, 1)]
    [InlineData(-420, -300, 0)]
    [InlineData(0, 300, 0)]
    public void AFlickTurnsThePageUnlessItBringsBackWhatWasDragged(float first, float last, int page)
    {
        var pages = Box("pages", Root, 0, 0, 800, 600).Transform.Object.Add<PageView>();
        pages.Content = new StageObject("content", pages.Transform).Rect;
        for (int i = 0; i < 3; i++)
            _ = new StageObject("page", pages.Content.Transform).Rect;
        pages.Arrange();
        Touch(TouchPhase.Began, 300, 0);
        for (int i = 1; i <= 10; i++)
            Touch(TouchPhase.Moved, 300 + first * i / 10, 0);
        // The rest separates the slow drag from the flick, so only the last four moves make the
        // speed at release.
        Wait(0.2f);
        for (int i = 1; i <= 4; i++)
            Touch(TouchPhase.Moved, 300 + first + (last - first) * i / 4, 0);
        Touch(TouchPhase.Ended, 300 + last, 0);
        Wait(1);
        // Page is the page chosen and Place where the content really stands, so both have to agree
        // once the movement is over.
        Assert.Equal((page, (float)page), (pages.Page, pages.Place));
    }

    [Fact]
    public void WheelAndArrowsTurnPagesButAListKeepsItsWheel()
    {
        var pages = Box("pages", Root, 0, 0, 800, 600).Transform.Object.Add<PageView>();
        pages.Content = new StageObject("content", pages.Transform).Rect;
        for (int i = 0; i < 4; i++)
            Box("page", pages.Content.Transform, 0, 0, 800, 600);
        // Only the last page holds a list, so the wheel turns pages until that one is reached.
        ScrollView list = pages.Content.Transform.Children[3].Object.Add<ScrollView>();
        list.Content = Box("long", list.Transform, 0, 0, 800, 2000);
        pages.Arrange();
        Stage.Input.ReportPointer(new Vector2(540, 960));

        // A swipe that goes on and on is one page; a rest lets the next one count.
        for (int i = 0; i < 30; i++)
            Scroll(0.2f, 0);
        // 30 reports of 0.2 would add up to 6 notches, yet without a pause between them they turn
        // a single page.
        Assert.Equal(1, pages.Page);
        Wait(0.5f);
        Scroll(0, -1);
        Assert.Equal(2, pages.Page);
        Press(Key.Right);
        Assert.Equal(3, pages.Page);
        Wait(0.5f);
        list.VerticalPosition = 1;
        // The list stands at its top and cannot go further up, but it still keeps the wheel from
        // turning back to page 2.
        Scroll(0, 1);
        Assert.Equal(3, pages.Page);
        Press(Key.Left);
        // Unlike the wheel, keys need no rest between them: two presses in successive frames go
        // back two pages.
        Press(Key.Left);
        Assert.Equal(1, pages.Page);

        void Scroll(float x, float y)
        {
            Stage.Input.ReportScroll(new Vector2(x, y));
            Wait(1 / 60f);
        }

        void Press(Key key)
        {
            Stage.Input.ReportKey(key, true);
            Wait(1 / 60f);
        }
    }

    [Fact]
    public void ASnappingListRestsWithARowInTheMiddleAndTellsWhereRowsStand()
    {
        var view = Box("view", Root, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
        view.Content = Box("rows", view.Transform, 0, 0, 800, 0);
        view.Content.Pivot = new Vector2(0.5f, 1);
        var places = new Dictionary<string, float>();
        var list = view.Object.Add<ListView>(list =>
        {
            (list.View, list.Snaps, list.Height) = (view, true, index => index % 2 == 0 ? 100 : 140);
            list.Row = new Template("row", static _ => { });
            list.Fill = (index, row) => row.Name = $"{index}";
            // Places run across the view with 0.5 as its middle. A row that has left sight keeps
            // the last place told under its index.
            list.Placed = (row, place) => places[row.Name] = place;
        });
        list.Show(50);
        view.VerticalPosition = 1;
        Drag(0, -200, 0, 130, steps: 5);
        Wait(2);
        string middle = places.MinBy(row => MathF.Abs(row.Value - 0.5f)).Key;
        // After the drag no row would stand in the middle by itself. The nearest one has to be
        // brought there.
        Assert.Equal(0.5f, places[middle], 3);
        Assert.Equal(list.PositionOf(int.Parse(middle)), view.VerticalPosition, 4);
        // Shows that the drag really moved the list, which began at 1.
        Assert.InRange(view.VerticalPosition, 0, 0.95f);
    }

    /// <summary>A list of 600 units that shows the top of 3000, all of it one button.</summary>
    private ScrollView AddList(List<string> heard)
    {
        var view = Box("view", Root, 0, 0, 800, 600).Transform.Object.Add<ScrollView>();
        view.Content = AddButton("row", 0, 0, heard, view.Transform).Rect;
        view.Content.Size = new Vector2(800, 3000);
        // Set after the size, because the position is a share of what the content has beyond the
        // view.
        view.VerticalPosition = 1;
        return view;
    }
}
