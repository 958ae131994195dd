using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Draws textured triangles in the order in which they come, inside clips and layers.</summary>
public sealed class Painter
{
    private readonly Batch _batch = new();
    private readonly Stack<float> _opacities = new();
    private readonly Stack<Bounds> _seen = new();
    private readonly SKPaint _layer = new();
    private readonly SKRoundRect _corners = new();
    private SKMatrix _pixels = SKMatrix.Identity;
    private int _floor;

    public Painter() => Stencil = new Stencil(this);

    /// <summary>Leads from the world to pixels of the display, y down.</summary>
    public Matrix3x2 View { get; private set; }

    /// <summary>The part of the world that can be seen.</summary>
    public Bounds Seen { get; private set; }

    /// <summary>The opacity that everything drawn now is multiplied with.</summary>
    public float Opacity { get; private set; } = 1;

    /// <summary>Calls to the graphics library since the frame began.</summary>
    public int Batches => _batch.Sent;

    /// <summary>What draws now, unless that is done in memory.</summary>
    internal GRContext? OpenGL { get; private set; }

    /// <summary>Keeps renderers to the view and to masks.</summary>
    internal Stencil Stencil { get; }

    /// <summary>Whether a clip or a layer is open.</summary>
    internal bool Nested => Canvas.SaveCount > _floor + 1;

    private SKCanvas Canvas => _batch.Canvas;

    /// <summary>Draws a rectangle.</summary>
    /// <param name="world">Leads from the rectangle's own points to the world.</param>
    /// <param name="area">Its edges in its own points.</param>
    /// <param name="uv">The part of the texture that fills it, from the lower left corner.</param>
    public void Quad(in Matrix3x2 world, Bounds area, Bounds uv, Texture texture, Color color, Look look = Look.Plain)
    {
        if (!Seen.Overlaps(area.Transform(world)))
            return;
        int first = _batch.Begin(texture, look, 4, 6);
        if (first < 0)
            return;
        Matrix3x2 toPixels = world * View;
        uint packed = Pack(color);
        _batch.Put(first, Vector2.Transform(new Vector2(area.Left, area.Bottom), toPixels), new Vector2(uv.Left, uv.Bottom), packed);
        _batch.Put(first + 1, Vector2.Transform(new Vector2(area.Left, area.Top), toPixels), new Vector2(uv.Left, uv.Top), packed);
        _batch.Put(first + 2, Vector2.Transform(new Vector2(area.Right, area.Top), toPixels), new Vector2(uv.Right, uv.Top), packed);
        _batch.Put(first + 3, Vector2.Transform(new Vector2(area.Right, area.Bottom), toPixels), new Vector2(uv.Right, uv.Bottom), packed);
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
            _batch.Add(first + corner);
    }

    /// <summary>Draws any triangles.</summary>
    /// <param name="indices">Three for each triangle.</param>
    public void Triangles(in Matrix3x2 world, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, Texture texture, Color color, Look look = Look.Plain)
    {
        int first = _batch.Begin(texture, look, vertices.Length, indices.Length);
        if (first < 0)
            return;
        Matrix3x2 toPixels = world * View;
        for (int i = 0; i < vertices.Length; i++)
            _batch.Put(first + i, Vector2.Transform(vertices[i].Position, toPixels), vertices[i].UV, Pack(color * vertices[i].Color));
        foreach (ushort index in indices)
            _batch.Add(first + index);
    }

    /// <summary>Draws a mesh of any size.</summary>
    internal void Mesh(in Matrix3x2 world, Mesh mesh, Texture texture, Vector2 textureOffset, Color color, Look look)
    {
        ReadOnlySpan<Vector2> positions = mesh.Positions;
        ReadOnlySpan<Vector2> uvs = mesh.UVs;
        Matrix3x2 toPixels = world * View;
        uint packed = Pack(color);
        if (positions.Length <= Batch.MostCorners && mesh.Triangles.Length <= Batch.MostIndices)
        {
            int first = _batch.Begin(texture, look, positions.Length, mesh.Triangles.Length);
            if (first < 0)
                return;
            for (int i = 0; i < positions.Length; i++)
                _batch.Put(first + i, Vector2.Transform(positions[i], toPixels), uvs[i] + textureOffset, packed);
            foreach (int index in mesh.Triangles)
                _batch.Add(first + index);
            return;
        }
        // Too large to go out at once: each triangle brings its own corners.
        for (ReadOnlySpan<int> rest = mesh.Triangles; rest.Length > 0; rest = rest[3..])
        {
            int first = _batch.Begin(texture, look, 3, 3);
            if (first < 0)
                return;
            for (int i = 0; i < 3; i++)
            {
                _batch.Put(first + i, Vector2.Transform(positions[rest[i]], toPixels), uvs[rest[i]] + textureOffset, packed);
                _batch.Add(first + i);
            }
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
        Canvas.SaveLayer(new SKRect(pixels.Left, pixels.Bottom, pixels.Right, pixels.Top), _layer);
        _opacities.Push(Opacity);
        Opacity = 1;
    }

    public void PopLayer()
    {
        Flush();
        Canvas.Restore();
        PopOpacity();
    }

    /// <summary>Keeps what follows inside a rectangle, until <see cref="PopClip"/>.</summary>
    public void PushClip(in Matrix3x2 world, Bounds area, float radius = 0)
    {
        Flush();
        Canvas.Save();
        Matrix3x2 toPixels = world * View;
        if (radius == 0 && toPixels is { M12: 0, M21: 0 })
        {
            // Whole pixels: the card cuts there by itself, where soft edges would cost every pixel some work.
            Bounds pixels = area.Transform(toPixels);
            Canvas.ClipRect(new SKRect(MathF.Round(pixels.Left), MathF.Round(pixels.Bottom), MathF.Round(pixels.Right), MathF.Round(pixels.Top)));
        }
        else
        {
            Canvas.Concat(ToSkia(toPixels));
            _corners.SetRect(new SKRect(area.Left, area.Bottom, area.Right, area.Top), radius, radius);
            Canvas.ClipRoundRect(_corners, SKClipOperation.Intersect, antialias: true);
            Canvas.SetMatrix(_pixels);
        }
        _seen.Push(Seen);
        Seen = Seen.Intersect(area.Transform(world));
    }

    public void PopClip()
    {
        Flush();
        Canvas.Restore();
        Seen = _seen.Pop();
    }

    /// <summary>
    /// Lets a component draw. One that fails is reported and switched off: it would fail again in every frame. What it has
    /// opened is closed.
    /// </summary>
    internal void Guard(Component component, Action<Component, Painter> draw)
    {
        (int saves, int opacities, int clips) = (Canvas.SaveCount, _opacities.Count, _seen.Count);
        try
        {
            draw(component, this);
        }
        catch (Exception error)
        {
            Stage.Log.Error(error, $"{component.GetType().Name} of '{component.Object}', which is not drawn any more");
            component.Enabled = false;
            Flush();
            Canvas.RestoreToCount(saves);
            while (_opacities.Count > opacities)
                PopOpacity();
            while (_seen.Count > clips)
                Seen = _seen.Pop();
        }
    }

    internal void BeginFrame(Display display)
    {
        _batch.Canvas = display.Surface.Canvas;
        _batch.Sent = 0;
        OpenGL = display.OpenGL;
        _floor = Canvas.SaveCount;
    }

    /// <summary>Goes on on another canvas.</summary>
    /// <param name="scale">Its size, in parts of the display's.</param>
    internal void DrawOn(SKCanvas canvas, float scale)
    {
        EndFrame();
        _batch.Canvas = canvas;
        _floor = canvas.SaveCount;
        _pixels = SKMatrix.CreateScale(scale, scale);
        Canvas.SetMatrix(_pixels);
    }

    internal void EndFrame()
    {
        Flush();
        Canvas.RestoreToCount(_floor);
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
        Canvas.RestoreToCount(_floor);
        Canvas.Save();
        Screen screen = Stage.Screen;
        Bounds pixels = toView
            ? new Bounds(screen.Left, 0, screen.Left + screen.Width, screen.Height)
            : new Bounds(0, 0, screen.WindowWidth, screen.WindowHeight);
        Matrix3x2.Invert(View, out Matrix3x2 toWorld);
        Seen = pixels.Transform(toWorld);
        if (toView)
            Canvas.ClipRect(new SKRect(pixels.Left, pixels.Bottom, pixels.Right, pixels.Top));
    }

    /// <summary>Cuts further: only what lies in one of the masks is seen.</summary>
    internal void Mask(List<SpriteMask> masks)
    {
        if (masks.Count == 1)
        {
            Canvas.Concat(ToSkia(masks[0].Transform.World * View));
            Canvas.ClipPath(masks[0].Shape!, antialias: masks[0].Smooth);
            Canvas.SetMatrix(_pixels);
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
        Canvas.ClipPath(all, antialias: masks.Exists(static mask => mask.Smooth));
        all.Dispose();
    }

    /// <summary>Sends out what was gathered.</summary>
    internal void Flush() => _batch.Send();

    private uint Pack(Color color) => Opacity >= 1 ? color.Packed : color.WithAlpha(color.A * Opacity).Packed;

    private static SKMatrix ToSkia(in Matrix3x2 matrix) => new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
}
