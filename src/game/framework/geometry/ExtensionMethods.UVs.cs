namespace Tesmer;

// The place of a sprite in its texture, in parts of the texture from its lower left corner. Lists of four hold left, top,
// right, bottom; lists of eight also the lines along the sprite's borders: x left, y bottom, z right, w top.
public static partial class ExtensionMethods
{
    public static void GetUVs(this Sprite sprite, out float uvLeft, out float uvTop, out float uvRight, out float uvBottom)
    {
        Bounds uv = sprite.InsideUV;
        uvLeft = uv.Left;
        uvTop = uv.Top;
        uvRight = uv.Right;
        uvBottom = uv.Bottom;
    }

    public static void GetUVs(this Sprite sprite, float[] uvs) => sprite.GetUVs(out uvs[0], out uvs[1], out uvs[2], out uvs[3]);

    public static void GetUVs2(
        this Sprite sprite, out float left, out float top, out float right, out float bottom, out float x, out float y, out float z, out float w)
    {
        sprite.GetUVs(out left, out top, out right, out bottom);
        sprite.GetBorderUVs(out x, out y, out z, out w);
        x = left + x;
        y = bottom + y;
        z = right - z;
        w = top - w;
    }

    public static float[] GetUVs8(this Sprite sprite)
    {
        float[] uvs = new float[8];
        sprite.GetUVs8(uvs);
        return uvs;
    }

    public static void GetUVs8(this Sprite sprite, float[] uvs) =>
        sprite.GetUVs2(out uvs[0], out uvs[1], out uvs[2], out uvs[3], out uvs[4], out uvs[5], out uvs[6], out uvs[7]);

    public static SizeUVs GetSizeUVs(this Sprite sprite)
    {
        var sizeUVs = new SizeUVs { Width = sprite.Size.X, Height = sprite.Size.Y };
        sprite.GetUVs(sizeUVs.UVs);
        return sizeUVs;
    }

    private static void GetBorderUVs(this Sprite sprite, out float left, out float bottom, out float right, out float top)
    {
        (float width, float height) = (sprite.Texture.Width, sprite.Texture.Height);
        left = sprite.Border.X / width;
        bottom = sprite.Border.Y / height;
        right = sprite.Border.Z / width;
        top = sprite.Border.W / height;
    }
}
