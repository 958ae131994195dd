using Brenvik;

namespace Tesmer;

/// <summary>A row of the settings: its picture, its text, and what a click does.</summary>
internal sealed record SettingRow(string Icon, TextID Text, Callback Click)
{
    /// <summary>Shows rows below each other, and a button in each.</summary>
    /// <param name="height">From row to row.</param>
    public static IReadOnlyList<LayoutView> Build(LayoutView view, float height, IReadOnlyList<SettingRow> rows)
    {
        ItemsCreator items = view.Items("row", new Vector2(0, height), perRow: 1);
        items.InitItems(rows.Count, (row, index) =>
        {
            (string icon, TextID text, Callback click) = rows[index];
            row.Image("icon").Sprite = Stage.Pictures.Get("ui/" + icon);
            row.SetText("text", text);
            row.Root.Add<CommonButton>().Clicked += () => click();
        });
        return items.Items;
    }
}
