/*
 * Shows the credits in a scrolling window, with the player's name and portrait. OnCreate builds
 * the scroll view and measures the list once; OnOpenPopup relies on both, and sets name, height
 * and position anew at each opening.
 */
namespace Tesmer;

/// <summary>Who made the game. Its button leads to help.</summary>
public sealed class PopupCredit : BasePopupHasButton, ICredit
{
    private ScrollView _scroll = null!;
    private float _height;

    public override void OnOpenPopup()
    {
        View["player name"].GetOrAdd<UserNameStyle>().SetText(GamePrefs.UserName, UIFactory.MyNameType);
        // Who has no name yet can't be thanked by it.
        bool isNamed = GamePrefs.UserName.Length > 0;
        View["player"].SetActive(isNamed);
        // Reckoned from the full height, not the present one, so that repeated openings don't
        // shrink the list: 1000 with a player row of 200 gives 800 each time.
        _scroll.Content.Height = isNamed ? _height : _height - View["player"].Rect.Height;
        _scroll.VerticalPosition = 1;
    }

    protected override void OnClickButton() => Configs.OpenHelp();

    protected override void OnCreate()
    {
        base.OnCreate();
        View["player portrait"].Add<UserPortrait>(portrait => portrait.Border = View.Image("player border"));
        StageObject window = View["credits"].Transform.Parent!.Object;
        window.GetOrAdd<Image>().Color = Color.Clear;
        _scroll = window.Add<ScrollView>(scroll => scroll.Content = HangInWindow(View["credits"].Rect));
        _height = _scroll.Content.Height;
        Image shade = View.Image("scroll shade");
        // Otherwise it could catch drags meant for the list.
        shade.TakesPointer = false;
        _scroll.Moved += place => shade.Object.SetActive(place.Y > 0.02f);
    }

    /// <summary>The list begins at the window's upper edge.</summary>
    private static UIRect HangInWindow(UIRect list)
    {
        // Kept before the anchors change and set again after them, since a rect's size can depend
        // on its anchors.
        Vector2 size = list.Size;
        (list.AnchorMin, list.AnchorMax, list.Pivot) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        (list.Size, list.AnchoredPosition) = (size, Vector2.Zero);
        return list;
    }
}
