using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>The pixels of a page in memory, and what was found out about them.</summary>
/// <param name="Inks">Where the colours of each of its sprites lie; see <see cref="Sprite.Ink"/>.</param>
internal sealed record PagePixels(SKImage Image, Coverage Coverage, Bounds[] Inks)
{
    /// <param name="page">The page that they belong to, which may be larger or smaller.</param>
    public static PagePixels Examine(SKImage image, Texture page, List<Sprite> sprites)
    {
        using SKPixmap map = image.PeekPixels();
        ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(map.GetPixelSpan());
        var inks = new Bounds[sprites.Count];
        for (int i = 0; i < inks.Length; i++)
            inks[i] = FindInk(pixels, image, page, sprites[i].Area);
        return new PagePixels(image, new Coverage(pixels, image.Width, image.Height), inks);
    }

    /// <summary>Finds the first and last pixels that aren't empty, and keeps one around them: they are seen softly.</summary>
    private static Bounds FindInk(ReadOnlySpan<uint> pixels, SKImage image, Texture page, Bounds area)
    {
        (float x, float y) = ((float)image.Width / page.Width, (float)image.Height / page.Height);
        (int left, int right) = ((int)(area.Left * x), Math.Min((int)MathF.Ceiling(area.Right * x), image.Width));
        (int top, int bottom) = ((int)((page.Height - area.Top) * y), Math.Min((int)MathF.Ceiling((page.Height - area.Bottom) * y), image.Height));
        int first = right;
        int last = left;
        int highest = bottom;
        int lowest = top;
        for (int row = top; row < bottom; row++)
        {
            ReadOnlySpan<uint> line = pixels[(row * image.Width + left)..(row * image.Width + right)];
            int begin = line.IndexOfAnyExcept(0u);
            if (begin < 0)
                continue;
            (first, last) = (Math.Min(first, left + begin), Math.Max(last, left + line.LastIndexOfAnyExcept(0u) + 1));
            (highest, lowest) = (Math.Min(highest, row), row + 1);
        }
        return first >= last ? area : new Bounds((first - 1) / x, page.Height - (lowest + 1) / y, (last + 1) / x, page.Height - (highest - 1) / y).Intersect(area);
    }
}
