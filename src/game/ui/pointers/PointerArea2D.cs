namespace Brenvik;

/// <summary>Lets an object of the world be touched, or run into others: a box about its middle.</summary>
public sealed class PointerArea2D : Component
{
    private static readonly List<PointerArea2D> _areas = [];

    static PointerArea2D() => Stage.Closed += _areas.Clear;

    /// <summary>In the object's own units.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>The way from the object's place to the middle of the box, in the object's own units.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Where the box is in the world.</summary>
    public Bounds Bounds => Bounds.FromCenter(Offset, Size).Transform(Transform.World);

    /// <summary>The object under a place of the world: of several the one that came last.</summary>
    public static StageObject? Find(Vector2 world)
    {
        for (int i = _areas.Count - 1; i >= 0; i--)
        {
            Vector2 local = Vector2.Abs(_areas[i].Transform.ToLocal(world) - _areas[i].Offset) * 2;
            if (local.X <= _areas[i].Size.X && local.Y <= _areas[i].Size.Y)
                return _areas[i].Object;
        }
        return null;
    }

    protected override void OnEnable() => _areas.Add(this);

    protected override void OnDisable() => _areas.Remove(this);
}
