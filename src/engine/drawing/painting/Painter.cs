using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Draws textured triangles in the order in which they come, inside clips and layers.</summary>
public sealed class Painter
{
    private readonly FrameNotes _frame = new();
    private readonly Stack<float> _opacities = new();
    private readonly Stack<Bounds> _seen = new();
    private FrameNotes _notes;
    private int _view;

    public Painter()
    {
        _notes = _frame;
        Stencil = new Stencil(this);
    }

    /// <summary>Leads from the world to pixels of the display, y down.</summary>
    public Matrix3x2 View { get; private set; }

    /// <summary>The part of the world that can be seen.</summary>
    public Bounds Seen { get; private set; }

    /// <summary>The opacity that everything drawn now is multiplied with.</summary>
    public float Opacity { get; private set; } = 1;

    /// <summary>What draws now, unless that is done in memory.</summary>
    internal GRContext? OpenGL { get; private set; }

    /// <summary>Keeps renderers to the view and to masks.</summary>
    internal Stencil Stencil { get; }

    /// <summary>Whether a clip or a layer is open.</summary>
    internal bool Nested => _notes.Open != _view;

    /// <summary>Draws a rectangle.</summary>
    /// <param name="world">Leads from the rectangle's own points to the world.</param>
    /// <param name="area">Its edges in its own points.</param>
    /// <param name="uv">The part of the texture that fills it, from the lower left corner.</param>
    public void Quad(in Matrix3x2 world, Bounds area, Bounds uv, Texture texture, Color color, Look look = Look.Plain)
    {
        if (!Seen.Overlaps(area.Transform(world)))
            return;
        int first = _notes.Begin(texture, look, 4, 6, isQuad: true);
        if (first < 0)
            return;
        Matrix3x2 toPixels = world * View;
        uint packed = Pack(color);
        _notes.Put(first, Vector2.Transform(new Vector2(area.Left, area.Bottom), toPixels), new Vector2(uv.Left, uv.Bottom), packed);
        _notes.Put(first + 1, Vector2.Transform(new Vector2(area.Left, area.Top), toPixels), new Vector2(uv.Left, uv.Top), packed);
        _notes.Put(first + 2, Vector2.Transform(new Vector2(area.Right, area.Top), toPixels), new Vector2(uv.Right, uv.Top), packed);
        _notes.Put(first + 3, Vector2.Transform(new Vector2(area.Right, area.Bottom), toPixels), new Vector2(uv.Right, uv.Bottom), packed);
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
            _notes.Add(corner);
    }

    /// <summary>Draws any triangles.</summary>
    /// <param name="indices">Three for each triangle.</param>
    public void Triangles(in Matrix3x2 world, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, Texture texture, Color color, Look look = Look.Plain)
    {
        int first = _notes.Begin(texture, look, vertices.Length, indices.Length);
        if (first < 0)
            return;
        Matrix3x2 toPixels = world * View;
        for (int i = 0; i < vertices.Length; i++)
            _notes.Put(first + i, Vector2.Transform(vertices[i].Position, toPixels), vertices[i].UV, Pack(color * vertices[i].Color));
        foreach (ushort index in indices)
            _notes.Add(index);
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
            int first = _notes.Begin(texture, look, positions.Length, mesh.Triangles.Length);
            if (first < 0)
                return;
            for (int i = 0; i < positions.Length; i++)
                _notes.Put(first + i, Vector2.Transform(positions[i], toPixels), uvs[i] + textureOffset, packed);
            foreach (int index in mesh.Triangles)
                _notes.Add(index);
            return;
        }
        // Too large to go out at once: each triangle brings its own corners.
        for (ReadOnlySpan<int> rest = mesh.Triangles; rest.Length > 0; rest = rest[3..])
        {
            int first = _notes.Begin(texture, look, 3, 3);
            if (first < 0)
                return;
            for (int i = 0; i < 3; i++)
            {
                _notes.Put(first + i, Vector2.Transform(positions[rest[i]], toPixels), uvs[rest[i]] + textureOffset, packed);
                _notes.Add(i);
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
        Bounds pixels = area.Transform(world * View);
        _notes.Enclose(new Enclosure { Pixels = pixels, Rectangle = ToSkia(pixels), Opacity = (byte)(Opacity * 255) });
        _opacities.Push(Opacity);
        Opacity = 1;
    }

    public void PopLayer()
    {
        _notes.Close();
        PopOpacity();
    }

    /// <summary>Keeps what follows inside a rectangle, until <see cref="PopClip"/>.</summary>
    public void PushClip(in Matrix3x2 world, Bounds area, float radius = 0)
    {
        Matrix3x2 toPixels = world * View;
        Bounds pixels = area.Transform(toPixels);
        // Whole pixels: the card cuts there by itself, where soft edges would cost every pixel some work.
        if (radius == 0 && toPixels is { M12: 0, M21: 0 })
            Clip(new Bounds(MathF.Round(pixels.Left), MathF.Round(pixels.Bottom), MathF.Round(pixels.Right), MathF.Round(pixels.Top)));
        else
            _notes.Enclose(new Enclosure { Pixels = pixels, Place = ToSkia(toPixels), Rectangle = ToSkia(area), Radius = radius, Smooth = true });
        _seen.Push(Seen);
        Seen = Seen.Intersect(area.Transform(world));
    }

    public void PopClip()
    {
        _notes.Close();
        Seen = _seen.Pop();
    }

    /// <summary>
    /// Lets a component draw. One that fails is reported and switched off: it would fail again in every frame. What it has
    /// opened is closed.
    /// </summary>
    internal void Guard(Component component, Action<Component, Painter> draw)
    {
        (int open, int opacities, int clips) = (_notes.Open, _opacities.Count, _seen.Count);
        try
        {
            draw(component, this);
        }
        catch (Exception error)
        {
            Stage.Log.Error(error, $"{component.GetType().Name} of '{component.Object}', which is not drawn any more");
            component.Enabled = false;
            _notes.CloseTo(open);
            while (_opacities.Count > opacities)
                PopOpacity();
            while (_seen.Count > clips)
                Seen = _seen.Pop();
        }
    }

    internal void BeginFrame(Display display)
    {
        OpenGL = display.OpenGL;
        NoteIn(_frame, display);
    }

    internal FrameNotes EndFrame()
    {
        _frame.End();
        return _frame;
    }

    /// <summary>Notes what follows elsewhere, until <see cref="GoOn"/>.</summary>
    internal void NoteIn(FrameNotes notes, Display display)
    {
        _notes = notes;
        _notes.Begin(display.Width, display.Height);
    }

    /// <summary>Fills the whole display.</summary>
    internal void Fill(Color color)
    {
        Aim(Matrix3x2.Identity);
        Quad(Matrix3x2.Identity, new Bounds(0, 0, Stage.Screen.WindowWidth, Stage.Screen.WindowHeight), new Bounds(0, 0, 1, 1), Texture.White, color);
    }

    /// <summary>Goes on with the frame.</summary>
    internal void GoOn() => _notes = _frame;

    /// <summary>Looks through a camera.</summary>
    internal void Aim(Matrix3x2 view)
    {
        View = view;
        Stencil.Reset();
    }

    /// <summary>Cuts all that follows, in place of what cut it before.</summary>
    /// <param name="toView">Shows only the view, not the whole window.</param>
    internal void Bound(bool toView)
    {
        _notes.CloseTo(0);
        Screen screen = Stage.Screen;
        Bounds pixels = toView
            ? new Bounds(screen.Left, 0, screen.Left + screen.Width, screen.Height)
            : new Bounds(0, 0, screen.WindowWidth, screen.WindowHeight);
        Matrix3x2.Invert(View, out Matrix3x2 toWorld);
        Seen = pixels.Transform(toWorld);
        if (toView)
            Clip(pixels);
        _view = _notes.Open;
    }

    /// <summary>Cuts further: only what lies in one of the masks is seen.</summary>
    internal void Mask(List<SpriteMask> masks)
    {
        if (masks.Count == 1)
        {
            Clip(masks[0].Shape!, ToSkia(masks[0].Transform.World * View), masks[0].Smooth);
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
        Clip(all, SKMatrix.Identity, masks.Exists(static mask => mask.Smooth));
    }

    /// <summary>Shows what follows only inside a shape.</summary>
    /// <param name="place">Leads from the shape's points to pixels.</param>
    internal void Clip(SKPath shape, SKMatrix place, bool smooth)
    {
        SKRect edges = place.MapRect(shape.Bounds);
        _notes.Enclose(new Enclosure { Pixels = new Bounds(edges.Left, edges.Top, edges.Right, edges.Bottom).Grow(1), Path = shape, Place = place, Smooth = smooth });
    }

    /// <summary>Shows what follows only inside whole pixels.</summary>
    private void Clip(Bounds pixels) => _notes.Enclose(new Enclosure { Pixels = pixels, Rectangle = ToSkia(pixels), IsWhole = true });

    private uint Pack(Color color) => Opacity >= 1 ? color.Packed : color.WithAlpha(color.A * Opacity).Packed;

    private static SKRect ToSkia(Bounds area) => new(area.Left, area.Bottom, area.Right, area.Top);

    private static SKMatrix ToSkia(in Matrix3x2 matrix) => new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
}
