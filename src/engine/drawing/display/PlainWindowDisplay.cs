using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Draws into memory and copies that to a window.</summary>
internal sealed unsafe class PlainWindowDisplay : WindowDisplay
{
    private MemoryDisplay _memory = new(1, 1);

    public PlainWindowDisplay(SDL_Window* window) : base(window)
    {
        // Else SDL looks for a graphics card to copy with: it makes the window anew, a title bar too high, and copies everything once more.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        Fit();
    }

    public override bool Paced => false;

    public override int Width => _memory.Width;

    public override int Height => _memory.Height;

    internal override SKSurface Surface => _memory.Surface;

    public override void Show()
    {
        SDL_Surface* screen = SDL_GetWindowSurface(Window);
        if (screen == null)
            return;
        using SKPixmap pixels = Surface.PeekPixels();
        SDL_ConvertPixels(
            Math.Min(Width, screen->w), Math.Min(Height, screen->h),
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes, screen->format, screen->pixels, screen->pitch);
        SDL_UpdateWindowSurface(Window);
    }

    internal override void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Window, &width, &height);
        if ((width, height) == (Width, Height) || width <= 0 || height <= 0)
            return;
        _memory.Dispose();
        _memory = new MemoryDisplay(width, height);
    }

    public override void Dispose() => _memory.Dispose();
}
