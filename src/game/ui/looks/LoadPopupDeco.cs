using Tesmer;

namespace Brenvik;

/// <summary>Hangs lights on the boards of popups and puts presents at their feet, while it is Christmas.</summary>
internal static class LoadPopupDeco
{
    /// <summary>The board for which the decorations were drawn, and how far up from its edges their middles lie.</summary>
    private const float BoardWidth = 988, TopHeight = -30, BottomHeight = 50;

    /// <summary>Where one of these leaves less room below it than the presents need, they stand lower.</summary>
    private static readonly string[] _innerBoards = ["field", "middle board", "pack"];
    private const float LeastRoom = 100, LowHeight = -10;

    private const float ScreenWidth = 1080;

    /// <summary>Banners have no room for it.</summary>
    private const float LowestBoard = 600;

    private const string Top = "meta/christmas-popup-top", Bottom = "meta/christmas-popup-bottom";

    private static bool IsChristmas => EventAssetBundle.Activated && SpecialEventManager.CurrentEventType == SpecialEventType.Xmas;

    /// <summary>Lets the pictures be read before the first popup comes.</summary>
    public static void Preload()
    {
        if (IsChristmas)
            Stage.Pictures.Preload([Top, Bottom]);
    }

    /// <summary>Decorates a popup that was just built.</summary>
    public static void Load(LayoutView view)
    {
        if (!IsChristmas || !view.Has("board") || view["board"].Get<Image>()?.Sprite is not { } sprite || !sprite.Name.StartsWith("ui/popup-board"))
            return;
        UIRect board = view["board"].Rect;
        if (board.Height < LowestBoard)
            return;
        UIRect? full = _innerBoards.Where(view.Has).Select(name => view[name].Rect).FirstOrDefault(inner => RoomBelow(inner, board) < LeastRoom);
        int place = full?.Transform.Parent == board.Transform ? full.Transform.SiblingIndex + 1 : 0;
        // It has a gap for the title, and an awning would leave only its tips.
        if (view.Has("title board") && !view.Has("awning"))
            Add(board, Top, 1, TopHeight, place);
        Add(board, Bottom, 0, full != null ? LowHeight : BottomHeight, place);
    }

    private static float RoomBelow(UIRect inner, UIRect board)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        inner.GetWorldCorners(corners);
        float bottom = corners[0].Y;
        board.GetWorldCorners(corners);
        return (bottom - corners[0].Y) / (corners[1].Y - corners[0].Y) * board.Height;
    }

    /// <param name="edge">1 for the upper edge of the board, 0 for the lower one: with it the decoration moves when the board grows.</param>
    private static void Add(UIRect board, string picture, float edge, float height, int place)
    {
        Image image = new StageObject(picture, board.Transform).Add<Image>();
        (image.Sprite, image.TakesPointer) = (Stage.Pictures.Get(picture), false);
        image.SetNativeSize();
        // It reaches a little beyond the board, but never beyond the screen.
        float scale = MathF.Min(board.Width / BoardWidth, ScreenWidth / image.Rect.Width);
        image.Transform.SetScale(scale);
        image.Rect.Anchor(new Vector2(0.5f, edge));
        image.Rect.AnchoredPosition = new Vector2(0, height * scale);
        image.Transform.SiblingIndex = place;
    }
}
