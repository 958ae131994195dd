using System.Numerics;

namespace TootleTown.Engine;

/// <summary>The view: the upright part of the window in which the game plays. What lies beside it is only decoration.</summary>
public sealed class Screen
{
    /// <summary>The widest view, width by height.</summary>
    public const float WidestAspect = 9f / 16;

    private Display? _display;

    /// <summary>Width of the view in pixels.</summary>
    public int Width { get; private set; } = 1080;

    /// <summary>Height of the view in pixels.</summary>
    public int Height { get; private set; } = 1920;

    public float Aspect => (float)Width / Height;

    /// <summary>Width of the whole window in pixels.</summary>
    public int WindowWidth { get; private set; } = 1080;

    /// <summary>Height of the whole window in pixels.</summary>
    public int WindowHeight { get; private set; } = 1920;

    /// <summary>Pixels an inch.</summary>
    public float Dpi { get; private set; } = 96;

    /// <summary>The left edge of the view in the window.</summary>
    public int Left => (WindowWidth - Width) / 2;

    /// <summary>The view has another size than in the frame before.</summary>
    public event Action? Resized;

    /// <summary>Tells the size of the window: the view fills it, as far as it stays upright.</summary>
    public void Resize(int width, int height, float dpi = 96)
    {
        if ((width, height, dpi) == (WindowWidth, WindowHeight, Dpi) || width <= 0 || height <= 0)
            return;
        (WindowWidth, WindowHeight, Dpi) = (width, height, dpi);
        (Width, Height) = (Math.Min(width, (int)MathF.Round(height * WidestAspect)), height);
        Resized?.Invoke();
    }

    /// <summary>
    /// The whole window as it was just drawn. Ask at the end of a frame (<see cref="Wait.FrameEnd"/>); there is none in a
    /// run that nobody sees.
    /// </summary>
    public Texture? Copy() => _display?.Copy();

    /// <summary>Takes on the size of what is drawn on now.</summary>
    internal void Show(Display display)
    {
        _display = display;
        Resize(display.Width, display.Height, Dpi);
    }

    /// <summary>The point of the view, y up, for a pixel of the window, y down.</summary>
    public Vector2 FromWindow(Vector2 pixel) => new(pixel.X - Left, WindowHeight - pixel.Y);
}
