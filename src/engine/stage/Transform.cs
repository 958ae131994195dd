using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// The place of an object: position, turn and size in its parent, and its place among its siblings. y points up, angles
/// are degrees against the clock. z is carried along and never drawn.
/// </summary>
public sealed class Transform
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Vector3 _localScale = Vector3.One;
    private float _localRotation;
    private Matrix3x2 _world = Matrix3x2.Identity;
    private bool _worldIsOld = true;

    internal Transform(StageObject carrier) => Object = carrier;

    public StageObject Object { get; }

    public Transform? Parent { get; private set; }

    public Listing<Transform> Children => new(_children);

    /// <summary>The uppermost parent, or this transform itself.</summary>
    public Transform Root
    {
        get
        {
            Transform root = this;
            while (root.Parent != null)
                root = root.Parent;
            return root;
        }
    }

    /// <summary>The rectangle that decides the position of an object on a canvas; none elsewhere.</summary>
    public UIRect? Rect { get; internal set; }

    public Vector3 LocalPosition
    {
        get => Rect == null ? _localPosition : new Vector3(Rect.PivotInParent, _localPosition.Z);
        set
        {
            _localPosition = value;
            if (Rect != null)
                Rect.PivotInParent = new Vector2(value.X, value.Y);
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            Touch();
        }
    }

    /// <summary>Degrees from 0 up to 360.</summary>
    public float LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = Wrap(value);
            Touch();
        }
    }

    public Vector3 Position
    {
        get
        {
            Matrix3x2 world = World;
            return new Vector3(world.M31, world.M32, (Parent?.Position.Z ?? 0) + _localPosition.Z);
        }
        set
        {
            if (Parent == null)
            {
                LocalPosition = value;
                return;
            }
            Vector2 local = Parent.ToLocal(new Vector2(value.X, value.Y));
            LocalPosition = new Vector3(local, value.Z - Parent.Position.Z);
        }
    }

    /// <summary>The turn in the world, degrees from 0 up to 360; mirrored parents turn the other way.</summary>
    public float Rotation
    {
        get
        {
            if (Parent == null)
                return _localRotation;
            Vector3 scale = Parent.Scale;
            return Wrap(Parent.Rotation + (scale.X * scale.Y < 0 ? -_localRotation : _localRotation));
        }
        set
        {
            if (Parent == null)
            {
                LocalRotation = value;
                return;
            }
            Vector3 scale = Parent.Scale;
            float turn = value - Parent.Rotation;
            LocalRotation = scale.X * scale.Y < 0 ? -turn : turn;
        }
    }

    /// <summary>The product of all sizes from the root down to here.</summary>
    public Vector3 Scale => Parent == null ? _localScale : Parent.Scale * _localScale;

    /// <summary>Leads from points in this object to points in the world.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (_worldIsOld)
            {
                Matrix3x2 local = Local();
                _world = Parent == null ? local : local * Parent.World;
                _worldIsOld = false;
            }
            return _world;
        }
    }

    /// <summary>Its place among its siblings, 0 first. Later siblings are drawn over earlier ones on a canvas.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? Object.RootScene?.IndexOf(Object) ?? 0;
        set
        {
            if (Parent == null)
            {
                Object.RootScene?.Place(Object, value);
                return;
            }
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
        }
    }

    public void MoveToFirst() => SiblingIndex = 0;

    public void MoveToLast() => SiblingIndex = int.MaxValue;

    /// <summary>Moves the object below another parent, as its last child, or to the root of its scene.</summary>
    /// <param name="worldPositionStays">Keeps place, turn and size in the world; otherwise those in the parent.</param>
    /// <exception cref="InvalidOperationException">The parent stands below this object.</exception>
    public void SetParent(Transform? parent, bool worldPositionStays = true)
    {
        if (parent == Parent && (parent != null || Object.RootScene != null))
            return;
        for (Transform? above = parent; above != null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"'{Object}' can't go below itself");

        (Vector3 position, float rotation, Vector3 scale) = (Position, Rotation, Scale);
        Scene? scene = Parent == null ? Object.RootScene : Root.Object.RootScene;
        Leave();
        Parent = parent;
        if (parent == null)
        {
            (scene ?? Stage.Scenes.Active).Add(Object);
        }
        else
        {
            Object.RootScene?.Remove(Object);
            parent._children.Add(this);
        }
        Touch();
        Rect?.Touch();
        Stage.Scenery.Disarrange();
        if (worldPositionStays)
        {
            Vector3 outer = parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(Divide(scale.X, outer.X), Divide(scale.Y, outer.Y), Divide(scale.Z, outer.Z));
            Rotation = rotation;
            Position = position;
        }
        Object.RefreshActivity();
    }

    /// <summary>The descendant at a path of names parted by slashes, switched on or off; "." is this one itself.</summary>
    public Transform? Find(ReadOnlySpan<char> path)
    {
        if (path is ".")
            return this;
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> name = slash < 0 ? path : path[..slash];
        foreach (Transform child in _children)
            if (name.SequenceEqual(child.Object.Name))
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>The world's point for a point in this object.</summary>
    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>The point in this object for a point in the world; the middle of an object without size.</summary>
    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(World, out Matrix3x2 inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    public override string ToString() => Object.Name;

    /// <summary>Takes the local place, turn and size of another object.</summary>
    internal void TakeLocalPlace(Transform other)
    {
        if (other.Rect != null)
            Object.Rect.CopyFrom(other.Rect);
        LocalPosition = other.LocalPosition;
        LocalRotation = other.LocalRotation;
        LocalScale = other.LocalScale;
    }

    /// <summary>Takes this transform out of its parent's children.</summary>
    internal void Leave()
    {
        Parent?._children.Remove(this);
        Parent = null;
    }

    /// <summary>Marks what was computed from the place, here and below, as old.</summary>
    internal void Touch()
    {
        if (_worldIsOld)
            return;
        _worldIsOld = true;
        foreach (Transform child in _children)
            child.Touch();
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;

    private static float Wrap(float degrees)
    {
        if (degrees is >= 0 and < 360)
            return degrees;
        degrees %= 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    private Matrix3x2 Local()
    {
        Vector3 position = LocalPosition;
        if (_localRotation == 0)
            return new Matrix3x2(_localScale.X, 0, 0, _localScale.Y, position.X, position.Y);
        (float sin, float cos) = MathF.SinCos(_localRotation * (MathF.PI / 180));
        return new Matrix3x2(
            cos * _localScale.X, sin * _localScale.X,
            -sin * _localScale.Y, cos * _localScale.Y,
            position.X, position.Y);
    }
}
