using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Draws into memory: for pictures of screens, and for machines without OpenGL.</summary>
public sealed class MemoryDisplay : Display
{
    public MemoryDisplay(int width, int height)
    {
        (Width, Height) = (width, height);
        Surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
    }

    public override int Width { get; }

    public override int Height { get; }

    internal override SKSurface Surface { get; }

    /// <summary>Copies another picture into this one.</summary>
    /// <param name="left">The distance of its left edge, in pixels.</param>
    /// <param name="top">The distance of its upper edge, in pixels.</param>
    public void Paste(MemoryDisplay other, int left, int top) => Surface.Canvas.DrawSurface(other.Surface, left, top);

    /// <summary>Writes what was drawn as a PNG file.</summary>
    public void Save(string path)
    {
        using SKImage image = Surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>The colour of a pixel, counted from the upper left corner.</summary>
    public Color PixelAt(int x, int y)
    {
        using SKPixmap pixels = Surface.PeekPixels();
        SKColor color = pixels.GetPixelColor(x, y);
        return new Color(color.Red / 255f, color.Green / 255f, color.Blue / 255f, color.Alpha / 255f);
    }

    public override void Dispose() => Surface.Dispose();
}
