using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// Draws textured triangles. What shares a texture and a look is gathered and goes out in one call, so the order in
/// which renderers come is kept, and neighbours with the same page of sprites cost almost nothing.
/// </summary>
public sealed unsafe class Painter
{
    private const int Capacity = 16384;

    private readonly SKPoint[] _positions = new SKPoint[Capacity];
    private readonly SKPoint[] _texels = new SKPoint[Capacity];
    private readonly uint[] _colors = new uint[Capacity];
    private readonly ushort[] _indices = new ushort[Capacity * 3];
    private readonly Stack<float> _opacities = new();
    private readonly Stack<Bounds> _seen = new();
    private readonly SKPaint _layer = new();
    private SKMatrix _pixels = SKMatrix.Identity;
    private SKCanvas _canvas = null!;
    private int _floor;
    private Texture? _texture;
    private Look _look;
    private int _vertexCount;
    private int _indexCount;

    /// <summary>Leads from the world to pixels of the display, y down.</summary>
    public Matrix3x2 View { get; private set; }

    /// <summary>The part of the world that can be seen.</summary>
    public Bounds Seen { get; private set; }

    /// <summary>The opacity that everything drawn now is multiplied with.</summary>
    public float Opacity { get; private set; } = 1;

    /// <summary>Calls to the graphics library since the frame began.</summary>
    public int Batches { get; private set; }

    /// <summary>Keeps renderers to the view and to masks.</summary>
    internal Stencil Stencil { get; }

    /// <summary>Whether a clip or a layer is open.</summary>
    internal bool Nested => _canvas.SaveCount > _floor + 1;

    public Painter() => Stencil = new Stencil(this);

    /// <summary>Draws a rectangle.</summary>
    /// <param name="world">Leads from the rectangle's own points to the world.</param>
    /// <param name="area">Its edges in its own points.</param>
    /// <param name="uv">The part of the texture that fills it, from the lower left corner.</param>
    public void Quad(in Matrix3x2 world, Bounds area, Bounds uv, Texture texture, Color color, Look look = Look.Plain)
    {
        if (!Seen.Overlaps(area.Transform(world)))
            return;
        int first = Begin(texture, look, 4, 6);
        if (first < 0)
            return;
        Matrix3x2 toPixels = world * View;
        uint packed = Pack(color);
        Put(first, new Vector2(area.Left, area.Bottom), toPixels, uv.Left, uv.Bottom, packed);
        Put(first + 1, new Vector2(area.Left, area.Top), toPixels, uv.Left, uv.Top, packed);
        Put(first + 2, new Vector2(area.Right, area.Top), toPixels, uv.Right, uv.Top, packed);
        Put(first + 3, new Vector2(area.Right, area.Bottom), toPixels, uv.Right, uv.Bottom, packed);
        Index(first, first + 1, first + 2);
        Index(first, first + 2, first + 3);
    }

    /// <summary>Draws any triangles.</summary>
    /// <param name="indices">Three for each triangle.</param>
    public void Triangles(in Matrix3x2 world, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, Texture texture, Color color, Look look = Look.Plain)
    {
        int first = Begin(texture, look, vertices.Length, indices.Length);
        if (first < 0)
            return;
        Matrix3x2 toPixels = world * View;
        for (int i = 0; i < vertices.Length; i++)
            Put(first + i, vertices[i].Position, toPixels, vertices[i].UV.X, vertices[i].UV.Y, Pack(color * vertices[i].Color));
        foreach (ushort index in indices)
            _indices[_indexCount++] = (ushort)(first + index);
    }

    /// <summary>Draws a mesh of any size.</summary>
    internal void Mesh(in Matrix3x2 world, Mesh mesh, Texture texture, Vector2 textureOffset, Color color, Look look)
    {
        ReadOnlySpan<Vector2> positions = mesh.Positions;
        ReadOnlySpan<Vector2> uvs = mesh.UVs;
        Matrix3x2 toPixels = world * View;
        uint packed = Pack(color);
        // Corners are shared as long as one call can hold all of them.
        bool shared = positions.Length <= Capacity && mesh.Triangles.Length <= _indices.Length;
        if (shared)
        {
            int first = Begin(texture, look, positions.Length, mesh.Triangles.Length);
            if (first < 0)
                return;
            for (int i = 0; i < positions.Length; i++)
                Put(first + i, positions[i], toPixels, uvs[i].X + textureOffset.X, uvs[i].Y + textureOffset.Y, packed);
            foreach (int index in mesh.Triangles)
                _indices[_indexCount++] = (ushort)(first + index);
            return;
        }
        for (ReadOnlySpan<int> rest = mesh.Triangles; rest.Length > 0; rest = rest[3..])
        {
            int first = Begin(texture, look, 3, 3);
            if (first < 0)
                return;
            for (int i = 0; i < 3; i++)
                Put(first + i, positions[rest[i]], toPixels, uvs[rest[i]].X + textureOffset.X, uvs[rest[i]].Y + textureOffset.Y, packed);
            Index(first, first + 1, first + 2);
        }
    }

    /// <summary>Multiplies the opacity of what follows, until <see cref="PopOpacity"/>.</summary>
    public void PushOpacity(float opacity)
    {
        _opacities.Push(Opacity);
        Opacity *= opacity;
    }

    public void PopOpacity() => Opacity = _opacities.Pop();

    /// <summary>
    /// Draws what follows as one picture, as opaque as <see cref="Opacity"/> tells now: what lies below something else in it
    /// doesn't shine through. Until <see cref="PopLayer"/>.
    /// </summary>
    /// <param name="area">A rectangle around all of it.</param>
    public void PushLayer(in Matrix3x2 world, Bounds area)
    {
        Flush();
        Bounds pixels = area.Transform(world * View);
        _layer.Color = SKColors.White.WithAlpha((byte)(Opacity * 255));
        _canvas.SaveLayer(new SKRect(pixels.Left, pixels.Bottom, pixels.Right, pixels.Top), _layer);
        _opacities.Push(Opacity);
        Opacity = 1;
    }

    public void PopLayer()
    {
        Flush();
        _canvas.Restore();
        PopOpacity();
    }

    /// <summary>Keeps what follows inside a rectangle, until <see cref="PopClip"/>.</summary>
    public void PushClip(in Matrix3x2 world, Bounds area)
    {
        Flush();
        _canvas.Save();
        _canvas.Concat(ToSkia(world * View));
        _canvas.ClipRect(new SKRect(area.Left, area.Bottom, area.Right, area.Top), SKClipOperation.Intersect, antialias: true);
        _canvas.SetMatrix(_pixels);
        _seen.Push(Seen);
        Seen = Seen.Intersect(area.Transform(world));
    }

    public void PopClip()
    {
        Flush();
        _canvas.Restore();
        Seen = _seen.Pop();
    }

    /// <summary>
    /// Lets a component draw. One that fails is reported and switched off: it would fail again in every frame. What it has
    /// opened is closed.
    /// </summary>
    internal void Guard(Component component, Action<Component, Painter> draw)
    {
        (int saves, int opacities, int clips) = (_canvas.SaveCount, _opacities.Count, _seen.Count);
        try
        {
            draw(component, this);
        }
        catch (Exception error)
        {
            Stage.Log.Error(error, $"{component.GetType().Name} of '{component.Object}', which is not drawn any more");
            component.Enabled = false;
            Flush();
            _canvas.RestoreToCount(saves);
            while (_opacities.Count > opacities)
                PopOpacity();
            while (_seen.Count > clips)
                Seen = _seen.Pop();
        }
    }

    internal void BeginFrame(Display display)
    {
        _canvas = display.Surface.Canvas;
        _floor = _canvas.SaveCount;
        Batches = 0;
    }

    /// <summary>Goes on on another canvas.</summary>
    /// <param name="scale">Its size, in parts of the display's.</param>
    internal void DrawOn(SKCanvas canvas, float scale)
    {
        EndFrame();
        _canvas = canvas;
        _floor = canvas.SaveCount;
        _pixels = SKMatrix.CreateScale(scale, scale);
        _canvas.SetMatrix(_pixels);
    }

    internal void EndFrame()
    {
        Flush();
        _canvas.RestoreToCount(_floor);
    }

    /// <summary>Looks through a camera.</summary>
    internal void Aim(Matrix3x2 view)
    {
        Flush();
        View = view;
        Stencil.Reset();
    }

    /// <summary>Cuts all that follows, in place of what cut it before.</summary>
    /// <param name="toView">Shows only the view, not the whole window.</param>
    internal void Bound(bool toView)
    {
        Flush();
        _canvas.RestoreToCount(_floor);
        _canvas.Save();
        Screen screen = Stage.Screen;
        Bounds pixels = toView
            ? new Bounds(screen.Left, 0, screen.Left + screen.Width, screen.Height)
            : new Bounds(0, 0, screen.WindowWidth, screen.WindowHeight);
        Matrix3x2.Invert(View, out Matrix3x2 toWorld);
        Seen = pixels.Transform(toWorld);
        if (toView)
            _canvas.ClipRect(new SKRect(pixels.Left, pixels.Bottom, pixels.Right, pixels.Top));
    }

    /// <summary>Cuts further: only what lies in one of the masks is seen.</summary>
    internal void Mask(List<SpriteMask> masks)
    {
        if (masks.Count == 1)
        {
            _canvas.Concat(ToSkia(masks[0].Transform.World * View));
            _canvas.ClipPath(masks[0].Shape!, antialias: masks[0].Smooth);
            _canvas.SetMatrix(_pixels);
            return;
        }
        var all = new SKPath();
        foreach (SpriteMask mask in masks)
        {
            using var shape = new SKPathBuilder();
            shape.AddPath(mask.Shape!, ToSkia(mask.Transform.World * View));
            using SKPath one = shape.Detach();
            using SKPath rest = all;
            all = rest.Op(one, SKPathOp.Union);
        }
        _canvas.ClipPath(all, antialias: masks.Exists(static mask => mask.Smooth));
        all.Dispose();
    }

    /// <summary>Sends out what was gathered.</summary>
    internal void Flush()
    {
        if (_indexCount > 0)
        {
            fixed (SKPoint* positions = _positions, texels = _texels)
            fixed (uint* colors = _colors)
            fixed (ushort* indices = _indices)
                SkiaTriangles.Draw(_canvas, _texture!.PaintFor(_look), _vertexCount, positions, texels, colors, _indexCount, indices);
            Batches++;
        }
        (_vertexCount, _indexCount) = (0, 0);
    }

    /// <summary>Makes room for vertices; answers the number of the first, or -1 when the texture has no pixels yet.</summary>
    private int Begin(Texture texture, Look look, int vertices, int indices)
    {
        texture.NoteDrawn();
        if (texture.Image == null || vertices > Capacity || indices > _indices.Length)
            return -1;
        if (texture != _texture || look != _look || _vertexCount + vertices > Capacity || _indexCount + indices > _indices.Length)
            Flush();
        (_texture, _look) = (texture, look);
        int first = _vertexCount;
        _vertexCount += vertices;
        return first;
    }

    private void Put(int index, Vector2 position, in Matrix3x2 toPixels, float u, float v, uint color)
    {
        Vector2 pixel = Vector2.Transform(position, toPixels);
        SKImage image = _texture!.Image!;
        _positions[index] = new SKPoint(pixel.X, pixel.Y);
        _texels[index] = new SKPoint(u * image.Width, (1 - v) * image.Height);
        _colors[index] = color;
    }

    private void Index(int a, int b, int c)
    {
        _indices[_indexCount++] = (ushort)a;
        _indices[_indexCount++] = (ushort)b;
        _indices[_indexCount++] = (ushort)c;
    }

    private uint Pack(Color color) => Opacity >= 1 ? color.Packed : color.WithAlpha(color.A * Opacity).Packed;

    private static SKMatrix ToSkia(in Matrix3x2 matrix) => new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
}
