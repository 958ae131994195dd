using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Where the window stands.</summary>
internal static unsafe class WindowPlace
{
    /// <summary>How much of the screen's height or width a new window takes.</summary>
    private const float Share = 0.88f;

    /// <summary>An upright place in the middle of the first screen.</summary>
    public static SDL_Rect Fitting()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room))
            room = new SDL_Rect { w = 1280, h = 720 };
        float height = MathF.Min(room.h, room.w / Screen.WidestAspect) * Share;
        int width = (int)(height * Screen.WidestAspect);
        return new SDL_Rect { x = room.x + (room.w - width) / 2, y = room.y + (room.h - (int)height) / 2, w = width, h = (int)height };
    }
}
