/*
 * Builds a board with three pages side by side, each a list of 1000 rows, and buttons to move
 * among them. Build makes the PageView and its content, lets AddList hang one list after another
 * into it, and arranges them at the end. The lists stay in page order under the content, because
 * "row 500" finds the current list by its place there. BuildRow makes a bare row, and Fill writes
 * the text for an index into it.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>
/// Pages side by side, each with a list of a thousand rows: drags go to whom their way is meant for. The last list always
/// rests on a row, and its rows shrink towards the ends.
/// </summary>
internal static class ScrollingPage
{
    private const int RowCount = 1000;

    public static void Build()
    {
        Transform canvas = Easel.Canvas("#4673f0");
        Image board = Easel.Image(canvas, "ui/page-board", 0, 40, 1000, 1500);
        var window = new StageObject("window", board.Transform);
        window.Rect.Stretch(22, 32, 22, 22);
        window.Add<ClipRect>();
        var pages = window.Add<PageView>();
        pages.Content = new StageObject("pages", window.Transform).Rect;
        for (int i = 0; i < 3; i++)
            AddList(pages.Content.Transform, i);
        // After the loop, since the pages to be arranged must already be there.
        pages.Arrange();

        Label place = Easel.Text(canvas, "Page 1", 0, 860, 600, 90, 64, outline: "#1b2f86");
        // Pages count from 0, the label from 1.
        pages.PageChanged += page => place.Text = $"Page {page + 1}";
        Easel.Button(canvas, "back", -340, -820, () => pages.GoTo(pages.Page - 1), "blue", "#1b2f86");
        Easel.Button(canvas, "next", 340, -820, () => pages.GoTo(pages.Page + 1));
        Easel.Button(canvas, "row 500", 0, -820, () =>
        {
            var list = pages.Content.Transform.Children[pages.Page].Object.Get<ListView>()!;
            // Rows are labelled from 1, so row 500 has index 499. Their heights differ, so the
            // list is asked for the position instead of multiplying.
            list.View.GlideTo(new Vector2(0, list.PositionOf(499)), 0.6f);
        }, "orange", "#8a3206");
    }

    private static void AddList(Transform parent, int page)
    {
        var window = new StageObject($"list {page}", parent);
        window.Add<Image>().Color = Color.Clear;
        window.Add<ClipRect>();
        var view = window.Add<ScrollView>();
        view.Content = new StageObject("rows", window.Transform).Rect;
        (view.Content.AnchorMin, view.Content.AnchorMax, view.Content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        // The content is anchored to both sides of the window's top edge, so -60 makes it 60
        // narrower than the window. Its height starts at 0.
        view.Content.SizeDelta = new Vector2(-60, 0);
        view.Content.AnchoredPosition = Vector2.Zero;
        var list = window.Add<ListView>(list =>
        {
            list.View = view;
            list.Spacing = 12;
            list.Row = new Template("row", BuildRow);
            // Rows 3, 10, 17 and so on are taller, to try the list with uneven heights.
            list.Height = index => index % 7 == 3 ? 190 : 130;
            list.Snaps = page == 2;
            // A row in the middle, at place 0.5, keeps scale 1; at either end it has 1 - 0.5 * 0.4
            // = 0.8. The clamp keeps rows beyond the ends from shrinking further.
            if (list.Snaps)
                list.Placed = static (row, place) => row.Transform.LocalScale = Vector3.One * (1 - MathF.Abs(Math.Clamp(place, 0, 1) - 0.5f) * 0.4f);
            list.Fill = (index, row) => row.GetInChildren<Label>()!.Text = $"Row {index + 1} of page {page + 1}";
        });
        list.Show(RowCount);
    }

    /// <summary>
    /// Leaves the label empty because a row does not know its index; Fill finds this label among
    /// the children and sets the text.
    /// </summary>
    private static void BuildRow(StageObject row)
    {
        var back = row.Add<Image>();
        (back.Sprite, back.Mode) = (Stage.Pictures.Get("ui/list-row"), SpriteMode.Sliced);
        Label label = Easel.Text(row.Transform, "", 0, 0, 800, 80, 42, "#2b3f9e");
        label.Alignment = TextAnchor.MiddleLeft;
        row.Add<Button>(button => button.Swell = 1.02f).Clicked += () => Tween.PunchScale(label.Transform, new Vector3(0.1f, 0.1f, 0), 0.4f);
    }
}
