using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Brings fingers, mouse and wheel to the interface: to the topmost thing under them that is no decoration. Tells the
/// board apart from what lies over it, and holds the one lock that keeps players from pressing anything.
/// </summary>
public sealed class Pointers
{
    /// <summary>How far a pressed pointer may tremble before it drags, in canvas units.</summary>
    private const float DragThreshold = 18;

    private readonly List<Pointer> _pointers = [];
    private readonly List<object> _locks = [];
    private readonly List<IHoverable> _hovered = [];
    private readonly List<IHoverable> _hoveredBefore = [];
    private readonly HitTest _hits = new();

    /// <summary>Whether nothing of the interface can be pressed now.</summary>
    public bool Locked
    {
        get
        {
            for (int i = _locks.Count - 1; i >= 0; i--)
                if (_locks[i] is Component { Gone: true } or StageObject { Gone: true })
                    _locks.RemoveAt(i);
            return _locks.Count > 0;
        }
    }

    /// <summary>The field in which the player writes, or none.</summary>
    internal TextField? Field
    {
        get;
        set
        {
            if (field == value)
                return;
            TextField? before = field;
            field = value;
            Stage.Input.TextArea = null;
            before?.TellFocus(false);
            value?.TellFocus(true);
        }
    }

    /// <summary>Locks the interface for an owner. It opens when every owner has released it or was destroyed.</summary>
    public void Lock(object owner)
    {
        if (!_locks.Contains(owner))
            _locks.Add(owner);
    }

    public void Release(object owner) => _locks.Remove(owner);

    /// <summary>Whether a finger is over the interface, or was when it came down; so is everything while the interface is locked.</summary>
    public bool IsOver(int touchId) => Locked || Find(touchId) is { Pressed: not null } || _hits.Find(PositionOf(touchId)) != null;

    /// <summary>Whether the mouse, or the finger that moved last, is over the interface.</summary>
    public bool IsOver() => Locked || _hits.Find(Stage.Input.Pointer) != null;

    internal void Update()
    {
        Hover();
        if (Stage.Input.Scroll != Vector2.Zero && !Locked)
            Scroll(Stage.Input.Scroll);
        for (int i = 0; i < Stage.Input.Touches.Count; i++)
            Follow(Stage.Input.Touches[i]);
        Field?.Edit();
    }

    private void Follow(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            Press(touch);
            return;
        }
        if (Find(touch.Id) is not { } pointer)
            return;
        pointer.Moved = touch.Position - pointer.Position;
        pointer.Position = touch.Position;
        if (touch.Phase == TouchPhase.Moved)
            Drag(pointer);
        else if (touch.Phase != TouchPhase.Stationary)
            Release(pointer, mayClick: touch.Phase == TouchPhase.Ended);
    }

    private void Press(Touch touch)
    {
        var pointer = new Pointer(touch.Id) { Position = touch.Position, PressPosition = touch.Position };
        _pointers.RemoveAll(old => old.Id == touch.Id);
        _pointers.Add(pointer);
        if (Locked)
            return;
        pointer.Pressed = _hits.Find(touch.Position);
        if (Field != null && Above<TextField>(pointer.Pressed) != Field)
            Field = null;
        pointer.ClickTarget = Above<IClickable>(pointer.Pressed);
        pointer.Holder = Above<IPressable>(pointer.Pressed);
        pointer.Holder?.OnPointerDown(pointer);
    }

    private void Drag(Pointer pointer)
    {
        if (pointer.Dragged == null)
        {
            Vector2 way = pointer.Position - pointer.PressPosition;
            if (way.Length() * Canvas.ReferenceWidth / Stage.Screen.Width < DragThreshold)
                return;
            pointer.Dragged = FindDraggable(pointer.Pressed, way);
            if (pointer.Dragged == null)
                return;
            // Who drags doesn't click.
            pointer.ClickTarget = null;
            pointer.Dragged.OnDragBegin(pointer);
        }
        pointer.Dragged.OnDrag(pointer);
    }

    private void Release(Pointer pointer, bool mayClick)
    {
        _pointers.Remove(pointer);
        pointer.Holder?.OnPointerUp(pointer);
        pointer.Dragged?.OnDragEnd(pointer);
        if (mayClick && !Locked && pointer.ClickTarget is { } target && Above<IClickable>(_hits.Find(pointer.Position)) == target)
            target.OnPointerClick(pointer);
    }

    private void Hover()
    {
        _hoveredBefore.Clear();
        _hoveredBefore.AddRange(_hovered);
        _hovered.Clear();
        if (!Stage.Input.TouchSupported && !Locked)
            for (Transform? place = _hits.Find(Stage.Input.Pointer)?.Transform; place != null; place = place.Parent)
                if (place.Object.Get<IHoverable>() is { } hoverable)
                    _hovered.Add(hoverable);
        foreach (IHoverable old in _hoveredBefore)
            if (!_hovered.Contains(old))
                old.OnPointerExit();
        foreach (IHoverable now in _hovered)
            if (!_hoveredBefore.Contains(now))
                now.OnPointerEnter();
    }

    private void Scroll(Vector2 notches)
    {
        for (Transform? place = _hits.Find(Stage.Input.Pointer)?.Transform; place != null; place = place.Parent)
            if (place.Object.Get<IScrollable>()?.OnScroll(notches) == true)
                return;
    }

    private static IDraggable? FindDraggable(StageObject? pressed, Vector2 way)
    {
        for (Transform? place = pressed?.Transform; place != null; place = place.Parent)
            if (place.Object.Get<IDraggable>() is { } draggable && draggable.Wants(way))
                return draggable;
        return null;
    }

    private static T? Above<T>(StageObject? subject) where T : class => subject?.GetInParents<T>();

    private Pointer? Find(int touchId)
    {
        foreach (Pointer pointer in _pointers)
            if (pointer.Id == touchId)
                return pointer;
        return null;
    }

    private static Vector2 PositionOf(int touchId)
    {
        foreach (Touch touch in Stage.Input.Touches)
            if (touch.Id == touchId)
                return touch.Position;
        return Stage.Input.Pointer;
    }
}
