using System.Numerics;

namespace TootleTown.Engine;

/// <summary>An upright box, y up.</summary>
public readonly record struct Bounds(float Left, float Bottom, float Right, float Top)
{
    public float Width => Right - Left;
    public float Height => Top - Bottom;
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new((Left + Right) / 2, (Bottom + Top) / 2);

    public static Bounds FromCenter(Vector2 center, Vector2 size) =>
        new(center.X - size.X / 2, center.Y - size.Y / 2, center.X + size.X / 2, center.Y + size.Y / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    public bool Overlaps(Bounds other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    /// <summary>The part that both have in common; without width or height when there is none.</summary>
    public Bounds Intersect(Bounds other)
    {
        (float left, float bottom) = (MathF.Max(Left, other.Left), MathF.Max(Bottom, other.Bottom));
        return new Bounds(left, bottom, MathF.Max(left, MathF.Min(Right, other.Right)), MathF.Max(bottom, MathF.Min(Top, other.Top)));
    }

    public Bounds Grow(float by) => new(Left - by, Bottom - by, Right + by, Top + by);

    /// <summary>The smallest upright box around this one after a change of place, turn and size.</summary>
    public Bounds Transform(in Matrix3x2 matrix)
    {
        Vector2 center = Vector2.Transform(Center, matrix);
        float width = MathF.Abs(matrix.M11) * Width + MathF.Abs(matrix.M21) * Height;
        float height = MathF.Abs(matrix.M12) * Width + MathF.Abs(matrix.M22) * Height;
        return FromCenter(center, new Vector2(width, height));
    }
}
