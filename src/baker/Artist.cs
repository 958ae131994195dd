using System.Runtime.InteropServices;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace TootleTown.Baking;

/// <summary>Draws pages.</summary>
internal static class Artist
{
    /// <summary>Draws a page once for each scale: reading the drawings takes as long as drawing them.</summary>
    public static SKBitmap[] Draw(PagePlan page, IReadOnlyList<float> scales)
    {
        SKBitmap[] bitmaps = [.. scales.Select(scale => new SKBitmap(PageFile.Info(PicturePage.Pixels(page.Width, scale), PicturePage.Pixels(page.Height, scale))))];
        // Drawings are blended onto what is there, and the gaps between them are never painted, so
        // a page must start out transparent.
        foreach (SKBitmap bitmap in bitmaps)
            bitmap.Erase(SKColor.Empty);
        foreach (Place place in page.Places)
        {
            using SKSvg? drawing = TryParse(place);
            for (int i = 0; i < bitmaps.Length; i++)
            {
                // Painting comes before extending, which reads the painted pixels back from the
                // bitmap.
                Draw(drawing, place, scales[i], bitmaps[i]);
                Extend(bitmaps[i], place, scales[i]);
            }
        }
        return bitmaps;
    }

    /// <exception cref="InvalidDataException">It can't be read; the message names the file.</exception>
    public static SKSvg Parse(ArtFile art, bool shadow)
    {
        var drawing = new SKSvg();
        try
        {
            if (drawing.FromSvg(shadow ? art.Text : art.TextWithoutShadow()) == null)
                throw new InvalidDataException($"{art.File}: there is nothing to draw");
            return drawing;
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{art.File}: {error.Message}");
        }
    }

    /// <summary>A drawing as a picture of its own, for large screens.</summary>
    public static byte[] ToPng(string text)
    {
        using var drawing = new SKSvg();
        drawing.FromSvg(text);
        using var png = new MemoryStream();
        float scale = PicturePage.Scales[^1];
        drawing.Save(png, SKColors.Transparent, SKEncodedImageFormat.Png, 100, scale, scale);
        return png.ToArray();
    }

    private static SKSvg? TryParse(Place place)
    {
        try
        {
            return Parse(place.Art, place.Shadow);
        }
        catch (InvalidDataException error)
        {
            Console.WriteLine($"warning: {error.Message}");
            return null;
        }
    }

    private static void Draw(SKSvg? drawing, Place place, float scale, SKBitmap bitmap)
    {
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        canvas.Translate(place.X, place.Y);
        var area = new SKRect(0, 0, place.Art.Width, place.Art.Height);
        // Whatever a drawing paints beyond its own size would otherwise land in the cells of its
        // neighbours.
        canvas.ClipRect(area);
        if (drawing == null)
            StandIn.Draw(canvas, area);
        else
            canvas.DrawPicture(drawing.Picture);
    }

    /// <summary>Repeats a picture's outermost pixels around it, so that its edges hold when it is stretched or lies beside itself.</summary>
    private static void Extend(SKBitmap bitmap, Place place, float scale)
    {
        // One uint is one pixel: this needs four bytes a pixel and rows without padding, since a
        // row is found at y * Width.
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int margin = PicturePage.Pixels(Layout.Margin, scale);
        (int left, int top) = (PicturePage.Pixels(place.X, scale), PicturePage.Pixels(place.Y, scale));
        // A last pixel that is covered only in part would show as a seam.
        int right = left + Math.Max(1, (int)(place.Art.Width * scale + 0.01f));
        // The 0.01 keeps a float just below a whole number from losing a pixel. A height of 100 at
        // two thirds is 66.67 and gives 66; a tiny picture still keeps one pixel to repeat.
        int bottom = top + Math.Max(1, (int)(place.Art.Height * scale + 0.01f));
        int end = Math.Min(right + margin, bitmap.Width);
        for (int y = top; y < bottom; y++)
        {
            Span<uint> row = pixels.Slice(y * bitmap.Width, bitmap.Width);
            row[(left - margin)..left].Fill(row[left]);
            row[right..end].Fill(row[right - 1]);
        }
        // The side margins are filled by now, so copying the first and last rows at this width
        // fills the corners too.
        Span<uint> first = pixels[(top * bitmap.Width + left - margin)..(top * bitmap.Width + end)];
        Span<uint> last = pixels[((bottom - 1) * bitmap.Width + left - margin)..((bottom - 1) * bitmap.Width + end)];
        for (int y = 1; y <= margin; y++)
            first.CopyTo(pixels[((top - y) * bitmap.Width + left - margin)..]);
        // The copies start at bottom, so they also replace a last row that was covered only in
        // part.
        for (int y = bottom; y < Math.Min(bottom + margin, bitmap.Height); y++)
            last.CopyTo(pixels[(y * bitmap.Width + left - margin)..]);
    }
}
