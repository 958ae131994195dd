using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A picture: a rectangle of a texture with its own middle and, for signs that stretch, its borders.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }

    public required Texture Texture { get; init; }

    /// <summary>Where it lies in its texture, in pixels from the lower left corner.</summary>
    public required Bounds Area { get; init; }

    /// <summary>The point that lies on the object's place, in pixels from the lower left corner of the sprite.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>Pixels a unit of the world.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>
    /// Widths of the edges that keep their size when the sprite is stretched, in pixels: x left, y bottom, z right, w top.
    /// They are seen from the edges of the thing, without its margin.
    /// </summary>
    public Vector4 Border { get; init; }

    /// <summary>
    /// How far the picture reaches beyond the thing it shows, in pixels: x left, y bottom, z right, w top. An image on a
    /// canvas lays the thing into its rectangle and lets shadows and rims hang over.
    /// </summary>
    public Vector4 Margin { get; init; }

    /// <summary>The same picture from a larger drawing, for where this one would be enlarged until it is soft; most have none.</summary>
    public Sprite? Large { get; internal set; }

    /// <summary>Where its first and last colours lie in its texture, in pixels: the rest needn't be painted. It is all of it until that is known.</summary>
    public Bounds Ink { get => field == default ? Area : field; internal set; }

    /// <summary>Width and height of the thing that it shows, in units of the world.</summary>
    public Vector2 Size => Inside.Size / PixelsPerUnit;

    /// <summary>Where the thing lies in the texture, in pixels: <see cref="Area"/> without the margin.</summary>
    public Bounds Inside => new(Area.Left + Margin.X, Area.Bottom + Margin.Y, Area.Right - Margin.Z, Area.Top - Margin.W);

    /// <summary>Where it lies in its texture, in parts of the texture, from the lower left corner.</summary>
    public Bounds UV => InTexture(Area);

    /// <summary>The same of the thing alone: for meshes that are put together from sprites.</summary>
    public Bounds InsideUV => InTexture(Inside);

    /// <summary>The whole texture as one sprite, held at its middle.</summary>
    public static Sprite Whole(Texture texture, float pixelsPerUnit = 100) => new()
    {
        Name = texture.Name,
        Texture = texture,
        Area = new Bounds(0, 0, texture.Width, texture.Height),
        Pivot = new Vector2(texture.Width, texture.Height) / 2,
        PixelsPerUnit = pixelsPerUnit,
    };

    public override string ToString() => Name;

    internal Bounds InTexture(Bounds area) =>
        new(area.Left / Texture.Width, area.Bottom / Texture.Height, area.Right / Texture.Width, area.Top / Texture.Height);
}
