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

    /// <summary>Keys that turn the wheel for players without one, and by how many notches.</summary>
    private static readonly (Key Key, Vector2 Notches)[] _scrollKeys =
    [
        (Key.Up, new(0, 1)), (Key.Down, new(0, -1)), (Key.Left, new(-1, 0)), (Key.Right, new(1, 0)),
        (Key.PageUp, new(0, 6)), (Key.PageDown, new(0, -6)), (Key.Home, new(0, 1e6f)), (Key.End, new(0, -1e6f)),
    ];

    private readonly List<Pointer> _pointers = [];
    private readonly List<object> _locks = [];
    private readonly Hovering _hovering = new();
    private readonly HitTest _hits = new();

    /// <summary>Where a press came to nothing last, in pixels of the view; nowhere when that was a key.</summary>
    private Vector2? _missedAt;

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

    /// <summary>Whether a press of this frame came to nothing because the interface is locked.</summary>
    public bool Missed { get; private set; }

    /// <summary>When that last happened to a press or a key, by <see cref="Clock.Passed"/>.</summary>
    public float LastMissed { get; private set; } = float.NegativeInfinity;

    /// <summary>Who keeps the interface locked.</summary>
    internal IReadOnlyList<object> Holders => Locked ? _locks : [];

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
            if (before != null)
                Stage.Guard(before, static old => ((TextField)old).TellFocus(false));
            if (value != null)
                Stage.Guard(value, static chosen => ((TextField)chosen).TellFocus(true));
        }
    }

    /// <summary>Locks the interface for an owner. It opens when every owner has released it or was destroyed.</summary>
    public void Lock(object owner)
    {
        if (!_locks.Contains(owner))
            _locks.Add(owner);
    }

    public void Release(object owner) => _locks.Remove(owner);

    /// <summary>Whether what came to nothing last was a press beside an object, as that stands now.</summary>
    public bool MissedBeside(StageObject subject) =>
        _missedAt is { } place && subject.Get<Graphic>() is { } graphic && !graphic.IsUnder(Pointer.ToWorld(place));

    /// <summary>Whether an owner keeps the interface locked.</summary>
    public bool Holds(object owner) => Locked && _locks.Contains(owner);

    /// <summary>Whether a finger is over the interface, or was when it came down; so is everything while the interface is locked.</summary>
    public bool IsOver(int touchId) => Locked || IsInterface(Find(touchId)?.Pressed) || IsInterface(_hits.Find(PositionOf(touchId)));

    /// <summary>Whether the mouse, or the finger that moved last, is over the interface.</summary>
    public bool IsOver() => Locked || IsInterface(_hits.Find(Stage.Input.Pointer));

    internal void Update()
    {
        Missed = false;
        for (int i = _pointers.Count - 1; i >= 0; i--)
            if (_pointers[i].Lifted)
                _pointers.RemoveAt(i);
        bool hovers = Stage.Input.Pointing && !Locked;
        _hovering.Update(hovers ? _hits.Find(Stage.Input.Pointer) : null);
        // What was typed last belongs to the field that a click leaves.
        if (Field != null)
            Stage.Guard(Field, static field => ((TextField)field).Edit());
        for (int i = 0; i < Stage.Input.Touches.Count; i++)
            Follow(Stage.Input.Touches[i]);
        // Only now: from field to field the system goes on sending text.
        Stage.Input.TextArea = Field?.AreaOnScreen;
        if (!Locked)
            Scroll();
        else if (Stage.Input.Strokes.Count > 0)
            (LastMissed, _missedAt) = (Stage.Time.Passed, null);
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
        pointer.MoveTo(touch.Position);
        if (touch.Phase == TouchPhase.Moved)
            Drag(pointer);
        else if (touch.Phase != TouchPhase.Stationary)
            Lift(pointer, mayClick: touch.Phase == TouchPhase.Ended);
    }

    private void Press(Touch touch)
    {
        var pointer = new Pointer(touch.Id, touch.Position);
        _pointers.Add(pointer);
        if (Locked)
        {
            (Missed, LastMissed, _missedAt) = (true, Stage.Time.Passed, touch.Position);
            return;
        }
        pointer.Pressed = _hits.Find(touch.Position);
        if (Field != null && Listeners.Above<TextField>(pointer.Pressed)?.Get<TextField>() != Field)
            Field = null;
        if (Catch(pointer.Pressed))
            return;
        pointer.ClickTarget = Listeners.Above<IClickable>(pointer.Pressed);
        pointer.Holder = Listeners.Above<IPressable>(pointer.Pressed);
        Listeners.Tell<IPressable>(pointer.Holder, pointer, static (listener, pointer) => listener.OnPointerDown(pointer));
    }

    private void Drag(Pointer pointer)
    {
        if (pointer.Dragged == null)
        {
            Vector2 way = pointer.Position - pointer.PressPosition;
            if (Locked || way.Length() * Canvas.ReferenceWidth / Stage.Screen.Width < DragThreshold)
                return;
            pointer.Dragged = FindDraggable(pointer.Pressed, way);
            if (pointer.Dragged == null)
                return;
            // Who drags doesn't click, and lets go of what else was pressed.
            pointer.ClickTarget = null;
            if (((Component)pointer.Dragged).Object != pointer.Holder)
                LetGo(pointer);
            Listeners.Tell(pointer.Dragged, pointer, static (dragged, pointer) => dragged.OnDragBegin(pointer));
        }
        Listeners.Tell(pointer.Dragged, pointer, static (dragged, pointer) => dragged.OnDrag(pointer));
    }

    private void Lift(Pointer pointer, bool mayClick)
    {
        pointer.Lifted = true;
        LetGo(pointer);
        if (pointer.Dragged != null)
            Listeners.Tell(pointer.Dragged, pointer, static (dragged, pointer) => dragged.OnDragEnd(pointer));
        if (mayClick && !Locked && pointer.ClickTarget is { } target && Listeners.Above<IClickable>(_hits.Find(pointer.Position)) == target)
            Listeners.Tell<IClickable>(target, pointer, static (listener, pointer) => listener.OnPointerClick(pointer));
    }

    private static void LetGo(Pointer pointer)
    {
        Listeners.Tell<IPressable>(pointer.Holder, pointer, static (listener, pointer) => listener.OnPointerUp(pointer));
        pointer.Holder = null;
    }

    private void Scroll()
    {
        Vector2 notches = Stage.Input.Scroll;
        bool byKeys = false;
        foreach ((Key key, Vector2 turn) in _scrollKeys)
            if (Stage.Input.GoesOn(key))
                (notches, byKeys) = (notches + turn, true);
        if (notches == Vector2.Zero)
            return;
        // Beside the view, which is most of a wide window, it turns what stands in its middle at that height.
        Vector2 point = Stage.Input.Pointer, middle = new(Stage.Screen.Width / 2, Stage.Screen.Height / 2);
        if (point.X < 0 || point.X > Stage.Screen.Width)
            point.X = middle.X;
        // Who uses the keys may have left the mouse anywhere, also outside the window.
        if (!Turns(point, notches) && byKeys)
            Turns(middle, notches);
    }

    /// <summary>Offers the wheel to what stands at a point and to all that it lies in. Answers whether something took it.</summary>
    private bool Turns(Vector2 point, Vector2 notches)
    {
        for (Transform? place = _hits.Find(point)?.Transform; place != null; place = place.Parent)
            foreach (Component component in place.Object.Components)
                if (component is IScrollable { } scrollable && component.Running && Takes(scrollable, notches))
                    return true;
        return false;
    }

    /// <summary>Offers the wheel to something. What fails has taken it.</summary>
    private static bool Takes(IScrollable scrollable, Vector2 notches)
    {
        bool takes = true;
        Stage.Guard(() => takes = scrollable.OnScroll(notches));
        return takes;
    }

    /// <summary>Stops what is in flight around an object. Answers whether something was.</summary>
    private static bool Catch(StageObject? pressed)
    {
        bool caught = false;
        for (Transform? place = pressed?.Transform; place != null; place = place.Parent)
            foreach (Component component in place.Object.Components)
                if (component is IDraggable { } draggable && component.Running)
                    caught |= draggable.Catch();
        return caught;
    }

    private static IDraggable? FindDraggable(StageObject? pressed, Vector2 way)
    {
        for (Transform? place = pressed?.Transform; place != null; place = place.Parent)
            foreach (Component component in place.Object.Components)
                if (component is IDraggable { } draggable && component.Running && draggable.Wants(way))
                    return draggable;
        return null;
    }

    private static bool IsInterface(StageObject? found) => found != null && found.Get<Graphic>() is not { SharesPointer: true };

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
