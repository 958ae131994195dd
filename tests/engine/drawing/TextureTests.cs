/*
 * Sends six colours through a PNG file and back, and feeds the reader bytes that are no whole
 * picture.
 */
namespace TootleTown.Tests.Engine;

public sealed class TextureTests
{
    /// <summary>
    /// Clear black beside opaque black shows whether alpha survives.
    /// </summary>
    private static readonly Color[] _colors =
    [
        new(1, 0, 0), new(0, 1, 0), new(0, 0, 1),
        Color.White, Color.Black, new(0, 0, 0, 0),
    ];

    [Fact]
    public void PixelsComeThroughAFileAndBack()
    {
        Texture texture = Texture.FromPixels("six", 3, 2, _colors);
        Assert.Equal(_colors, texture.ToPixels());
        byte[] file = texture.ToPng();
        Assert.Equal(file, texture.ToPng());
        Texture read = Texture.FromFile("again", file)!;
        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal(_colors, read.ToPixels());
    }

    [Fact]
    public void BrokenFileIsNoTexture()
    {
        byte[] file = Texture.FromPixels("six", 3, 2, _colors).ToPng();
        Assert.Null(Texture.FromFile("empty", []));
        Assert.Null(Texture.FromFile("text", "not found"u8));
        // Half a file still begins with the right signature, so that alone must not be enough.
        Assert.Null(Texture.FromFile("half", file.AsSpan(0, file.Length / 2)));
    }
}
