/*
 * Writes pixels with PixelRuns and reads them back, with rows that resemble their surroundings in
 * different ways.
 */
namespace TootleTown.Tests;

public class PixelRunsTests
{
    private const int Width = 37;

    [Fact]
    public void PixelsComeBackAsTheyWere()
    {
        var chance = new Random(1);
        // Each row changes more than the one above it: from nothing, by small and larger steps, to anything.
        var pixels = new uint[Width * 200];
        // The first row stays zero, so that each later pixel has one above it. The row number
        // modulo 8 chooses the change: row 10 is of kind 2 and adds 0 or 1 to three of the bytes.
        for (int i = Width; i < pixels.Length; i++)
            pixels[i] = (i / Width % 8) switch
            {
                0 => pixels[i - Width],
                1 => pixels[i - 1],
                2 => pixels[i - 1] + (uint)chance.Next(2) * 0x010101,
                3 => pixels[i - 1] - 0x0a0c09,
                4 => pixels[i - 1] ^ (uint)chance.Next(1 << 24),
                5 => 0xff000000,
                6 => pixels[i - 1] + 0x80808080,
                _ => (uint)chance.NextInt64(1L << 32),
            };

        byte[] written = PixelRuns.Write(pixels, Width);
        var read = new uint[pixels.Length];
        PixelRuns.Read(written, read, Width);

        Assert.Equal(pixels, read);
    }
}
