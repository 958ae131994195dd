using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Lets the player move a content that is larger than its window: by dragging, with a fling that runs out, soft ends and
/// the wheel. The content is a child whose rectangle is as large as all it holds.
/// </summary>
public sealed class ScrollView : Component, IDraggable, IScrollable, IPressable
{
    /// <summary>The part of a fling's speed that is left after a second.</summary>
    private const float Glide = 0.05f;

    /// <summary>How stiff the ends are: the share of the way back that is made in a second, as an exponent.</summary>
    private const float Pull = 14;

    private const float NotchLength = 150;
    private const float SlowestFling = 12;

    private Vector2 _speed;
    private bool _held;
    private Tween _journey;

    public UIRect Content { get; set; } = null!;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Where the window stands on the content: 0 to 1 from left to right and from the bottom to the top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            (Vector2 lowest, Vector2 highest) = Limits();
            Vector2 place = Content.AnchoredPosition;
            return new Vector2(Part(place.X, highest.X, lowest.X, whole: 0), Part(place.Y, highest.Y, lowest.Y, whole: 1));
        }
        set
        {
            (Vector2 lowest, Vector2 highest) = Limits();
            MoveTo(highest + (lowest - highest) * value);
        }
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition { get => NormalizedPosition.Y; set => NormalizedPosition = NormalizedPosition with { Y = value }; }

    /// <summary>0 at the left, 1 at the right.</summary>
    public float HorizontalPosition { get => NormalizedPosition.X; set => NormalizedPosition = NormalizedPosition with { X = value }; }

    /// <summary>The content moved; tells <see cref="NormalizedPosition"/>.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>Glides to a place on the content.</summary>
    public Tween GlideTo(Vector2 normalized, float seconds)
    {
        Halt();
        Vector2 from = NormalizedPosition;
        _journey = Tween.Value(this, 0, 1, seconds, part => NormalizedPosition = Vector2.Lerp(from, normalized, part)).Ease(EaseType.SineOut);
        return _journey;
    }

    /// <summary>Stops every movement where it is.</summary>
    public void Halt()
    {
        _speed = Vector2.Zero;
        _journey.Kill();
    }

    public void OnPointerDown(Pointer pointer) => Halt();

    public void OnPointerUp(Pointer pointer) { }

    public bool Wants(Vector2 way) => Enabled && (MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical);

    public void OnDragBegin(Pointer pointer)
    {
        Halt();
        _held = true;
    }

    public void OnDrag(Pointer pointer)
    {
        Vector2 way = Allowed(ToContent(pointer.Moved));
        Vector2 beyond = Beyond();
        // Past an end the content follows half as far.
        if (beyond.X * way.X > 0)
            way.X *= 0.5f;
        if (beyond.Y * way.Y > 0)
            way.Y *= 0.5f;
        MoveTo(Content.AnchoredPosition + way);
        float seconds = MathF.Max(Stage.Time.UnscaledDelta, 0.001f);
        _speed = Vector2.Lerp(_speed, way / seconds, 0.6f);
    }

    public void OnDragEnd(Pointer pointer)
    {
        _held = false;
        if (pointer.Moved == Vector2.Zero)
            _speed *= 0.3f;
    }

    public bool OnScroll(Vector2 notches)
    {
        Vector2 way = Allowed(new Vector2(notches.X, -notches.Y) * NotchLength);
        if (!Enabled || way == Vector2.Zero)
            return false;
        Halt();
        (Vector2 lowest, Vector2 highest) = Limits();
        Vector2 from = Content.AnchoredPosition;
        Vector2 to = Vector2.Clamp(from + way, lowest, highest);
        _journey = Tween.Value(this, 0, 1, 0.15f, part => MoveTo(Vector2.Lerp(from, to, part))).Ease(EaseType.SineOut);
        return from != to;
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
        float seconds = Stage.Time.UnscaledDelta;
        Vector2 beyond = Beyond();
        Vector2 place = Content.AnchoredPosition;
        Vector2 next = place + _speed * seconds;
        if (beyond != Vector2.Zero)
        {
            next -= beyond * (1 - MathF.Exp(-Pull * seconds));
            _speed *= MathF.Exp(-Pull * seconds);
            if (beyond.Length() < 0.5f)
                next = place - beyond;
        }
        _speed *= MathF.Pow(Glide, seconds);
        if (_speed.Length() < SlowestFling)
            _speed = Vector2.Zero;
        if (next != place)
            MoveTo(next);
    }

    /// <summary>The content's place with its right upper end in the window, and with its left lower end.</summary>
    private (Vector2 Lowest, Vector2 Highest) Limits()
    {
        Bounds window = Rect.Bounds;
        Bounds content = Content.Bounds;
        // Measured from where the content's anchors put its pivot.
        Vector2 pivot = new Vector2(Content.Transform.LocalPosition.X, Content.Transform.LocalPosition.Y) - Content.AnchoredPosition;
        var highest = new Vector2(window.Left - content.Left, window.Bottom - content.Bottom);
        var lowest = new Vector2(window.Right - content.Right, window.Top - content.Top);
        // A content smaller than the window stays at the left and at the top.
        if (content.Width <= window.Width)
            lowest.X = highest.X;
        if (content.Height <= window.Height)
            highest.Y = lowest.Y;
        return (Vector2.Min(lowest, highest) - pivot, Vector2.Max(lowest, highest) - pivot);
    }

    private Vector2 Beyond()
    {
        (Vector2 lowest, Vector2 highest) = Limits();
        Vector2 place = Content.AnchoredPosition;
        return Allowed(place - Vector2.Clamp(place, lowest, highest));
    }

    private Vector2 Allowed(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    private Vector2 ToContent(Vector2 pixels) => pixels * (Canvas.ReferenceWidth / Stage.Screen.Width);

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
