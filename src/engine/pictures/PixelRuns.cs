namespace TootleTown.Engine;

/// <summary>
/// Writes pixels as differences from their neighbours, before they are packed: drawings are mostly repeated pixels and soft
/// changes of colour, and get a quarter smaller by it.
/// </summary>
/// <remarks>
/// A byte begins each piece: below <see cref="Above"/> so many pixels like the one before; below <see cref="Near"/> so many
/// like those above them; then one pixel that differs from the one before a little, more, in colour only, or altogether.
/// </remarks>
internal static class PixelRuns
{
    private const int Above = 64;
    private const int Near = 128;
    private const int Far = 192;
    private const int Color = 254;
    private const int Whole = 255;
    private const int Longest = 64;

    /// <summary>What so many pixels may take up.</summary>
    public static int MostBytes(int pixels) => pixels * 5;

    /// <param name="width">Pixels in a row.</param>
    public static byte[] Write(ReadOnlySpan<uint> pixels, int width)
    {
        var code = new byte[MostBytes(pixels.Length)];
        int end = 0;
        uint last = 0;
        for (int i = 0; i < pixels.Length;)
        {
            int same = 0;
            while (same < Longest && i + same < pixels.Length && pixels[i + same] == last)
                same++;
            int above = 0;
            while (i >= width && above < Longest && i + above < pixels.Length && pixels[i + above] == pixels[i + above - width])
                above++;
            if (same + above > 0)
            {
                code[end++] = (byte)(same >= above ? same - 1 : Above + above - 1);
                i += Math.Max(same, above);
            }
            else
            {
                end += WriteOne(code.AsSpan(end), last, pixels[i++]);
            }
            last = pixels[i - 1];
        }
        return code[..end];
    }

    public static void Read(ReadOnlySpan<byte> code, Span<uint> pixels, int width)
    {
        uint last = 0;
        int i = 0;
        for (int next = 0; next < code.Length;)
        {
            int first = code[next++];
            if (first < Above)
            {
                pixels.Slice(i, first + 1).Fill(last);
                i += first + 1;
                continue;
            }
            if (first < Near)
            {
                for (int end = i + first - Above + 1; i < end; i++)
                    pixels[i] = pixels[i - width];
                last = pixels[i - 1];
                continue;
            }
            if (first < Far)
            {
                last = Add(last, (first & 3) - 2, (first >> 2 & 3) - 2, (first >> 4 & 3) - 2, 0);
            }
            else if (first < Color)
            {
                int green = (first & 31) - 16;
                int rest = code[next++];
                last = Add(last, green + (rest & 15) - 8, green, green + (rest >> 4) - 8, 0);
            }
            else
            {
                last = Add(last, code[next], code[next + 1], code[next + 2], first == Whole ? code[next + 3] : 0);
                next += first == Whole ? 4 : 3;
            }
            pixels[i++] = last;
        }
        if (i < pixels.Length)
            throw new InvalidDataException("pixels are missing");
    }

    private static int WriteOne(Span<byte> code, uint last, uint pixel)
    {
        int blue = (sbyte)(pixel - last);
        int green = (sbyte)((pixel >> 8) - (last >> 8));
        int red = (sbyte)((pixel >> 16) - (last >> 16));
        int alpha = (sbyte)((pixel >> 24) - (last >> 24));
        if (alpha == 0 && Fits(blue, 2) && Fits(green, 2) && Fits(red, 2))
        {
            code[0] = (byte)(Near | blue + 2 | green + 2 << 2 | red + 2 << 4);
            return 1;
        }
        if (alpha == 0 && Fits(green, 16) && Fits(blue - green, 8) && Fits(red - green, 8))
        {
            code[0] = (byte)(Far | green + 16);
            code[1] = (byte)(blue - green + 8 | red - green + 8 << 4);
            return 2;
        }
        code[0] = alpha == 0 ? (byte)Color : (byte)Whole;
        code[1] = (byte)blue;
        code[2] = (byte)green;
        code[3] = (byte)red;
        code[4] = (byte)alpha;
        return alpha == 0 ? 4 : 5;
    }

    private static bool Fits(int difference, int limit) => difference >= -limit && difference < limit;

    private static uint Add(uint pixel, int blue, int green, int red, int alpha) =>
        (byte)(pixel + blue) | (uint)(byte)((pixel >> 8) + green) << 8 | (uint)(byte)((pixel >> 16) + red) << 16 | (uint)(byte)((pixel >> 24) + alpha) << 24;
}
