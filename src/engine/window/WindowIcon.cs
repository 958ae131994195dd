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
        if (sprite.Texture.InMemory() is not { } image)
            return;
        using var icon = new MemoryDisplay(Size, Size);
        Bounds uv = sprite.UV;
        var area = new SKRect(uv.Left * image.Width, (1 - uv.Top) * image.Height, uv.Right * image.Width, (1 - uv.Bottom) * image.Height);
        icon.Surface.Canvas.DrawImage(image, area, new SKRect(0, 0, Size, Size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        sprite.Texture.GiveBack(image);
        using SKPixmap pixels = icon.Surface.PeekPixels();
        SDL_Surface* surface = SDL_CreateSurfaceFrom(Size, Size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
