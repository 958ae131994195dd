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

    private static readonly Color _usualShade = UIFactory.Ink.WithAlpha(0.55f);

    /// <summary>It goes, and keeps its shade for whatever follows.</summary>
    private static PopupSpring? _keeper;

    private readonly List<StageObject> _parts = [];
    private readonly List<CanvasGroup> _grounds = [];
    private Tween _movement;
    private PopupSpring? _below;
    private float _shade;
    private float _taken;
    private float _height;

    /// <summary>How far up the sign has to go until nobody sees it.</summary>
    private float _signHeight;

    /// <summary>It goes, and what lies above has no say in its shade any more.</summary>
    private bool _isLeaving;

    /// <summary>Begins to show it, as soon as all its pictures are there.</summary>
    private Action? _rise;

    /// <summary>When it rises without them. No click makes a disk faster.</summary>
    private float _latestRise;

    public LayoutView View { get; set; } = null!;

    /// <summary>Whether it darkens or covers what lies behind it.</summary>
    public bool HasGround => _grounds.Count > 0;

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
        (_below, Pace) = (FindBelow(), 1);
        (_isLeaving, _taken) = (false, TakeShade());
        // Buttons that come later keep nobody waiting.
        float seconds = MathF.Max(ShowTime, FirstPart + _parts.FindLastIndex(static part => part.ActiveSelf) * PartStep + PartTime);
        Show(0);
        Stage.Pictures.Recall(Object);
        _latestRise = Stage.Time.Passed + LongestWait;
        _rise = () => _movement = Tween.Value(this, 0, seconds, seconds, Show)
            .Ease(EaseType.Linear).Unscaled().Delay(Delay).TimeScale(Pace).OnComplete(() =>
            {
                Show(float.PositiveInfinity);
                if (HasGround)
                    LeftShade.Drop();
                onComplete?.Invoke();
            });
        RiseWhole();
    }

    public void OnClose(Callback? onComplete = null)
    {
        _rise = null;
        _movement.Kill();
        _below = FindBelow();
        _isLeaving = true;
        if (_below == null && HasGround)
            PassShade(FindAbove());
        (float shade, float height) = (_shade, _height);
        _movement = Tween.Value(this, 0, 1, HideTime, part => Place(_keeper == this ? shade : MathF.Min(shade * (1 - part), _shade), height * (1 - part * part)))
            .Ease(EaseType.Linear).Unscaled().TimeScale(Pace).OnComplete(() =>
            {
                if (_keeper == this)
                    LeaveShade(0);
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
        if (_below is { _isLeaving: false })
            _below.Darken(1 - shade);
        View.Body.Rect.AnchoredPosition = new Vector2(0, Depth * (height - 1));
        if (View.Sign != null)
            View.Sign.Rect.AnchoredPosition = new Vector2(0, _signHeight * (1 - height));
    }

    /// <summary>Takes over what another popup has left, or lies over it.</summary>
    /// <returns>How much shade there is already.</returns>
    private float TakeShade()
    {
        if (!HasGround)
            return 0;
        LeftShade.Keep();
        if (!GivesWay)
            return 0;
        float rest = LeftShade.Rest;
        LeftShade.Drop();
        if (_keeper.OrNone() is { Running: true } keeper && keeper != this)
        {
            (rest, keeper._shade) = (keeper._shade, 0);
            keeper.Darken(0);
        }
        _keeper = null;
        return rest;
    }

    /// <summary>
    /// Hands the shade to the popup above, which has just come. Where there is none it waits for whatever follows, if need be below a picture that fades.
    /// </summary>
    private void PassShade(PopupSpring? above)
    {
        if (above == null && GivesWay)
        {
            _keeper = this;
            return;
        }
        if (above is { GivesWay: true })
            above._taken = MathF.Max(above._taken, _shade + above._shade);
        else
            LeaveShade(HideTime);
        if (GivesWay)
            _shade = 0;
    }

    /// <param name="seconds">How long this popup can still be seen.</param>
    private void LeaveShade(float seconds)
    {
        Image? shade = _grounds.ConvertAll(static ground => ground.Object.Get<Image>()).Find(static image => image is { Sprite: null, Color.A: > 0 });
        LeftShade.Leave(Object, shade?.Color ?? _usualShade, _shade, seconds);
        if (_keeper == this)
            _keeper = null;
    }

    private void Darken(float shade)
    {
        foreach (CanvasGroup ground in _grounds)
            ground.Alpha = shade;
    }

    /// <summary>A shade gives way to that of the next popup: two would make it night. A picture that hides all behind it stays.</summary>
    private bool GivesWay => _grounds.TrueForAll(static ground => !ground.Object.ActiveSelf || ground.Object.Get<Image>() is null or { Sprite: null, Color.A: < 1 });

    /// <summary>The popup whose shade gives way to this one's; none when there is no other.</summary>
    private PopupSpring? FindBelow()
    {
        if (_grounds.Count == 0 || Transform.Parent is not { } parent)
            return null;
        for (int i = Transform.SiblingIndex - 1; i >= 0; i--)
            if (parent.Children[i].Object.Get<PopupSpring>() is { Running: true, _isLeaving: false, _grounds.Count: > 0 } other)
                return other.GivesWay ? other : null;
        return null;
    }

    /// <summary>The next popup above that has a shade of its own and stays.</summary>
    private PopupSpring? FindAbove()
    {
        IReadOnlyList<Transform> popups = Transform.Parent?.Children ?? [];
        for (int i = Transform.SiblingIndex + 1; i < popups.Count; i++)
            if (popups[i].Object.Get<PopupSpring>() is { Running: true, _isLeaving: false, _grounds.Count: > 0 } other)
                return other;
        return null;
    }

    /// <summary>From 0 to 1, with one swing beyond.</summary>
    private static float Swing(float part, float strength)
    {
        float left = part - 1;
        return 1 + left * left * ((strength + 1) * left + strength);
    }
}
