using Tesmer;

namespace Brenvik;

/// <summary>
/// How popups come and go: the shade fades in, the body springs up from below the screen, and its buttons pop one after
/// another. Away it drops quickly and without a rebound.
/// </summary>
/// <remarks>The body never fades: texts with outlines would have to be painted apart, all of them at once.</remarks>
internal sealed class PopupSpring : Component, IPlayAnimation
{
    private const float ShowTime = 0.25f;
    private const float HideTime = 0.18f;

    private const float FirstPart = 0.12f;
    private const float PartStep = 0.06f;
    private const float PartTime = 0.18f;

    /// <summary>How strongly the body and its parts swing beyond their end: the body by 2 %, the parts by 8 %.</summary>
    private const float BodySwing = 0.8f, PartSwing = 1.52f;

    private readonly List<StageObject> _parts = [];
    private readonly List<CanvasGroup> _grounds = [];
    private Tween _movement;

    public LayoutView View { get; set; } = null!;

    /// <summary>How far down the body has to go until nobody sees it.</summary>
    private float Depth => View.Root.Rect.Height;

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
        _movement = Tween.Value(this, 0, 1, HideTime, Hide).Ease(EaseType.Linear).Unscaled().OnComplete(() => onComplete?.Invoke());
    }

    protected override void OnCreate()
    {
        foreach (Transform child in View.Root.Transform.Children)
            if (child.Object != View.Body)
                _grounds.Add(child.Object.GetOrAdd<CanvasGroup>());
        foreach (Transform child in View.Body.Transform.Children)
            if (child.Object.Name.EndsWith("button"))
                _parts.Add(child.Object);
    }

    private void Show(float seconds)
    {
        float part = MathF.Min(seconds / ShowTime, 1);
        Place(part, Swing(part, BodySwing));
        for (int i = 0; i < _parts.Count; i++)
        {
            float size = Swing(Math.Clamp((seconds - FirstPart - i * PartStep) / PartTime, 0, 1), PartSwing);
            _parts[i].Transform.LocalScale = new Vector3(size, size, 1);
        }
    }

    private void Hide(float part) => Place(1 - part, 1 - part * part);

    private void Place(float shade, float height)
    {
        foreach (CanvasGroup ground in _grounds)
            ground.Alpha = shade;
        View.Body.Rect.AnchoredPosition = new Vector2(0, Depth * (height - 1));
    }

    /// <summary>From 0 to 1, with one swing beyond.</summary>
    private static float Swing(float part, float strength)
    {
        float left = part - 1;
        return 1 + left * left * ((strength + 1) * left + strength);
    }
}
