using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Lets the player move a content that is larger than its window: by dragging, with a fling that runs out, soft ends and
/// the wheel. The content is a child whose rectangle is as large as all it holds.
/// </summary>
public sealed class ScrollView : Component, IDraggable, IScrollable
{
    private const float NotchLength = 150;

    /// <summary>How strongly the content is drawn back from beyond its ends, and to where it shall rest.</summary>
    private const float EndStiffness = 13;
    private const float GoalStiffness = 17;

    /// <summary>Who stops a content that is as fast as this, in units a second, wants nothing else with his touch.</summary>
    private const float FullFlight = 250;

    private ScrollAxis _x;
    private ScrollAxis _y;
    private bool _held;
    private Vector2 _grip;
    private Vector2? _goal;
    private Tween _journey;

    public UIRect Content { get; set; } = null!;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Where the window stands on the content: 0 to 1 from left to right and from the bottom to the top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Measure();
            Vector2 place = Content.AnchoredPosition;
            return new Vector2(Part(place.X, _x.High, _x.Low, whole: 0), Part(place.Y, _y.High, _y.Low, whole: 1));
        }
        set
        {
            Measure();
            MoveTo(Allowed(new Vector2(float.Lerp(_x.High, _x.Low, value.X), float.Lerp(_y.High, _y.Low, value.Y)), Content.AnchoredPosition));
        }
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition { get => NormalizedPosition.Y; set => NormalizedPosition = NormalizedPosition with { Y = value }; }

    /// <summary>Chooses where the content comes to rest, from where it would by itself.</summary>
    internal Func<Vector2, Vector2>? RestsAt { get; set; }

    /// <summary>The content moved; tells <see cref="NormalizedPosition"/>.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>Glides to a place on the content.</summary>
    public Tween GlideTo(Vector2 normalized, float seconds)
    {
        Halt();
        Vector2 from = NormalizedPosition;
        _journey = Tween.Value(this, 0, 1, seconds, part => NormalizedPosition = Vector2.Lerp(from, normalized, part)).Ease(EaseType.SineInOut);
        return _journey;
    }

    /// <summary>Stops every movement where it is.</summary>
    public void Halt()
    {
        (_x.Speed, _y.Speed, _goal) = (0, 0, null);
        _journey.Kill();
    }

    public bool Catch()
    {
        bool flew = _goal == null && MathF.Max(MathF.Abs(_x.Speed), MathF.Abs(_y.Speed)) > FullFlight;
        Halt();
        return flew;
    }

    /// <summary>A content that is seen whole stays where it is.</summary>
    public bool Wants(Vector2 way)
    {
        Measure();
        return MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal && _x.Low < _x.High : Vertical && _y.Low < _y.High;
    }

    public void OnDragBegin(Pointer pointer)
    {
        Halt();
        Measure();
        _held = true;
        Vector2 place = Content.AnchoredPosition;
        _grip = PlaceOf(pointer) - new Vector2(_x.Harden(place.X), _y.Harden(place.Y));
    }

    public void OnDrag(Pointer pointer)
    {
        Measure();
        Vector2 wanted = PlaceOf(pointer) - _grip;
        MoveTo(Allowed(new Vector2(_x.Soften(wanted.X), _y.Soften(wanted.Y)), Content.AnchoredPosition));
    }

    public void OnDragEnd(Pointer pointer)
    {
        _held = false;
        Vector2 speed = Allowed(pointer.SpeedIn(Content.Transform.Parent!), Vector2.Zero);
        (_x.Speed, _y.Speed) = (speed.X, speed.Y);
        if (RestsAt != null)
            _goal = RestFrom(Content.AnchoredPosition + new Vector2(_x.Range, _y.Range));
    }

    public bool OnScroll(Vector2 notches)
    {
        // A wheel turns upright, also over what goes sideways only.
        if (!Vertical && notches.X == 0)
            notches.X = -notches.Y;
        Measure();
        Vector2 from = _goal ?? Content.AnchoredPosition;
        Vector2 goal = Allowed(Within(from + new Vector2(-notches.X, -notches.Y) * NotchLength), from);
        if (_held || goal == from)
            return _held;
        _journey.Kill();
        _goal = RestsAt != null ? RestFrom(goal) : goal;
        return true;
    }

    protected override void OnDisable()
    {
        _held = false;
        Halt();
    }

    protected override void OnFrame()
    {
        if (_held || _journey.Playing)
            return;
        Measure();
        float stiffness = EndStiffness;
        if (_goal is { } goal)
        {
            _x.Low = goal.X;
            _x.High = goal.X;
            _y.Low = goal.Y;
            _y.High = goal.Y;
            stiffness = GoalStiffness;
        }
        float seconds = Stage.Time.UnscaledDelta;
        Vector2 place = Content.AnchoredPosition;
        Vector2 next = Allowed(new Vector2(_x.Advance(place.X, stiffness, seconds), _y.Advance(place.Y, stiffness, seconds)), place);
        if (next == _goal)
            _goal = null;
        MoveTo(next);
    }

    /// <summary>Finds out how far the content can go: it and the window may have changed.</summary>
    private void Measure()
    {
        Bounds window = Rect.Bounds;
        Bounds content = Content.Bounds;
        // Measured from where the content's anchors put its pivot.
        Vector2 pivot = new Vector2(Content.Transform.LocalPosition.X, Content.Transform.LocalPosition.Y) - Content.AnchoredPosition;
        _x.High = window.Left - content.Left - pivot.X;
        _y.Low = window.Top - content.Top - pivot.Y;
        // A content smaller than the window stays at the left and at the top.
        _x.Low = MathF.Min(window.Right - content.Right - pivot.X, _x.High);
        _y.High = MathF.Max(window.Bottom - content.Bottom - pivot.Y, _y.Low);
    }

    private Vector2 PlaceOf(Pointer pointer) => Content.Transform.Parent!.ToLocal(pointer.World);

    private Vector2 RestFrom(Vector2 place) => Allowed(Within(RestsAt!(place)), Content.AnchoredPosition);

    private Vector2 Within(Vector2 place) => new(Math.Clamp(place.X, _x.Low, _x.High), Math.Clamp(place.Y, _y.Low, _y.High));

    /// <summary>A place as far as this view scrolls that way, else another one.</summary>
    private Vector2 Allowed(Vector2 place, Vector2 other) => new(Horizontal ? place.X : other.X, Vertical ? place.Y : other.Y);

    private void MoveTo(Vector2 place)
    {
        if (place == Content.AnchoredPosition)
            return;
        Content.AnchoredPosition = place;
        Moved?.Invoke(NormalizedPosition);
    }

    /// <param name="whole">The answer for a content that is shown whole.</param>
    private static float Part(float value, float from, float to, float whole) => from == to ? whole : (value - from) / (to - from);
}
