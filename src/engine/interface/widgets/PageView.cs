using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Pages side by side, one of which fills the window. They follow the finger and snap into place.</summary>
public sealed class PageView : Component, IDraggable
{
    private const float SnapSeconds = 0.3f;

    /// <summary>A flick that is faster than so many page widths a second turns the page however short it is.</summary>
    private const float FlickSpeed = 0.6f;

    private float _speed;
    private Tween _journey;
    private bool _moving;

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
            UIRect page = Content.Transform.Children[i].Object.Rect;
            page.Stretch();
            page.AnchoredPosition = new Vector2(i * Rect.Width, 0);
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

    public bool Wants(Vector2 way) => Enabled && MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnDragBegin(Pointer pointer)
    {
        _journey.Kill();
        _speed = 0;
        Depart();
    }

    public void OnDrag(Pointer pointer)
    {
        float way = pointer.Moved.X * Canvas.ReferenceWidth / Stage.Screen.Width;
        if (Place < 0 && way > 0 || Place > PageCount - 1 && way < 0)
            way *= 0.4f;
        Content.AnchoredPosition += new Vector2(way, 0);
        _speed = float.Lerp(_speed, way / MathF.Max(Stage.Time.UnscaledDelta, 0.001f), 0.6f);
    }

    public void OnDragEnd(Pointer pointer)
    {
        float speed = -_speed / Rect.Width;
        int target = MathF.Abs(speed) > FlickSpeed
            ? Page + MathF.Sign(speed)
            : (int)MathF.Round(Place);
        GoTo(Math.Clamp(target, Page - 1, Page + 1));
    }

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
