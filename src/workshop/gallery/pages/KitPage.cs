/*
 * Builds the ranking layout with two tabs, one for a long list and one for buttons with switches.
 * The controls become a sibling of the list under the same parent, and the tab group pairs each
 * tab button with one of the two. The list gets FillRow to dress a row by its index, so no rows
 * are stored: texts, pictures and medals follow from the index.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>What popups are made of: tabs, a list of a thousand rows, buttons that can't be used, switches.</summary>
internal static class KitPage
{
    private const int Rows = 1000;
    private const float RowStep = 166;
    private const int Medals = 3;
    private const int Me = 8;

    private static readonly string[] _colors = ["green", "blue", "red", "orange", "purple", "yellow", "pink"];

    public static void Build()
    {
        GameStart.Load();
        LayoutView view = Layout.Get("ranking-page").Build(Easel.Canvas("#a2e06e"));
        view["waiting"].SetActive(false);
        Transform controls = AddControls(view["list"].Transform.Parent!);
        ListView list = view.List("list", "row", RowStep, FillRow);
        list.Show(Rows);

        TabGroup tabs = view.Root.Add<TabGroup>(group => group.Board = view["page board"].Rect);
        tabs.Add(view.Button("tab 1"), list.Object);
        tabs.Add(view.Button("tab 2"), controls.Object);
        tabs.ResetTabs();
    }

    private static void FillRow(int index, LayoutView row)
    {
        bool isMe = index == Me;
        row["separator"].SetActive(false);
        // The first arm that fits wins: 0 gets its own picture, 1 and 2 the top one, 8 the
        // player's, and the rest the plain one. Me must stay at or above Medals, or the player's
        // picture would never be chosen.
        row.Image("content").Sprite = Stage.Pictures.Get(index switch
        {
            0 => "meta/ranking-row-first",
            < Medals => "meta/ranking-row-top",
            Me => "meta/ranking-row-own",
            _ => "meta/ranking-row-plain",
        });
        Image board = row.Image("place");
        board.Sprite = Stage.Pictures.Get(index < Medals ? $"meta/ranking-medal-{(index + 1).ToText()}" : "meta/ranking-number-board");
        board.SetNativeSize();
        // Medal places get an empty text rather than being skipped, so the result depends only on
        // the index, not on what the row showed before.
        row.Label("number").Text = index < Medals ? "" : (index + 1).ToText();
        row.Label("name").Text = isMe ? "You" : Configs.name_ranking[index % Configs.name_ranking.Length];
        // Falls by 3 a row, from 5000 at index 0 to 2003 at index 999.
        row.SetText("level", TextID.Text_Level, Rows * 5 - index * 3);
        row.Label("stars").Text = (13000 - index * 12).ToScoresString();
        row.Image("portrait").Sprite = UIFactory.GetAvatar(index % (int)UserAvatarType.Limit);
        row.Image("border").Sprite = UIFactory.GetAvatarBorder(index % (int)UserAvatarBorderType.Limit);
    }

    /// <summary>Buttons of all colours, each beside a switch that grays it.</summary>
    private static Transform AddControls(Transform parent)
    {
        var page = new StageObject("controls", parent);
        page.Rect.Stretch();
        for (int i = 0; i < _colors.Length; i++)
        {
            float y = 480 - i * 160;
            Image face = Easel.Image(page.Transform, $"ui/button-large-{_colors[i]}", -130, y, 520, 136);
            Easel.Text(face.Transform, _colors[i], 0, 6, 440, 100, 66, outline: "#1b2f86");
            var button = face.Object.Add<CommonButton>();
            face.Object.Add<ButtonSkin>();
            StageObject track = Easel.Image(page.Transform, "ui/toggle-track-off", 290, y).Object;
            track.Add<SlidingSwitch>();
            track.Add<ToggleBehaviour>().Show(true);
            // The variable button is declared inside the loop, so each switch acts only on the
            // button beside it.
            track.GetOrAdd<Toggle>().Changed += isOn => button.Interactable = isOn;
        }
        return page.Transform;
    }
}
