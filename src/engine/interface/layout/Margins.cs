using System.Numerics;

namespace TootleTown.Engine;

/// <summary>The room between the edges of a layout and what is in it.</summary>
public readonly record struct Margins(float Left, float Bottom, float Right, float Top)
{
    public Margins(float all) : this(all, all, all, all)
    {
    }

    public Vector2 Size => new(Left + Right, Bottom + Top);
}
