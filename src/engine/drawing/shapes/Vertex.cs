using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A corner of a triangle.</summary>
/// <param name="UV">The point of the texture, in parts of it, from the lower left corner.</param>
public readonly record struct Vertex(Vector2 Position, Vector2 UV, Color Color)
{
    public Vertex(Vector2 position, Vector2 uv) : this(position, uv, Color.White)
    {
    }
}
