using SkiaSharp;

namespace TootleTown.Workshop.Measures;

/// <summary>Takes all calls and draws nothing: what a frame costs on it is our own work.</summary>
internal sealed class EmptyDisplay(int width, int height) : Display
{
    public override int Width => width;

    public override int Height => height;

    internal override SKSurface Surface { get; } = SKSurface.CreateNull(width, height);

    public override void Dispose() => Surface.Dispose();
}
