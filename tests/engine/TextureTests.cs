/*
 * Encodes one small texture to PNG twice and expects the same bytes both times.
 */
namespace TootleTown.Tests;

public sealed class TextureTests
{
    [Fact]
    public void IsStillThereAfterItWasSaved()
    {
        Texture texture = Texture.FromPixels("two", 2, 1, [Color.White, Color.Black]);
        Assert.Equal(texture.ToPng(), texture.ToPng());
    }
}
