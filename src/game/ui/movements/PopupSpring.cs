using Tesmer;

namespace Brenvik;

/// <summary>
/// How popups come and go: the shade fades in, the body springs up from below the screen, and its buttons pop one after
/// another; what hangs above comes from there. Away it drops quickly and without a rebound.
/// </summary>
/// <remarks>The body never fades: texts with outlines would have to be painted apart, all of them at once.</remarks>
internal sealed class PopupSpring : Component, IPlayAnimation
{
    private const float ShowTime = 0.25f;
    private const float HideTime = 0.18f;

    /// <summary>How long a slow disk may keep it from rising.</summary>
    private const float LongestWait = 1;

    /// <summary>How far up the sign has to go until nobody sees it.</summary>
    private const float SignHeight = 260;

    private const float FirstPart = 0.12f;
    private const float PartStep = 0.06f;
    private const float PartTime = 0.18f;

    /// <summary>How strongly the body and its parts swing beyond their end: the body by 2 %, the parts by 8 %.</summary>
    private const float BodySwing = 0.8f, PartSwing = 1.52f;

    /// <summary>The shade that the last popup has left to its successor, and when.</summary>
    private static (float Shade, float Time) _left;

    private readonly List<StageObject> _parts = [];
    private readonly List<CanvasGroup> _grounds = [];
    private Tween _movement;
    private PopupSpring? _below;
    private float _shade;
    private float _taken;
    private float _height;

    /// <summary>Begins to show it, as soon as all its pictures are there.</summary>
    private Action? _rise;
    private float _patience;

    public LayoutView View { get; set; } = null!;

    /// <summary>Seconds before anything is seen: what is closed in that time never flashes up.</summary>
    public float Delay { get; set; }

    /// <summary>Another popup follows as soon as this one has gone: the shade stays for it, and the screen doesn't flicker.</summary>
    public bool LeavesShade { get; set; }

    /// <summary>How fast it comes and goes, now too. Each opening begins at the usual pace.</summary>
    public float Pace
    {
        get;
        set
        {
            field = value;
            _movement.TimeScale(value);
        }
    } = 1;

    /// <summary>How far down the body has to go until nobody sees it.</summary>
    private float Depth => View.Root.Rect.Height;

    public void OnOpen(Callback? onComplete = null)
    {
        _movement.Kill();
        (_below, Pace) = (FindBelow(), 1);
        _taken = _left.Time == Stage.Time.UnscaledNow ? _left.Shade : 0;
        _left = default;
        // Buttons that come later keep nobody waiting.
        float seconds = MathF.Max(ShowTime, FirstPart + _parts.FindLastIndex(static part => part.ActiveSelf) * PartStep + PartTime);
        Show(0);
        Stage.Pictures.Recall(Object);
        _patience = LongestWait;
        _rise = () => _movement = Tween.Value(this, 0, seconds, seconds, Show)
            .Ease(EaseType.Linear).Unscaled().Delay(Delay).TimeScale(Pace).OnComplete(() =>
            {
                Show(float.PositiveInfinity);
                onComplete?.Invoke();
            });
        RiseWhole();
    }

    public void OnClose(Callback? onComplete = null)
    {
        _rise = null;
        _movement.Kill();
        _below = FindBelow();
        (float shade, float height) = (_shade, _height);
        _movement = Tween.Value(this, 0, 1, HideTime, part => Place(LeavesShade ? shade : shade * (1 - part), height * (1 - part * part)))
            .Ease(EaseType.Linear).Unscaled().TimeScale(Pace).OnComplete(() =>
            {
                if (LeavesShade)
                    _left = (shade, Stage.Time.UnscaledNow);
                onComplete?.Invoke();
            });
    }

    protected override void OnCreate()
    {
        foreach (Transform child in View.Root.Transform.Children)
            if (child.Object != View.Body && child.Object != View.Sign)
                _grounds.Add(child.Object.GetOrAdd<CanvasGroup>());
        foreach (Transform child in View.Body.Transform.Children)
            if (child.Object.Name.EndsWith("button"))
                _parts.Add(child.Object);
    }

    protected override void OnFrame()
    {
        _patience -= Stage.Time.UnscaledDelta;
        RiseWhole();
    }

    private void RiseWhole()
    {
        if (_rise is not { } rise || !(Stage.Pictures.ReadyNow || _patience < 0))
            return;
        _rise = null;
        rise();
    }

    private void Show(float seconds)
    {
        float part = MathF.Min(seconds / ShowTime, 1);
        Place(MathF.Max(part, _taken), Swing(part, BodySwing));
        for (int i = 0; i < _parts.Count; i++)
        {
            float size = Swing(Math.Clamp((seconds - FirstPart - i * PartStep) / PartTime, 0, 1), PartSwing);
            _parts[i].Transform.LocalScale = new Vector3(size, size, 1);
        }
    }

    private void Place(float shade, float height)
    {
        (_shade, _height) = (shade, height);
        Darken(shade);
        _below?.Darken(1 - shade);
        View.Body.Rect.AnchoredPosition = new Vector2(0, Depth * (height - 1));
        if (View.Sign != null)
            View.Sign.Rect.AnchoredPosition = new Vector2(0, SignHeight * (1 - height));
    }

    private void Darken(float shade)
    {
        foreach (CanvasGroup ground in _grounds)
            ground.Alpha = shade;
    }

    /// <summary>A shade gives way to that of the next popup: two would make it night. A picture that hides all behind it stays.</summary>
    private bool GivesWay => _grounds.TrueForAll(static ground => ground.Object.Get<Image>() is null or { Sprite: null, Color.A: < 1 });

    /// <summary>The popup whose shade gives way to this one's; none when there is no other.</summary>
    private PopupSpring? FindBelow()
    {
        if (_grounds.Count == 0 || Transform.Parent is not { } parent)
            return null;
        for (int i = Transform.SiblingIndex - 1; i >= 0; i--)
            if (parent.Children[i].Object.Get<PopupSpring>() is { Running: true, _grounds.Count: > 0 } other)
                return other.GivesWay ? other : null;
        return null;
    }

    /// <summary>From 0 to 1, with one swing beyond.</summary>
    private static float Swing(float part, float strength)
    {
        float left = part - 1;
        return 1 + left * left * ((strength + 1) * left + strength);
    }
}
