using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Triangles of a frame that were noted together. Their corners and indices lie in a row.</summary>
/// <param name="Enclosure">The number of the clip or layer in which they lie.</param>
/// <param name="IsQuad">Whether they show a rectangle of the texture, turned and stretched at most.</param>
internal readonly record struct Mark(Texture Texture, Look Look, bool IsQuad, int Enclosure, int FirstCorner, int Corners, int FirstIndex, int Indices)
{
    private const float Tolerance = 0.01f;

    /// <summary>A rectangle around all that can be seen of it.</summary>
    public Bounds Pixels { get; init; }

    /// <summary>Tells it from others: two that look alike have the same.</summary>
    public ulong Key { get; init; }

    /// <summary>The part of the texture that a quad shows, in pixels, y down.</summary>
    public Bounds Texels { get; init; }

    /// <summary>Leads from the display to the texture of a quad.</summary>
    public Matrix3x2 ToTexels { get; init; }

    /// <summary>Whether the sides of a quad are level and upright.</summary>
    public bool IsUpright => ToTexels is { M12: 0, M21: 0 };

    /// <summary>Whether it hides what lies below it, where the texture does.</summary>
    public bool Hides { get; init; }

    /// <summary>How much it hides of a part of the display.</summary>
    public Cover CoverOf(Bounds part)
    {
        if (!IsQuad || Texture.Coverage is not { } coverage)
            return Cover.Partial;
        Bounds texels = part.Transform(ToTexels);
        // The middle of a stretched sign may be a single line of its texture: that is no part beside the quad.
        if (texels.Left > Texels.Right || texels.Right < Texels.Left || texels.Bottom > Texels.Top || texels.Top < Texels.Bottom)
            return Cover.None;
        Bounds shown = texels.Intersect(Texels);
        Cover cover = coverage.Of(shown);
        bool reachesAll = Hides && texels.Width - shown.Width < Tolerance && texels.Height - shown.Height < Tolerance && part == part.Intersect(Pixels);
        return cover == Cover.Full && !reachesAll ? Cover.Partial : cover;
    }
}
