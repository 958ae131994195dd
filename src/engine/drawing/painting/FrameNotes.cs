using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// What a frame is to show: triangles in the order in which they come, inside clips and layers. It is noted before anything is
/// painted, so that only those places have to be painted that differ from the last frame.
/// </summary>
internal sealed class FrameNotes
{
    private static readonly Batch _batch = new();

    private readonly List<Mark> _marks = [];
    private readonly List<Enclosure> _enclosures = [];
    private readonly Corners _corners = new(4096);
    private ushort[] _indices = new ushort[8192];
    private int _indexCount;
    private Vector2 _textureSize;

    /// <summary>The number of the clip or layer that is open; 0 for the whole frame.</summary>
    public int Open { get; private set; }

    /// <summary>Tells the frame from others, after its end.</summary>
    public ulong Key { get; private set; }

    public ReadOnlySpan<Mark> Marks => CollectionsMarshal.AsSpan(_marks);

    /// <summary>Begins a new frame.</summary>
    public void Begin(int width, int height)
    {
        _marks.Clear();
        _enclosures.Clear();
        _enclosures.Add(new Enclosure { Pixels = new Bounds(0, 0, width, height), IsWhole = true });
        _corners.Clear();
        (_indexCount, Open) = (0, 0);
    }

    /// <summary>Opens a clip or a layer inside of that which is open.</summary>
    public void Enclose(Enclosure inner)
    {
        Enclosure outer = _enclosures[Open];
        _enclosures.Add(inner with
        {
            Outer = Open,
            Key = HashCode.Combine(outer.Key, inner),
            Pixels = outer.Pixels.Intersect(inner.Pixels),
            IsWhole = outer.IsWhole && inner.IsWhole,
        });
        Open = _enclosures.Count - 1;
    }

    /// <summary>Closes the innermost clip or layer.</summary>
    public void Close() => Open = _enclosures[Open].Outer;

    /// <summary>Closes all that were opened inside of one.</summary>
    public void CloseTo(int outer) => Open = outer;

    /// <summary>Makes room for triangles. Answers the number of their first corner, or -1 when they can't be drawn: the texture has no pixels yet.</summary>
    /// <param name="isQuad">See <see cref="Mark"/>: its corners run round from the lower left one.</param>
    public int Begin(Texture texture, Look look, int corners, int indices, bool isQuad = false)
    {
        texture.NoteDrawn();
        if (texture.Image is not { } image || corners is 0 or > Batch.MostCorners || indices > Batch.MostIndices)
            return -1;
        int first = _corners.Add(corners);
        _marks.Add(new Mark(texture, look, isQuad, Open, first, corners, _indexCount, indices));
        _textureSize = new Vector2(image.Width, image.Height);
        if (_indexCount + indices > _indices.Length)
            Array.Resize(ref _indices, Math.Max(_indexCount + indices, _indices.Length * 2));
        return first;
    }

    /// <param name="uv">The point of the texture, in parts of it, from the lower left corner.</param>
    public void Put(int corner, Vector2 pixel, Vector2 uv, uint color) =>
        _corners[corner] = new Corner(pixel, new Vector2(uv.X, 1 - uv.Y) * _textureSize, color);

    /// <summary>Adds a corner of a triangle.</summary>
    /// <param name="corner">Its number among those that were noted together.</param>
    public void Add(int corner) => _indices[_indexCount++] = (ushort)corner;

    /// <summary>Ends the frame: finds out where its marks lie, and what tells them from others.</summary>
    public void End()
    {
        Key = (ulong)_marks.Count;
        foreach (ref Mark mark in CollectionsMarshal.AsSpan(_marks))
        {
            mark = Measure(mark);
            Key = Mix(Key, mark.Key);
        }
    }

    /// <summary>Paints the frame.</summary>
    /// <param name="changes">Where; none for all of it.</param>
    public void Paint(SKCanvas canvas, Patches? changes = null)
    {
        int floor = canvas.SaveCount;
        int open = 0;
        _batch.Canvas = canvas;
        for (int i = 0; i < _marks.Count; i++)
        {
            ref readonly Mark mark = ref Marks[i];
            bool whole = true;
            List<Bounds>? places = changes?.PlacesOf(mark, i, out whole);
            if (places is [])
                continue;
            if (mark.Enclosure != open)
            {
                _batch.Send();
                for (; !IsInside(mark.Enclosure, open); open = _enclosures[open].Outer)
                    canvas.Restore();
                Enter(canvas, open, mark.Enclosure);
                open = mark.Enclosure;
            }
            ReadOnlySpan<ushort> indices = _indices.AsSpan(mark.FirstIndex, mark.Indices);
            // The card has a quicker way to begin with a colour than to paint it.
            if (i == 0 && whole && IsGround(mark))
                canvas.Clear(new SKColor(_corners.Colors[mark.FirstCorner]));
            else if (whole)
                _batch.Add(mark, _corners, indices);
            else
                foreach (Bounds place in places!)
                    _batch.AddPart(mark, _corners, indices, place);
        }
        _batch.Send();
        canvas.RestoreToCount(floor);
    }

    /// <summary>Adds a value to what tells things from others.</summary>
    public static ulong Mix(ulong key, ulong value) => BitOperations.RotateLeft((key ^ value) * 0x9E3779B97F4A7C15, 29);

    private static ulong Mix(ulong key, ReadOnlySpan<Vector2> points)
    {
        foreach (ulong point in MemoryMarshal.Cast<Vector2, ulong>(points))
            key = Mix(key, point);
        return key;
    }

    /// <summary>Whether it gives the whole frame one colour.</summary>
    private bool IsGround(in Mark mark) =>
        mark is { Hides: true, IsUpright: true, Look: Look.Plain, Texture.IsPlain: true } && mark.Pixels == _enclosures[0].Pixels;

    private Mark Measure(in Mark mark)
    {
        Enclosure enclosure = _enclosures[mark.Enclosure];
        ReadOnlySpan<Vector2> pixels = _corners.Pixels.Slice(mark.FirstCorner, mark.Corners);
        ReadOnlySpan<Vector2> texels = _corners.Texels.Slice(mark.FirstCorner, mark.Corners);
        ReadOnlySpan<uint> colors = _corners.Colors.Slice(mark.FirstCorner, mark.Corners);
        ulong key = Mix((ulong)RuntimeHelpers.GetHashCode(mark.Texture), (ulong)enclosure.Key << 8 | (ulong)mark.Look);
        key = Mix(Mix(key, pixels), texels);
        foreach (uint color in colors)
            key = Mix(key, color);
        Mark measured = mark with { Key = key, Pixels = Around(pixels).Intersect(enclosure.Pixels) };
        return !mark.IsQuad ? measured : measured with
        {
            Texels = Around(texels),
            ToTexels = Matrix3x2.Invert(Sides(pixels), out Matrix3x2 toQuad) ? toQuad * Sides(texels) : default,
            Hides = colors[0] >> 24 == 255 && mark.Look != Look.Glow && enclosure.IsWhole,
        };
    }

    /// <summary>Leads from a square of side 1 to a quad.</summary>
    private static Matrix3x2 Sides(ReadOnlySpan<Vector2> quad)
    {
        (Vector2 right, Vector2 up) = (quad[3] - quad[0], quad[1] - quad[0]);
        return new Matrix3x2(right.X, right.Y, up.X, up.Y, quad[0].X, quad[0].Y);
    }

    private static Bounds Around(ReadOnlySpan<Vector2> points)
    {
        (Vector2 least, Vector2 most) = (points[0], points[0]);
        foreach (Vector2 point in points)
            (least, most) = (Vector2.Min(least, point), Vector2.Max(most, point));
        return new Bounds(least.X, least.Y, most.X, most.Y);
    }

    /// <summary>Whether a clip or layer is another one, or lies in it.</summary>
    private bool IsInside(int inner, int outer)
    {
        while (inner > outer)
            inner = _enclosures[inner].Outer;
        return inner == outer;
    }

    /// <summary>Opens all that lie between two ones, the outer ones first.</summary>
    private void Enter(SKCanvas canvas, int from, int to)
    {
        if (to == from)
            return;
        Enter(canvas, from, _enclosures[to].Outer);
        _enclosures[to].Open(canvas);
    }
}
