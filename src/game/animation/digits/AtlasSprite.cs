namespace Tesmer;

/// <summary>Something that can be laid out in a row: it knows its size and by which point it is held.</summary>
public abstract class AtlasSprite : Component
{
    public float Width { get; set; }

    public float Height { get; set; }

    /// <summary>The way from the lower left corner to the object's own place.</summary>
    public Vector2 Pivot { get; set; }

    public void SetBottomLeft(float bottom, float left) =>
        Transform.LocalPosition = new Vector3(left + Pivot.X, bottom + Pivot.Y, 0);
}
