/*
 * Keeps corners in three arrays of equal length, where one number means the same corner in each,
 * so that Batch can pin them and pass them on unconverted.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Corners in the form in which the graphics library takes them.</summary>
internal sealed class Corners(int room)
{
    private Vector2[] _pixels = new Vector2[room];
    private Vector2[] _texels = new Vector2[room];
    private uint[] _colors = new uint[room];

    public int Count { get; private set; }

    /// <summary>
    /// Reaches past Count, so callers slice it; a span taken before the arrays grow still shows the
    /// old one.
    /// </summary>
    public ReadOnlySpan<Vector2> Pixels => _pixels;

    public ReadOnlySpan<Vector2> Texels => _texels;

    public ReadOnlySpan<uint> Colors => _colors;

    public Corner this[int number]
    {
        get => new(_pixels[number], _texels[number], _colors[number]);
        set => (_pixels[number], _texels[number], _colors[number]) = (value.Pixel, value.Texel, value.Color);
    }

    /// <summary>
    /// Old values stay, so places handed out by Add(int) may hold leftovers until they are set.
    /// </summary>
    public void Clear() => Count = 0;

    /// <summary>Makes room for more. Answers the number of the first one.</summary>
    public int Add(int count)
    {
        int first = Count;
        Count += count;
        if (Count > _pixels.Length)
        {
            // With 4096 taken, 10000 more make 14096, as doubling gives only 8192.
            int length = Math.Max(Count, _pixels.Length * 2);
            Array.Resize(ref _pixels, length);
            Array.Resize(ref _texels, length);
            Array.Resize(ref _colors, length);
        }
        return first;
    }

    public void Add(in Corner corner) => this[Add(1)] = corner;

    public void Add(Corners others, int first, int count)
    {
        // Must come first: it may replace the arrays that are copied into.
        int place = Add(count);
        Array.Copy(others._pixels, first, _pixels, place, count);
        Array.Copy(others._texels, first, _texels, place, count);
        Array.Copy(others._colors, first, _colors, place, count);
    }
}
