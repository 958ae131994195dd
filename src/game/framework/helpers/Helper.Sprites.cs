namespace Tesmer;

public static partial class Helper
{
    private const int AvatarSize = 128;

    public static Sprite CreateAvatar(Texture texture) => CreateSprite(texture, AvatarSize, AvatarSize);

    /// <summary>The lower left part of a texture, held at its middle.</summary>
    public static Sprite CreateSprite(Texture texture, int spriteWidth, int spriteHeight)
    {
        var size = new Vector2(Math.Min(spriteWidth, texture.Width), Math.Min(spriteHeight, texture.Height));
        return new Sprite { Name = texture.Name, Texture = texture, Area = new Bounds(0, 0, size.X, size.Y), Pivot = size / 2 };
    }

    public static Sprite CreateSprite(Texture texture, float pixelsPerUnit) => Sprite.Whole(texture, pixelsPerUnit);

    /// <summary>A white square, one unit wide: for masks and plain surfaces.</summary>
    public static Sprite CreateMaskSprite() => Sprite.Whole(Texture.White, 1);

    /// <summary>A colour from numbers up to 255.</summary>
    public static Color GetColor(float r, float g, float b) => new(r / 255, g / 255, b / 255);

    public static void SetAlpha(Image image, float alpha) => image.Color = image.Color.WithAlpha(alpha);

    /// <summary>Whether two texts are equal; none and an empty one are the same.</summary>
    public static bool Same(string? value1, string? value2) => value1.IsSame(value2);
}
