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

    /// <summary>How far the shadows and lamps of a sign reach beyond its parts.</summary>
    private const float SignMargin = 40;

    private const float FirstPart = 0.12f;
    private const float PartStep = 0.06f;
    private const float PartTime = 0.18f;

    /// <summary>How strongly the body and its parts swing beyond their end: the body by 2 %, the parts by 8 %.</summary>
    private const float BodySwing = 0.8f, PartSwing = 1.52f;

    private readonly List<StageObject> _parts = [];
    private readonly List<CanvasGroup> _grounds = [];
    private Tween _movement;
    private float _height;

    /// <summary>How far up the sign has to go until nobody sees it.</summary>
    private float _signHeight;

    /// <summary>Begins to show it, as soon as all its pictures are there.</summary>
    private Action? _rise;

    /// <summary>When it rises without them. No click makes a disk faster.</summary>
    private float _latestRise;

    public LayoutView View { get; set; } = null!;

    /// <summary>What it lays over all that is behind it: a shade or a picture. None for what is small.</summary>
    public Image? Ground => _grounds.Find(static ground => ground.Object.ActiveSelf)?.Object.Get<Image>();

    /// <summary>How much of its ground has come: 0 for nothing, 1 for all.</summary>
    public float Presence { get; private set; }

    /// <summary>It goes, or has gone.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>Seconds before anything is seen: what is closed in that time never flashes up.</summary>
    public float Delay { get; set; }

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
        (Pace, IsLeaving) = (1, false);
        // Buttons that come later keep nobody waiting.
        float seconds = MathF.Max(ShowTime, FirstPart + _parts.FindLastIndex(static part => part.ActiveSelf) * PartStep + PartTime);
        Show(0);
        Stage.Pictures.Recall(Object);
        _latestRise = Stage.Time.Passed + LongestWait;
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
        IsLeaving = true;
        (float presence, float height) = (Presence, _height);
        _movement = Tween.Value(this, 0, 1, HideTime, part => Place(presence * (1 - part), height * (1 - part * part)))
            .Ease(EaseType.Linear).Unscaled().TimeScale(Pace).OnComplete(() => onComplete?.Invoke());
    }

    /// <summary>Lets so much of its ground be seen. What lies above it may have darkened the screen already.</summary>
    public void ShowGround(float alpha)
    {
        foreach (CanvasGroup ground in _grounds)
            ground.Alpha = alpha;
    }

    protected override void OnCreate()
    {
        foreach (Transform child in View.Root.Transform.Children)
            if (child.Object != View.Body && child.Object != View.Sign)
                _grounds.Add(child.Object.GetOrAdd<CanvasGroup>());
        foreach (Transform child in View.Body.Transform.Children)
            if (child.Object.Name.EndsWith("button"))
                _parts.Add(child.Object);
        if (View.Sign == null)
            return;
        foreach (Transform child in View.Sign.Transform.Children)
            _signHeight = MathF.Max(_signHeight, child.Rect!.Height / 2 - child.Rect.AnchoredPosition.Y + SignMargin);
    }

    protected override void OnFrame() => RiseWhole();

    private void RiseWhole()
    {
        if (_rise is not { } rise || !(Stage.Pictures.ReadyNow || Stage.Time.Passed > _latestRise))
            return;
        _rise = null;
        rise();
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

    private void Place(float presence, float height)
    {
        (Presence, _height) = (presence, height);
        ShowGround(presence);
        View.Body.Rect.AnchoredPosition = new Vector2(0, Depth * (height - 1));
        if (View.Sign != null)
            View.Sign.Rect.AnchoredPosition = new Vector2(0, _signHeight * (1 - height));
    }

    /// <summary>From 0 to 1, with one swing beyond.</summary>
    private static float Swing(float part, float strength)
    {
        float left = part - 1;
        return 1 + left * left * ((strength + 1) * left + strength);
    }
}
