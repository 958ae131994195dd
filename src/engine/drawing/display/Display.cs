using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Something to draw on: a window or memory.</summary>
public abstract class Display : IDisposable
{
    private readonly Patches _patches = new();

    /// <summary>Width in pixels.</summary>
    public abstract int Width { get; }

    /// <summary>Height in pixels.</summary>
    public abstract int Height { get; }

    /// <summary>Whether the last frame differs from the one before.</summary>
    internal bool Changed { get; private set; }

    internal abstract SKSurface Surface { get; }

    /// <summary>Frames follow each other in real time: nothing may hold them up.</summary>
    internal bool Live { get; init; }

    /// <summary>What draws on it, unless that is done in memory.</summary>
    internal virtual GRContext? OpenGL => null;

    /// <summary>Textures are gone: it needn't keep anything for them any more.</summary>
    internal virtual void NoteGone()
    {
    }

    /// <summary>Takes on the size of the window behind it. Called before each frame.</summary>
    internal virtual void Fit()
    {
    }

    /// <summary>Paints a frame. Where frames follow each other, only what differs from the last one is painted.</summary>
    internal void Paint(FrameNotes frame)
    {
        Changed = !Live || _patches.Compare(frame, Width, Height);
        if (Changed)
            frame.Paint(Surface.Canvas, Live ? _patches : null);
    }

    /// <summary>Has the next frame painted as a whole: the system may have lost what was there.</summary>
    internal void Renew() => _patches.Forget();

    /// <summary>Copies what was drawn.</summary>
    public Texture Copy() => new("screen", Surface.Snapshot());

    public abstract void Dispose();
}
