/*
 * Checks copied textures by turning each pixel into a letter, so that a whole picture reads as a
 * short string.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class TextureHelperTests : GameTest
{
    /// <summary>
    /// A letter's place is stored as red in steps of 0.2: "d", at 3, becomes 0.6, and Read
    /// multiplies by 5 and rounds to get 3 back.
    /// </summary>
    private const string Letters = "abcdef";

    /// <summary>Three pixels wide and two high: "abc" below "def".</summary>
    private static readonly Texture _picture = Texture.FromPixels("picture", 3, 2, [.. Letters.Select((_, i) => new Color(i * 0.2f, 0, 0, 1))]);

    /// <summary>The rows from the lowest up.</summary>
    private static string Read(Texture texture) => string.Join(' ', texture.ToPixels()
        .Select(pixel => Letters[(int)MathF.Round(pixel.R * 5)]).Chunk(texture.Width).Select(row => new string(row)));

    [Fact]
    public void CopiesAreTurnedAndMirrored()
    {
        Assert.Equal("cba fed", Read(TextureHelper.FlipHorizontal(_picture)));
        Assert.Equal("def abc", Read(TextureHelper.FlipVertical(_picture)));
        // Turning swaps the sides, giving rows of two. The right column, "f" above "c", becomes
        // the top row, which is read last.
        Assert.Equal("da eb fc", Read(TextureHelper.RotateLeft(_picture)));
        Assert.Equal("cf be ad", Read(TextureHelper.RotateRight(_picture)));
        Assert.Equal("aabbcc aabbcc ddeeff ddeeff", Read(TextureHelper.CreateScaleTexture(_picture, 2)));
    }
}
