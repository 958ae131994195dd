using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Where a texture hides all that lies below it, and where it shows nothing: told for cells of some pixels, so that any part can be asked for quickly.</summary>
internal sealed class Coverage
{
    private const int Cell = 16;

    private readonly int _columns;
    private readonly int _rows;

    /// <summary>For each corner between cells, how many on its upper left are full (the lower half of the number) and how many are empty.</summary>
    private readonly uint[] _sums;

    /// <param name="pixels">With their opacity in the highest byte, the upper row first.</param>
    public Coverage(ReadOnlySpan<uint> pixels, int width, int height)
    {
        (_columns, _rows) = ((width + Cell - 1) / Cell, (height + Cell - 1) / Cell);
        _sums = new uint[(_columns + 1) * (_rows + 1)];
        for (int row = 0; row < _rows; row++)
            for (int column = 0; column < _columns; column++)
            {
                (uint all, uint any) = (uint.MaxValue, 0);
                int length = Math.Min(Cell, width - column * Cell);
                for (int y = row * Cell; y < Math.Min(height, (row + 1) * Cell); y++)
                    Gather(pixels.Slice(y * width + column * Cell, length), ref all, ref any);
                int place = (row + 1) * (_columns + 1) + column + 1;
                uint own = all >> 24 == 255 ? 1u : any >> 24 == 0 ? 1u << 16 : 0;
                _sums[place] = own + _sums[place - 1] + _sums[place - _columns - 1] - _sums[place - _columns - 2];
            }
    }

    /// <summary>Looks through the pixels of a picture in memory.</summary>
    public static Coverage Of(SKImage image)
    {
        using SKPixmap pixels = image.PeekPixels();
        return new Coverage(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), image.Width, image.Height);
    }

    /// <param name="part">Pixels, from the upper left corner.</param>
    public Cover Of(Bounds part)
    {
        // The pixels around it shine in, too.
        (int left, int right) = (Place(part.Left - 1, _columns - 1), Place(part.Right + 1, _columns - 1) + 1);
        (int top, int bottom) = (Place(part.Bottom - 1, _rows - 1), Place(part.Top + 1, _rows - 1) + 1);
        int width = _columns + 1;
        uint sum = _sums[bottom * width + right] - _sums[top * width + right] - _sums[bottom * width + left] + _sums[top * width + left];
        uint cells = (uint)((right - left) * (bottom - top));
        return sum == cells ? Cover.Full : sum == cells << 16 ? Cover.None : Cover.Partial;
    }

    private static int Place(float pixel, int last) => Math.Clamp((int)pixel / Cell, 0, last);

    private static void Gather(ReadOnlySpan<uint> pixels, ref uint all, ref uint any)
    {
        var (fullest, emptiest) = (new Vector<uint>(any), new Vector<uint>(all));
        ReadOnlySpan<Vector<uint>> wide = MemoryMarshal.Cast<uint, Vector<uint>>(pixels);
        foreach (Vector<uint> some in wide)
            (fullest, emptiest) = (fullest | some, emptiest & some);
        for (int i = 0; i < Vector<uint>.Count; i++)
            (any, all) = (any | fullest[i], all & emptiest[i]);
        foreach (uint pixel in pixels[(wide.Length * Vector<uint>.Count)..])
            (any, all) = (any | pixel, all & pixel);
    }
}
