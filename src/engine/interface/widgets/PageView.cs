using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Pages side by side, one of which fills the window. They follow the finger and snap into place; the wheel and the arrow keys turn them, too.</summary>
public sealed class PageView : Component, IDraggable, IScrollable
{
    private const float SnapSeconds = 0.3f;

    /// <summary>A flick that is faster than so many page widths a second turns the page however short it is.</summary>
    private const float FlickSpeed = 0.6f;

    /// <summary>So far beside a page, in page widths, it still counts as the one that is on show.</summary>
    private const float Slack = 0.2f;

    /// <summary>So many notches of the wheel turn a page: one, even when it comes in small parts.</summary>
    private const float PageTurn = 0.95f;

    /// <summary>Only after a rest of so many seconds the wheel turns another page: a swipe on a touch pad goes on for a while, and means one.</summary>
    private const float WheelRest = 0.15f;

    private ScrollAxis _axis;
    private float _grip;
    private int _start;
    private Tween _journey;
    private bool _moving;
    private float _wheelTurned;
    private float _wheelMoved;

    /// <summary>Carries the pages; each child is as wide as the window.</summary>
    public UIRect Content { get; set; } = null!;

    /// <summary>The page on show, or the one that it is moving to.</summary>
    public int Page { get; private set; }

    public int PageCount => Content.Transform.Children.Count;

    /// <summary>Which part of the way over all pages is on show: 1.5 is half-way between the second and the third.</summary>
    public float Place => -Content.AnchoredPosition.X / Rect.Width;

    public event Action? MoveStarted;

    /// <summary>Another page was chosen; it is on its way.</summary>
    public event Action<int>? PageChanged;

    public event Action? MoveEnded;

    /// <summary>Lays the pages side by side. Call it after adding pages.</summary>
    public void Arrange()
    {
        Content.Stretch();
        for (int i = 0; i < PageCount; i++)
        {
            UIRect page = Content.Transform.Children[i].Object.Rect.Stretch();
            (page.AnchorMin, page.AnchorMax) = (new Vector2(i, 0), new Vector2(i + 1, 1));
        }
        Content.AnchoredPosition = new Vector2(-Page * Rect.Width, 0);
    }

    /// <summary>Goes to a page, at once or gliding.</summary>
    public void GoTo(int page, bool glide = true)
    {
        page = Math.Clamp(page, 0, Math.Max(PageCount - 1, 0));
        Depart();
        bool changed = page != Page;
        Page = page;
        if (changed)
            PageChanged?.Invoke(page);
        _journey.Kill();
        float target = -page * Rect.Width;
        if (!glide || !Running)
        {
            Content.AnchoredPosition = new Vector2(target, 0);
            Arrive();
            return;
        }
        _journey = Tween.AnchoredX(Content, target, SnapSeconds).Ease(EaseType.CubeOut).Unscaled().OnComplete(Arrive);
    }

    public bool Wants(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnDragBegin(Pointer pointer)
    {
        _journey.Kill();
        (_axis.Low, _axis.High) = (-(PageCount - 1) * Rect.Width, 0);
        _start = (int)MathF.Round(Place);
        _grip = FingerOf(pointer) - _axis.Harden(Content.AnchoredPosition.X);
        Depart();
    }

    public void OnDrag(Pointer pointer) => Content.AnchoredPosition = new Vector2(_axis.Soften(FingerOf(pointer) - _grip), 0);

    public void OnDragEnd(Pointer pointer)
    {
        float speed = -pointer.SpeedIn(Transform).X / Rect.Width;
        int way = MathF.Sign(speed);
        if (MathF.Abs(speed) < FlickSpeed)
            GoTo(Math.Clamp((int)MathF.Round(Place), _start - 1, _start + 1));
        else
            // Who flicks back what he has dragged stays where he was.
            GoTo((Place - _start) * way > -Slack ? _start + way : _start);
    }

    public bool OnScroll(Vector2 notches)
    {
        // An upright wheel turns the pages as well, unless it belongs to a list on them: at its end nothing may leap aside.
        float way = notches.X == 0 && !ScrollsUpright(Page) ? -notches.Y : notches.X;
        int next = Page + MathF.Sign(way);
        if (next == Page || next < 0 || next >= PageCount)
            return false;
        // Keys come one by one.
        if (Stage.Input.Scroll == Vector2.Zero || TakeWheel(way))
            GoTo(next);
        return true;
    }

    protected override void OnEnable()
    {
        // A finger may have held it when it was put away.
        if (_moving && !_journey.Playing)
            GoTo(Page, glide: false);
    }

    private bool ScrollsUpright(int page) => Content.Transform.Children[page].Object.GetInChildren<ScrollView>() is { Vertical: true };

    /// <summary>Adds up what the wheel was turned without a rest. Answers whether that has just become enough for a page.</summary>
    private bool TakeWheel(float way)
    {
        float now = Stage.Time.UnscaledNow;
        float before = now - _wheelMoved > WheelRest ? 0 : _wheelTurned;
        (_wheelMoved, _wheelTurned) = (now, before + way);
        return MathF.Abs(before) < PageTurn && MathF.Abs(_wheelTurned) >= PageTurn;
    }

    private float FingerOf(Pointer pointer) => Transform.ToLocal(pointer.World).X;

    private void Depart()
    {
        if (_moving)
            return;
        _moving = true;
        MoveStarted?.Invoke();
    }

    private void Arrive()
    {
        _moving = false;
        MoveEnded?.Invoke();
    }
}
