/*
 * Shows a notice that unfolds sideways while it rises, then fades and switches its object off.
 * Each call to OnShowNotice resets opacity, place and width before it starts the movement again.
 */
namespace Tesmer;

/// <inheritdoc cref="IPopupNotice"/>
public sealed class PopupNotice : BasePopup, IPopupNotice
{
    private const float Rise = 350;
    private const float RiseTime = 1.2f;
    private const float FadeTime = 0.25f;

    private StageObject _notice = null!;
    private CanvasGroup _group = null!;
    private Vector2 _start;

    /// <summary>Shows new words from below, also while others are still rising.</summary>
    public void OnShowNotice(string message)
    {
        Tween.Kill(_notice);
        View.SetText("notice text", message);
        (_group.Alpha, _notice.Rect.AnchoredPosition, _notice.Transform.LocalScale) = (1, _start, new Vector3(0, 1, 1));
        Object.SetActive(true);
        Tween.ScaleX(_notice.Transform, 1, FadeTime).Ease(EaseType.BackOut).Unscaled();
        // The fade begins only when the rise is complete, so a notice lasts 1.2 + 0.25 = 1.45
        // seconds, even while game time stands still.
        Tween.AnchoredY(_notice.Rect, _start.Y + Rise, RiseTime).Unscaled().OnComplete(() =>
            Tween.Value(_group, 1, 0, FadeTime, alpha => _group.Alpha = alpha).Unscaled().OnComplete(() => Object.SetActive(false)));
    }

    protected override void OnCreate()
    {
        _notice = View["notice"];
        _notice.Get<Image>()!.TakesPointer = false;
        _group = _notice.Add<CanvasGroup>();
        // Read before anything has moved, so that each notice starts from the same place.
        _start = _notice.Rect.AnchoredPosition;
        // What opens meanwhile doesn't cover the words.
        Object.OverrideUISortingOrder(SortingOrders.SortingOrderNotice);
    }
}
