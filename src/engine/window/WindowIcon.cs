using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>The picture that stands for the program in the system's bars and lists.</summary>
internal static unsafe class WindowIcon
{
    private const int Size = 128;

    /// <summary>Gives the window a picture as its icon, as soon as that is loaded.</summary>
    public static void Load(SDL_Window* window, string picture) =>
        Stage.Pictures.Preload([picture], () => Set(window, Stage.Pictures.Get(picture)));

    private static void Set(SDL_Window* window, Sprite sprite)
    {
        using SKImage? picture = sprite.Texture.Copy(sprite.Area, out SKRect area);
        if (picture == null)
            return;
        using var icon = new MemoryDisplay(Size, Size);
        icon.Surface.Canvas.DrawImage(picture, area, new SKRect(0, 0, Size, Size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using SKPixmap pixels = icon.Surface.PeekPixels();
        SDL_Surface* surface = SDL_CreateSurfaceFrom(Size, Size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
