using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>What holds a part of a frame together: a clip that cuts it, or a layer that makes one picture of it. They lie inside each other.</summary>
internal readonly record struct Enclosure
{
    public Enclosure()
    {
    }

    /// <summary>The number of the one around it.</summary>
    public int Outer { get; init; }

    /// <summary>Tells it from others: two that cut alike have the same.</summary>
    public int Key { get; init; }

    /// <summary>A rectangle around all that can be seen in it.</summary>
    public required Bounds Pixels { get; init; }

    /// <summary>Whether what lies in it is shown as it is, up to its edges: in layers and soft clips things may shine through.</summary>
    public bool IsWhole { get; init; }

    /// <summary>Leads from the clip's own points to pixels.</summary>
    public SKMatrix Place { get; init; } = SKMatrix.Identity;

    /// <summary>The clip's shape; none for a rectangle.</summary>
    public SKPath? Path { get; init; }

    public SKRect Rectangle { get; init; }

    /// <summary>The radius of the rectangle's corners.</summary>
    public float Radius { get; init; }

    /// <summary>Whether its edges are soft.</summary>
    public bool Smooth { get; init; }

    /// <summary>How opaque a layer is; none for a clip.</summary>
    public byte? Opacity { get; init; }

    /// <summary>Begins it on a canvas, which ends it when it restores what was before.</summary>
    public void Open(SKCanvas canvas)
    {
        if (Opacity is { } opacity)
        {
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha(opacity) };
            canvas.SaveLayer(Rectangle, layer);
            return;
        }
        canvas.Save();
        (SKMatrix before, SKMatrix place) = (canvas.TotalMatrix, Place);
        canvas.Concat(in place);
        if (Path != null)
            canvas.ClipPath(Path, antialias: Smooth);
        else if (Smooth)
            ClipRoundRectangle(canvas);
        else
            canvas.ClipRect(Rectangle);
        canvas.SetMatrix(before);
    }

    private void ClipRoundRectangle(SKCanvas canvas)
    {
        using var shape = new SKRoundRect(Rectangle, Radius);
        canvas.ClipRoundRect(shape, antialias: true);
    }
}
