/*
 * Builds a scrolling list of 100 rows with ten things each and steps it on a display that draws
 * nothing, so that painting does not count. Build makes the list, and StopWatch calls Frame or
 * Scroll once for each frame. Run is lazy: each figure is measured when the caller asks for it, on
 * the same list, and the stage closes only after the last was taken.
 */
using TootleTown.Workshop.Pages;

namespace TootleTown.Workshop.Measures;

/// <summary>What a screen of a thousand things costs us in a frame: at rest, and while all of it scrolls.</summary>
internal static class InterfaceMeasure
{
    private const int Rows = 100;
    private const int IconsInRow = 9;
    private const float Delta = 1 / 60f;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var nothing = new EmptyDisplay(720, 1280);
        // No window is opened here, so the screen is given the size of the display by hand.
        Stage.Screen.Resize(720, 1280);
        ScrollView view = Build();
        Stage.Input.ReportPointer(new Vector2(360, 640));
        void Frame() => Stage.Step(Delta, nothing);
        // Moves first, so that the step has to deal with the new position. From 1 it takes about
        // 1000 frames down to 0, then jumps back to 1.
        void Scroll()
        {
            view.VerticalPosition = view.VerticalPosition > 0 ? view.VerticalPosition - 0.001f : 1;
            Frame();
        }

        yield return new Figure("at rest", StopWatch.Measure(Frame).Median, "ms");
        yield return new Figure("scrolling", StopWatch.Measure(Scroll).Median, "ms");
        yield return new Figure("allocated", StopWatch.Allocated(Scroll), "bytes");
        Stage.Close();
    }

    private static ScrollView Build()
    {
        Transform canvas = Easel.Canvas();
        Image window = Easel.Image(canvas, "ui/page-board", 0, 0, 1000, 1500);
        window.Object.Add<ClipRect>();
        var view = window.Object.Add<ScrollView>();
        view.Content = new StageObject("rows", window.Transform).Rect;
        view.Content.Width = 960;
        view.Object.Add<CanvasGroup>().Alpha = 0.9f;
        view.Content.Transform.Object.Add<LineLayout>(rows => (rows.Upright, rows.Spacing, rows.FitsContent) = (true, 10, (false, true)));
        for (int i = 0; i < Rows; i++)
        {
            Image row = Easel.Image(view.Content.Transform, "ui/list-row", 0, 0, 960, 130);
            row.Object.Add<Button>();
            row.Object.Add<LineLayout>(icons => (icons.Spacing, icons.Alignment) = (4, TextAnchor.MiddleCenter));
            // Eight coins and the number share a row: 9 * 90 + 8 * 4 = 842 of 960.
            for (int j = 0; j < IconsInRow - 1; j++)
                Easel.Image(row.Transform, "ui/icon-coin", 0, 0, 90, 90);
            Easel.Text(row.Transform, $"{i + 1}", 0, 0, 90, 90);
        }
        return view;
    }
}
