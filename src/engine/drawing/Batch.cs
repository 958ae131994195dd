using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// Gathers triangles that share a texture and a look, and sends them out in one call: neighbours with the same page of
/// sprites cost almost nothing.
/// </summary>
internal sealed unsafe class Batch
{
    public const int MostCorners = 16384;
    public const int MostIndices = MostCorners * 3;

    private readonly SKPoint[] _positions = new SKPoint[MostCorners];
    private readonly SKPoint[] _texels = new SKPoint[MostCorners];
    private readonly uint[] _colors = new uint[MostCorners];
    private readonly ushort[] _indices = new ushort[MostIndices];
    private Texture? _texture;
    private Vector2 _size;
    private Look _look;
    private int _cornerCount;
    private int _indexCount;

    /// <summary>Where the triangles go. Send out what was gathered before setting it.</summary>
    public SKCanvas Canvas { get; set; } = null!;

    /// <summary>Calls to the graphics library.</summary>
    public int Sent { get; set; }

    /// <summary>Makes room for triangles. Answers the number of their first corner, or -1 when they can't be drawn: the texture has no pixels yet.</summary>
    public int Begin(Texture texture, Look look, int corners, int indices)
    {
        texture.NoteDrawn();
        if (texture.Image is not { } image || corners > MostCorners || indices > MostIndices)
            return -1;
        if (texture != _texture || look != _look || _cornerCount + corners > MostCorners || _indexCount + indices > MostIndices)
            Send();
        if (_cornerCount == 0)
            (_texture, _size, _look) = (texture, new Vector2(image.Width, image.Height), look);
        int first = _cornerCount;
        _cornerCount += corners;
        return first;
    }

    /// <param name="uv">The point of the texture, in parts of it, from the lower left corner.</param>
    public void Put(int corner, Vector2 pixel, Vector2 uv, uint color)
    {
        _positions[corner] = new SKPoint(pixel.X, pixel.Y);
        _texels[corner] = new SKPoint(uv.X * _size.X, (1 - uv.Y) * _size.Y);
        _colors[corner] = color;
    }

    /// <summary>Adds one corner of a triangle.</summary>
    public void Add(int corner) => _indices[_indexCount++] = (ushort)corner;

    public void Send()
    {
        if (_indexCount > 0)
        {
            fixed (SKPoint* positions = _positions, texels = _texels)
            fixed (uint* colors = _colors)
            fixed (ushort* indices = _indices)
                SkiaTriangles.Draw(Canvas, _texture!.PaintFor(_look), _cornerCount, positions, texels, colors, _indexCount, indices);
            Sent++;
        }
        (_cornerCount, _indexCount) = (0, 0);
    }
}
