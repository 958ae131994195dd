namespace Tesmer;

/// <summary>Makes textures, and turned, mirrored and scaled copies of them. Places count from the lower left pixel.</summary>
public static class TextureHelper
{
    /// <param name="color">Fills it; none leaves it clear.</param>
    public static Texture CreateTexture(int width, int height, Color? color = null) => Make(width, height, (_, _) => color ?? Color.Clear);

    public static Texture FlipHorizontal(Texture texture) => Copy(texture, texture.Width, texture.Height, (x, y) => (texture.Width - 1 - x, y));

    public static Texture FlipVertical(Texture texture) => Copy(texture, texture.Width, texture.Height, (x, y) => (x, texture.Height - 1 - y));

    /// <summary>Turns it a quarter against the clock.</summary>
    public static Texture RotateLeft(Texture texture) => Copy(texture, texture.Height, texture.Width, (x, y) => (y, texture.Height - 1 - x));

    /// <summary>Turns it a quarter with the clock.</summary>
    public static Texture RotateRight(Texture texture) => Copy(texture, texture.Height, texture.Width, (x, y) => (texture.Width - 1 - y, x));

    public static Texture CreateScaleTexture(Texture texture, float scale) =>
        CreateScaleTexture(texture, (int)MathF.Round(texture.Width * scale), (int)MathF.Round(texture.Height * scale));

    /// <summary>Keeps hard pixels hard: nothing is mixed.</summary>
    public static Texture CreateScaleTexture(Texture texture, int newWidth, int newHeight) =>
        Copy(texture, newWidth, newHeight, (x, y) => (x * texture.Width / newWidth, y * texture.Height / newHeight));

    /// <param name="source">From where each pixel of the copy comes.</param>
    private static Texture Copy(Texture texture, int width, int height, Func<int, int, (int X, int Y)> source)
    {
        Color[] pixels = texture.ToPixels();
        return Make(width, height, (x, y) =>
        {
            (int fromX, int fromY) = source(x, y);
            return pixels[fromY * texture.Width + fromX];
        });
    }

    private static Texture Make(int width, int height, Func<int, int, Color> paint)
    {
        var pixels = new Color[width * height];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = paint(i % width, i / width);
        return Texture.FromPixels("made", width, height, pixels);
    }
}
