using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// What a program remembers that plays the part of a graphics card. It notes all that is drawn on a surface, paints it on threads of its own,
/// and keeps the notes with all their textures until it needs their place again. It takes the first place that is free: the others are needed
/// only by frames with layers, and then hold on to pictures that are long gone.
/// </summary>
internal static unsafe class OldPasses
{
    /// <summary>Places that are mostly in use. More pictures at once would only make it open new ones.</summary>
    private const int Places = 4;

    /// <summary>Pixels that take longer to paint than the next picture to begin.</summary>
    private const int Side = 256;

    private static readonly SKPoint[] _corners = [new(0, 0), new(Side, 0), new(0, Side), new(Side, Side)];
    private static readonly ushort[] _triangles = [0, 1, 2, 1, 2, 3];

    /// <summary>Fills the places with pictures that nobody sees. It takes less than a millisecond.</summary>
    public static void Overwrite(GRContext openGL)
    {
        using SKSurface? one = Make(openGL), other = Make(openGL);
        if (one == null || other == null)
            return;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(100) };
        fixed (SKPoint* corners = _corners)
        fixed (ushort* triangles = _triangles)
            for (int i = 0; i < Places; i++)
            {
                // In turns: on the same surface the next picture would go into the same place.
                SKSurface unseen = i % 2 == 0 ? one : other;
                SkiaTriangles.Draw(unseen.Canvas, paint, _corners.Length, corners, null, null, _triangles.Length, triangles);
                unseen.Flush();
            }
    }

    private static SKSurface? Make(GRContext openGL) => SKSurface.Create(openGL, budgeted: true, new SKImageInfo(Side, Side, SKColorType.Rgba8888));
}
