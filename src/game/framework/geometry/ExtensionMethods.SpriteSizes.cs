namespace Tesmer;

// Lengths are units of the world. All of them are those of the thing on the picture: shadows and rims hang over.
public static partial class ExtensionMethods
{
    public static float GetHeight(this Sprite sprite) => sprite.Size.Y;

    /// <summary>From the pivot to the left edge.</summary>
    public static float GetExtentLeft(this Sprite sprite) => (sprite.Pivot.X - sprite.Margin.X) / sprite.PixelsPerUnit;

    /// <summary>From the pivot to the lower edge.</summary>
    public static float GetExtentBottom(this Sprite sprite) => (sprite.Pivot.Y - sprite.Margin.Y) / sprite.PixelsPerUnit;

    public static void GetBorder(this Sprite sprite, out float left, out float top, out float right, out float bottom)
    {
        Vector4 border = sprite.Border / sprite.PixelsPerUnit;
        left = border.X;
        top = border.W;
        right = border.Z;
        bottom = border.Y;
    }

    /// <summary>Fills in left, top, right, bottom.</summary>
    public static void GetBorders(this Sprite sprite, float[] borders) =>
        sprite.GetBorder(out borders[0], out borders[1], out borders[2], out borders[3]);

    /// <summary>What stretches a sprite to a size.</summary>
    public static Vector3 GetScale(this Sprite sprite, float targetWidth, float targetHeight) =>
        new(targetWidth / sprite.Size.X, targetHeight / sprite.Size.Y, 1);
}
