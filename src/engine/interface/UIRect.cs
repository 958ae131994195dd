using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// The rectangle of an object on a canvas, in canvas units. Its edges hang on two anchors, parts of the parent's
/// rectangle: equal anchors hold a point, different ones stretch with the parent.
/// </summary>
public sealed class UIRect
{
    private static readonly Vector2 _middle = new(0.5f, 0.5f);

    private readonly Transform _transform;
    private Vector2 _anchorMin = _middle;
    private Vector2 _anchorMax = _middle;
    private Vector2 _pivot = _middle;
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100, 100);
    private Vector2 _size;
    private Vector2 _pivotInParent;
    private bool _isOld = true;

    internal UIRect(Transform transform)
    {
        _transform = transform;
        Vector3 place = transform.LocalPosition;
        transform.Rect = this;
        PivotInParent = new Vector2(place.X, place.Y);
        // Those below may have been measured while there was nothing to hang on.
        foreach (Transform child in transform.Children)
            child.Rect?.Touch();
    }

    public Transform Transform => _transform;

    /// <summary>Where the lower left corner hangs, in parts of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>Where the upper right corner hangs, in parts of the parent's rectangle.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point about which the rectangle turns and grows, in parts of itself.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>The way from the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>The way of the lower left corner from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            Vector2 change = value - OffsetMin;
            _sizeDelta -= change;
            _anchoredPosition += change * (Vector2.One - _pivot);
            Touch();
        }
    }

    /// <summary>The way of the upper right corner from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            _sizeDelta += change;
            _anchoredPosition += change * _pivot;
            Touch();
        }
    }

    /// <summary>Width and height. Setting them keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Resolve();
            return _size;
        }
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public float Width { get => Size.X; set => Size = Size with { X = value }; }

    public float Height { get => Size.Y; set => Size = Size with { Y = value }; }

    /// <summary>The edges, seen from the pivot.</summary>
    public Bounds Bounds
    {
        get
        {
            Vector2 size = Size;
            return new Bounds(-size.X * _pivot.X, -size.Y * _pivot.Y, size.X * (1 - _pivot.X), size.Y * (1 - _pivot.Y));
        }
    }

    /// <summary>Where the pivot lies, seen from the parent's pivot: the object's local position.</summary>
    internal Vector2 PivotInParent
    {
        get
        {
            Resolve();
            return _pivotInParent;
        }
        set => AnchoredPosition = value - AnchorsInParent;
    }

    private Vector2 ParentSize => _transform.Parent?.Rect?.Size ?? Vector2.Zero;

    private Vector2 AnchorsInParent
    {
        get
        {
            if (_transform.Parent?.Rect is not { } parent)
                return Vector2.Zero;
            Vector2 anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
            return (anchor - parent._pivot) * parent.Size;
        }
    }

    /// <summary>Hangs the rectangle on one point of its parent, keeping its size.</summary>
    public UIRect Anchor(Vector2 point)
    {
        Vector2 size = Size;
        (_anchorMin, _anchorMax, _sizeDelta) = (point, point, size);
        Touch();
        return this;
    }

    /// <summary>Fills the parent, with margins.</summary>
    public UIRect Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        _sizeDelta = new Vector2(-left - right, -bottom - top);
        _anchoredPosition = new Vector2(left, bottom) + _sizeDelta * _pivot;
        Touch();
        return this;
    }

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector2> corners)
    {
        Bounds bounds = Bounds;
        corners[0] = _transform.ToWorld(new Vector2(bounds.Left, bounds.Bottom));
        corners[1] = _transform.ToWorld(new Vector2(bounds.Left, bounds.Top));
        corners[2] = _transform.ToWorld(new Vector2(bounds.Right, bounds.Top));
        corners[3] = _transform.ToWorld(new Vector2(bounds.Right, bounds.Bottom));
    }

    /// <summary>Whether a point of the world lies inside. Nothing lies in a rectangle that was shrunk away.</summary>
    public bool Contains(Vector2 world) =>
        Matrix3x2.Invert(_transform.World, out Matrix3x2 toLocal) && Bounds.Contains(Vector2.Transform(world, toLocal));

    internal void CopyFrom(UIRect other)
    {
        (_anchorMin, _anchorMax, _pivot) = (other._anchorMin, other._anchorMax, other._pivot);
        (_anchoredPosition, _sizeDelta) = (other._anchoredPosition, other._sizeDelta);
        Touch();
    }

    /// <summary>Marks size and place, here and below, as old.</summary>
    internal void Touch()
    {
        _transform.Touch();
        if (_isOld)
            return;
        _isOld = true;
        foreach (Transform child in _transform.Children)
            child.Rect?.Touch();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value && !_isOld)
            return;
        field = value;
        Touch();
    }

    private void Resolve()
    {
        if (!_isOld)
            return;
        _isOld = false;
        _size = ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        _pivotInParent = AnchorsInParent + _anchoredPosition;
    }
}
