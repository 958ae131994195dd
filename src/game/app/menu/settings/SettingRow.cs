using Brenvik;

namespace Tesmer;

/// <summary>A row of the settings: its picture, its text, and what a click does.</summary>
/// <param name="Page">Where it leads, as the table of addresses calls it; none for what is within the game.</param>
internal sealed record SettingRow(string Icon, TextID Text, Callback Click, string? Page = null)
{
    /// <summary>Nobody is shown a way to a page that has no address.</summary>
    public bool LeadsSomewhere => Page == null || RemoteConfig.GetPage(Page) != "";

    /// <summary>Shows rows below each other, and a button in each.</summary>
    /// <param name="height">From row to row.</param>
    public static IReadOnlyList<LayoutView> Build(LayoutView view, float height, IReadOnlyList<SettingRow> rows)
    {
        ItemsCreator items = view.Items("row", new Vector2(0, height), perRow: 1);
        items.InitItems(rows.Count, (row, index) =>
        {
            SettingRow shown = rows[index];
            row.Image("icon").Sprite = Stage.Pictures.Get("ui/" + shown.Icon);
            row.SetText("text", shown.Text);
            row.Root.Add<CommonButton>().Clicked += () => shown.Click();
        });
        return items.Items;
    }
}
