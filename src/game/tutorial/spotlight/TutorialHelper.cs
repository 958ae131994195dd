namespace Tesmer;

/// <summary>
/// The spotlight of lessons and demonstrations: a shade with one lit hole, and one bubble. Both come and go with a movement and tell
/// when they are there, so that a lesson can go on.
/// </summary>
public static class TutorialHelper
{
    /// <summary>Free round a lit thing of the interface, on each side.</summary>
    private const float OverlayBorder = 0.2f;

    /// <summary>Free round a lit lane, both sides together, on a board of full size. In the uppermost row there is less room.</summary>
    private const float OverlayHExpand = 0.2f, OverlayVExpand = 0.25f, OverlayVExpandOnTop = 0.15f;

    private static TutorialRectOverlay? _overlay;
    private static TutorialPopup? _popup;

    static TutorialHelper() => Stage.Closed += static () => (_overlay, _popup) = (null, null);

    /// <summary>What is lit now; none without a shade.</summary>
    private static Vector2? Lit => _overlay.OrNone() is { Object.ActiveSelf: true } overlay ? overlay.OverlayPosition : null;

    private static TutorialRectOverlay Overlay
    {
        get
        {
            if (_overlay.OrNone() is { } existing)
                return existing;
            _overlay = TutorialFactory.Instance.RectOverlayBlueprint.Create().Get<TutorialRectOverlay>()!;
            _overlay.OverlayAlpha = MainGameConfig.Instance.TutorialOverlayStartAlpha;
            _overlay.Object.SetActive(false);
            return _overlay;
        }
    }

    /// <summary>Lights a thing of the interface.</summary>
    public static void ShowOverlay(UIRect element, Callback? callback, float duration = -1)
    {
        element.GetAABB(out float left, out float top, out float right, out float bottom);
        element.Transform.Object.Get<Padding>()?.Add(ref left, ref top, ref right, ref bottom);
        ShowOverlay(
            new Vector2(left + right, top + bottom) / 2, MathF.Abs(right - left) + 2 * OverlayBorder, MathF.Abs(top - bottom) + 2 * OverlayBorder,
            callback, duration);
    }

    /// <summary>Lights a lane of the board.</summary>
    public static void ShowOverlay(Cell startCell, Cell endCell, Direction direction, Callback? callback)
    {
        GetPositionAndSize(startCell, endCell, direction, out Vector2 position, out float width, out float height);
        ShowOverlay(position, width, height, callback);
    }

    /// <summary>The hole closes in on its place while the shade rises. One that is lit already goes out first.</summary>
    /// <param name="duration">In seconds; less than 0 for the usual time.</param>
    public static void ShowOverlay(Vector2 position, float width, float height, Callback? callback, float duration = -1)
    {
        TutorialRectOverlay overlay = Overlay;
        if (overlay.Object.ActiveSelf)
        {
            HideOverlay(() => ShowOverlay(position, width, height, callback));
            return;
        }
        MainGameConfig config = MainGameConfig.Instance;
        Vector2 target = new(width, height);
        Vector2 extra = config.TutorialOverlayExtra < 0
            ? GetSizeToEnvelopCamera(position, width, height) - target
            : new Vector2(2 * config.TutorialOverlayExtra * (Board.Instance?.CellSize ?? Configs.BoardCellSize));
        float alpha = overlay.OverlayAlpha;
        overlay.SetPosition(position);
        Close(0);
        overlay.ForceUpdate();
        overlay.Object.SetActive(true);
        Tween.Value(overlay, 0, 1, duration < 0 ? config.TutorialOverlayShowDuration : duration, Close)
            .Ease(EaseType.Linear).Unscaled().OnComplete(() => callback?.Invoke());

        void Close(float part)
        {
            Vector2 size = target + extra * (1 - Easers.SineOut(part));
            overlay.SetOverlaySize(size.X, size.Y);
            overlay.OverlayAlpha = float.Lerp(alpha, config.TutorialOverlayEndAlpha, part);
        }
    }

    public static void HideOverlay(Callback? callback = null)
    {
        if (_overlay.OrNone() is not { Object.ActiveSelf: true } overlay)
        {
            callback?.Invoke();
            return;
        }
        Tween.Kill(overlay);
        Tween.Value(overlay, overlay.OverlayAlpha, 0, MainGameConfig.Instance.TutorialOverlayHideDuration, alpha => overlay.OverlayAlpha = alpha)
            .Ease(EaseType.Linear).Unscaled().OnComplete(() =>
            {
                overlay.Object.SetActive(false);
                callback?.Invoke();
            });
    }

    /// <summary>The hole round a lane.</summary>
    public static void GetPositionAndSize(Cell startCell, Cell endCell, Direction direction, out Vector2 position, out float width, out float height)
    {
        Board board = Board.Instance!;
        float scale = board.CellSize / board.UnscaledCellSize;
        (Vector3 start, Vector3 end) = (startCell.Position, endCell.Position);
        position = new Vector2(direction.IsHorizontal() ? (start.X + end.X) / 2 : start.X, direction.IsHorizontal() ? start.Y : (start.Y + end.Y) / 2);
        int columns = direction.IsHorizontal() ? Math.Abs(endCell.Column - startCell.Column) + 1 : 1;
        int rows = direction.IsHorizontal() ? 1 : Math.Abs(endCell.Row - startCell.Row) + 1;
        width = columns * board.CellSize + OverlayHExpand * scale;
        height = rows * board.CellSize + (startCell.Row < 1 ? OverlayVExpandOnTop : OverlayVExpand) * scale;
    }

    /// <summary>The smallest hole round the same middle through which all can be seen.</summary>
    public static Vector2 GetSizeToEnvelopCamera(Vector2 position, float width, float height)
    {
        Bounds view = Context.MainCamera!.Bounds;
        return new Vector2(
            MathF.Max(width, 2 * MathF.Max(position.X - view.Left, view.Right - position.X)),
            MathF.Max(height, 2 * MathF.Max(position.Y - view.Bottom, view.Top - position.Y)));
    }

    /// <summary>Shows a bubble at a row of the board, or in the board's middle.</summary>
    /// <inheritdoc cref="TutorialPopupParams"/>
    public static void ShowPopup(
        string text, PopupPosition? position, bool raycastTarget, Callback? showDone = null, Callback? hide = null, Callback? hideDone = null)
    {
        Board board = Board.Instance!;
        Vector3 place = position is { } row ? new Vector3(0, board.Top - (row.Row + 0.5f) * board.CellSize, 0) : board.Transform.Position;
        ShowPopup(new TutorialPopupParams(text, new Vector2(place.X, place.Y), position?.Pivot ?? Pivot.Center, raycastTarget, showDone, hide, hideDone));
    }

    /// <summary>
    /// Shows a bubble. One that was there before goes without a word to those who waited for it. One that can't be shown counts as read.
    /// </summary>
    public static void ShowPopup(TutorialPopupParams popup)
    {
        HidePopup();
        TutorialPopup bubble = TutorialFactory.Instance.TutorialPopup.Create(Context.MainCanvas!.Transform).Get<TutorialPopup>()!;
        if (bubble.IsReadable && Stage.Try(() => bubble.Show(popup, Lit)))
        {
            _popup = bubble;
            return;
        }
        bubble.Object.Destroy();
        Stage.Post(() =>
        {
            popup.ShowDone?.Invoke();
            if (!popup.RaycastTarget)
                return;
            popup.Hide?.Invoke();
            popup.HideDone?.Invoke();
        });
    }

    public static void HidePopup(Callback? callback = null)
    {
        TutorialPopup? popup = _popup.OrNone();
        _popup = null;
        if (popup != null)
            popup.Hide(callback);
        else
            callback?.Invoke();
    }
}
