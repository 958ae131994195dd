/*
 * Draws a translucent rounded plate, either straight onto a caller's canvas or into a square image
 * of its own, which the shared sprite takes as its texture.
 */
using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>What is seen in place of a picture that is missing or broken: a quiet plate.</summary>
internal static class StandIn
{
    private const int Size = 110;

    /// <summary>
    /// The border of a third, about 36.7, is wider than the plate's free edge and corner together,
    /// 6.6 + 19.36.
    /// </summary>
    public static Sprite Sprite { get; } = new()
    {
        Name = "stand-in",
        Texture = new Texture("stand-in", Draw()),
        Area = new Bounds(0, 0, Size, Size),
        Pivot = new Vector2(Size / 2f),
        Border = new Vector4(Size / 3f),
    };

    public static void Draw(SKCanvas canvas, SKRect place)
    {
        // Takes 6% off each side, so 110 becomes 96.8; the rectangle is a copy, and the caller's
        // stays unchanged.
        place.Inflate(-place.Width * 0.06f, -place.Height * 0.06f);
        float corner = MathF.Min(place.Width, place.Height) * 0.2f;
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xC2, 0xC9, 0xDB, 0xC0) };
        canvas.DrawRoundRect(place, corner, corner, paint);
    }

    public static SKImage Draw()
    {
        using SKSurface surface = SKSurface.Create(PageFile.Info(Size, Size));
        Draw(surface.Canvas, new SKRect(0, 0, Size, Size));
        // The image stays valid after the surface is disposed on return.
        return surface.Snapshot();
    }
}
