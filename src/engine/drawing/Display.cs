using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Something to draw on: a window or memory.</summary>
public abstract class Display : IDisposable
{
    /// <summary>Width in pixels.</summary>
    public abstract int Width { get; }

    /// <summary>Height in pixels.</summary>
    public abstract int Height { get; }

    internal abstract SKSurface Surface { get; }

    /// <summary>Frames follow each other in real time: nothing may hold them up.</summary>
    internal bool Live { get; init; }

    /// <summary>What draws on it, unless that is done in memory.</summary>
    internal virtual GRContext? OpenGL => null;

    /// <summary>Takes on the size of the window behind it. Called before each frame.</summary>
    internal virtual void Fit()
    {
    }

    /// <summary>Copies what was drawn.</summary>
    public Texture Copy() => new("screen", Surface.Snapshot());

    public abstract void Dispose();
}
