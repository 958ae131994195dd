using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// What a program remembers that plays the part of a graphics card. It notes all that is drawn on a surface, paints it on threads of its own,
/// and keeps the notes with all their textures until it needs their place again. It takes the first place that is free: the others are needed
/// only by frames with layers, and then hold on to pictures that are long gone.
/// </summary>
internal static unsafe class OldPasses
{
    /// <summary>More than are ever in use. It makes new ones when it needs them, but they are small as long as they are empty.</summary>
    private const int Places = 16;

    /// <summary>The first picture takes longer to paint than all others to begin: each finds the places before it taken.</summary>
    private const int Layers = 8, Side = 512;

    private static readonly SKPoint[] _corners = [new(0, 0), new(Side, 0), new(0, Side), new(Side, Side)];
    private static readonly ushort[] _triangles = [.. Enumerable.Repeat((ushort[])[0, 1, 2, 1, 2, 3], Layers).SelectMany(static layer => layer)];

    /// <summary>Fills the places with pictures that nobody sees. It takes about a millisecond.</summary>
    public static void Overwrite(GRContext openGL)
    {
        using SKSurface? first = Make(openGL, Side), one = Make(openGL, 8), other = Make(openGL, 8);
        if (first == null || one == null || other == null)
            return;
        Draw(first, Layers);
        // In turns: on the same surface the next picture would go into the same place.
        for (int i = 1; i < Places; i++)
            Draw(i % 2 == 0 ? one : other, layers: 1);
    }

    private static SKSurface? Make(GRContext openGL, int side) => SKSurface.Create(openGL, budgeted: true, new SKImageInfo(side, side, SKColorType.Rgba8888));

    private static void Draw(SKSurface unseen, int layers)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(100) };
        fixed (SKPoint* corners = _corners)
        fixed (ushort* triangles = _triangles)
            SkiaTriangles.Draw(unseen.Canvas, paint, _corners.Length, corners, null, null, layers * 6, triangles);
        unseen.Flush();
    }
}
