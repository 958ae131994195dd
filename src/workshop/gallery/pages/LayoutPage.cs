/*
 * Puts children into three kinds of layout: a row that grows with its icons, an upright column of
 * buttons and a grid of icons. The two buttons "more" and "fewer" change only the row, whose plate
 * follows its content. Icons and column buttons are created at 0, 0, since the layout components
 * place them.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Rows, columns and grids that follow what is in them.</summary>
internal static class LayoutPage
{
    public static void Build()
    {
        Transform canvas = Easel.Canvas("#4673f0");
        Image plate = Easel.Image(canvas, "ui/goal-board", 0, 700, 300, 200);
        var row = plate.Object.Add<LineLayout>(row =>
        {
            (row.Spacing, row.Padding, row.Alignment) = (16, new Margins(40), TextAnchor.MiddleCenter);
            row.FitsContent = (true, false);
        });
        Easel.Button(canvas, "more", -180, 500, () => AddIcon(row.Transform));
        // With no icon left, LastOrDefault gives null and the click does nothing.
        Easel.Button(canvas, "fewer", 180, 500, () => row.Transform.Children.LastOrDefault()?.Object.Destroy(), "red", "#7e1030");
        for (int i = 0; i < 3; i++)
            AddIcon(row.Transform);

        Image column = Easel.Image(canvas, "ui/middle-board", -260, -100, 440, 900);
        column.Object.Add<LineLayout>(lines =>
        {
            (lines.Upright, lines.Spacing, lines.Padding) = (true, 20, new Margins(40));
            (lines.ControlsBreadth, lines.Alignment) = (true, TextAnchor.UpperCenter);
        });
        foreach (string word in new[] { "first", "second", "third", "fourth" })
            Easel.Button(column.Transform, word, 0, 0, static () => { }, "orange", "#8a3206");

        Image grid = Easel.Image(canvas, "ui/middle-board", 260, -100, 440, 900);
        // Three cells and two gaps take 354 units; a fourth cell would need 476, more than the
        // plate's width of 440, so 14 icons need five rows.
        grid.Object.Add<GridLayout>(cells =>
        {
            (cells.CellSize, cells.Spacing, cells.Padding) = (new Vector2(110, 110), new Vector2(12, 12), new Margins(40));
            cells.Alignment = TextAnchor.MiddleCenter;
        });
        for (int i = 0; i < 14; i++)
            AddIcon(grid.Transform);
    }

    private static void AddIcon(Transform parent)
    {
        string[] icons = ["ui/icon-coin", "ui/icon-life", "ui/icon-star", "ui/icon-ticket", "ui/icon-gift-code"];
        // The count is read before the new icon joins the parent, so the first icon is the coin
        // and the sixth is the coin again.
        Image icon = Easel.Image(parent, icons[parent.Children.Count % icons.Length], 0, 0, 120, 120);
        (icon.Mode, icon.KeepAspect) = (SpriteMode.Simple, true);
    }
}
