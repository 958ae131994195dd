using Tesmer;

namespace Brenvik;

/// <summary>
/// How popups come and go: the shade fades in, the body springs in from below, and its buttons pop one after another.
/// Away it goes quickly and without a rebound.
/// </summary>
internal sealed class PopupSpring : Component, IPlayAnimation
{
    private const float ShowTime = 0.25f;
    private const float HideTime = 0.18f;
    private const float Depth = 420;
    private const float SmallestScale = 0.7f;

    private const float FirstPart = 0.12f;
    private const float PartStep = 0.06f;
    private const float PartTime = 0.18f;

    private readonly List<StageObject> _parts = [];
    private CanvasGroup _group = null!;
    private CanvasGroup _bodyGroup = null!;
    private Tween _movement;

    public LayoutView View { get; set; } = null!;

    public void OnOpen(Callback? onComplete = null)
    {
        _movement.Kill();
        float seconds = MathF.Max(ShowTime, FirstPart + (_parts.Count - 1) * PartStep + PartTime);
        Show(0);
        _movement = Tween.Value(this, 0, seconds, seconds, Show).Ease(EaseType.Linear).Unscaled().OnComplete(() => onComplete?.Invoke());
    }

    public void OnClose(Callback? onComplete = null)
    {
        _movement.Kill();
        _movement = Tween.Value(this, 0, 1, HideTime, Hide).Ease(EaseType.QuadIn).Unscaled().OnComplete(() => onComplete?.Invoke());
    }

    protected override void OnCreate()
    {
        (_group, _bodyGroup) = (View.Root.GetOrAdd<CanvasGroup>(), View.Body.GetOrAdd<CanvasGroup>());
        foreach (Transform child in View.Body.Transform.Children)
            if (child.Object.Name.EndsWith("button"))
                _parts.Add(child.Object);
    }

    private void Show(float seconds)
    {
        float part = Math.Clamp(seconds / ShowTime, 0, 1);
        _group.Alpha = MathF.Min(part * 2, 1);
        _bodyGroup.Alpha = 1;
        float way = Spring(part);
        Place(-Depth * (1 - way), SmallestScale + (1 - SmallestScale) * way);
        for (int i = 0; i < _parts.Count; i++)
        {
            float size = Spring(Math.Clamp((seconds - FirstPart - i * PartStep) / PartTime, 0, 1));
            _parts[i].Transform.LocalScale = new Vector3(size, size, 1);
        }
    }

    private void Hide(float part)
    {
        _group.Alpha = 1 - part;
        Place(-Depth / 3 * part, 1 - (1 - SmallestScale) * part);
    }

    private void Place(float y, float scale)
    {
        View.Body.Rect.AnchoredPosition = new Vector2(0, y);
        View.Body.Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    /// <summary>From 0 to 1 with one swing beyond.</summary>
    private static float Spring(float part)
    {
        // A curve of the third degree whose crest lies at 1 + Overshoot.
        const float Back = 1.52f;
        float left = part - 1;
        return 1 + left * left * ((Back + 1) * left + Back);
    }
}
