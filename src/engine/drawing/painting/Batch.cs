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

    private readonly Cutter _cutter = new();
    private readonly Corners _corners = new(MostCorners);
    private readonly ushort[] _indices = new ushort[MostIndices];
    private Texture? _texture;
    private Look _look;
    private int _indexCount;

    /// <summary>Where the triangles go. Send out what was gathered before setting it.</summary>
    public SKCanvas Canvas { get; set; } = null!;

    /// <param name="indices">Three for each triangle, counted from its first corner.</param>
    public void Add(in Mark mark, Corners corners, ReadOnlySpan<ushort> indices)
    {
        MakeRoom(mark, mark.Corners, indices.Length);
        foreach (ushort index in indices)
            _indices[_indexCount++] = (ushort)(_corners.Count + index);
        _corners.Add(corners, mark.FirstCorner, mark.Corners);
    }

    /// <summary>Adds what lies in a part of the display.</summary>
    public void AddPart(in Mark mark, Corners corners, ReadOnlySpan<ushort> indices, Bounds part)
    {
        for (; indices.Length > 0; indices = indices[3..])
        {
            ReadOnlySpan<Corner> shape = _cutter.Cut(corners[mark.FirstCorner + indices[0]], corners[mark.FirstCorner + indices[1]], corners[mark.FirstCorner + indices[2]], part);
            if (shape.Length < 3)
                continue;
            MakeRoom(mark, shape.Length, (shape.Length - 2) * 3);
            for (int i = 2; i < shape.Length; i++)
                foreach (int corner in (ReadOnlySpan<int>)[0, i - 1, i])
                    _indices[_indexCount++] = (ushort)(_corners.Count + corner);
            foreach (ref readonly Corner corner in shape)
                _corners.Add(corner);
        }
    }

    /// <summary>Sends out what was gathered.</summary>
    public void Send()
    {
        if (_indexCount == 0)
            return;
        // What has no picture, or no colours of its own, costs the card less for each pixel.
        bool isPlain = _texture!.IsPlain;
        SKPaint paint = _texture.PaintFor(_look);
        ReadOnlySpan<uint> all = _corners.Colors[.._corners.Count];
        bool isEven = (isPlain || all[0] == uint.MaxValue) && all.IndexOfAnyExcept(all[0]) < 0;
        if (isPlain)
            paint.Color = isEven ? new SKColor(all[0]) : SKColors.White;
        fixed (Vector2* pixels = _corners.Pixels, texels = _corners.Texels)
        fixed (uint* colors = _corners.Colors)
        fixed (ushort* indices = _indices)
            SkiaTriangles.Draw(
                Canvas, paint, _corners.Count, (SKPoint*)pixels, isPlain ? null : (SKPoint*)texels, isEven ? null : colors, _indexCount, indices);
        _corners.Clear();
        _indexCount = 0;
    }

    private void MakeRoom(in Mark mark, int corners, int indices)
    {
        if (mark.Texture != _texture || mark.Look != _look || _corners.Count + corners > MostCorners || _indexCount + indices > MostIndices)
            Send();
        (_texture, _look) = (mark.Texture, mark.Look);
    }
}
