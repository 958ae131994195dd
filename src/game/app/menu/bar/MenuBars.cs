using Brenvik;

namespace Tesmer;

/// <summary>Brings the menu in and out: its bars slide over the edges of the screen, and what lies on the pages fades.</summary>
public sealed class MenuBars : Component, IPlayAnimation
{
    private const float ShowTime = 0.35f;
    private const float HideTime = 0.2f;

    /// <summary>So far a bar reaches beyond its own height: its tabs and badges stand out.</summary>
    private const float Overhang = 90;

    private UIRect _top = null!;
    private UIRect _bottom = null!;
    private CanvasGroup _pages = null!;
    private Vector2 _topPlace;
    private Vector2 _bottomPlace;
    private float _shown;
    private Tween _movement;

    public LayoutView View { get; set; } = null!;

    public void OnOpen(Callback? onComplete = null) => Move(1, ShowTime, EaseType.CubeOut, onComplete);

    public void OnClose(Callback? onComplete = null) => Move(0, HideTime, EaseType.SineIn, onComplete);

    protected override void OnCreate()
    {
        (_top, _bottom) = (View["top bar"].Rect, View["tab bar"].Rect);
        (_topPlace, _bottomPlace) = (_top.AnchoredPosition, _bottom.AnchoredPosition);
        _pages = View["pages"].GetOrAdd<CanvasGroup>();
        Place(0);
    }

    private void Move(float to, float seconds, EaseType ease, Callback? onComplete)
    {
        _movement.Kill();
        _movement = Tween.Value(this, _shown, to, seconds, Place).Ease(ease).Unscaled().OnComplete(() => onComplete?.Invoke());
    }

    private void Place(float shown)
    {
        _shown = shown;
        _top.AnchoredPosition = _topPlace + new Vector2(0, (1 - shown) * (_top.Height + Overhang));
        _bottom.AnchoredPosition = _bottomPlace - new Vector2(0, (1 - shown) * (_bottom.Height + Overhang));
        _pages.Alpha = Math.Clamp(shown, 0, 1);
    }
}
