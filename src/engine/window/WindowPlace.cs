using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Where the window stands, from one start of the program to the next.</summary>
internal static unsafe class WindowPlace
{
    private const string PlaceKey = "window place";
    private const string StateKey = "window state";

    /// <summary>How much of the screen's height or width a new window takes.</summary>
    private const float Share = 0.88f;

    /// <summary>The states that last; everything else that a window can be is the system's business.</summary>
    private const SDL_WindowFlags States = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;

    /// <summary>Where the window stood, if that is still on a screen; else an upright place in the middle of the first one.</summary>
    public static SDL_Rect Find() => ReadLast() is { } last && OnScreen(last) ? last : FindFitting();

    /// <summary>Whether the window filled the screen, and in which way.</summary>
    public static SDL_WindowFlags FindState() => (SDL_WindowFlags)(uint)Stage.Preferences.GetInt(StateKey) & States;

    /// <summary>Remembers how the window stands. Its place is that of the window as such, not of the screen that it fills.</summary>
    public static void Remember(SDL_Window* window)
    {
        SDL_WindowFlags state = SDL_GetWindowFlags(window) & States;
        Stage.Preferences.Set(StateKey, (int)state);
        SDL_Rect place;
        if (state == 0 && SDL_GetWindowPosition(window, &place.x, &place.y) && SDL_GetWindowSize(window, &place.w, &place.h))
            Stage.Preferences.Set(PlaceKey, string.Create(CultureInfo.InvariantCulture, $"{place.x} {place.y} {place.w} {place.h}"));
    }

    /// <summary>Puts the window back to where it was remembered: after a start in full screen the system has no better idea.</summary>
    public static void Restore(SDL_Window* window)
    {
        SDL_Rect place = Find();
        SDL_SetWindowSize(window, place.w, place.h);
        SDL_SetWindowPosition(window, place.x, place.y);
    }

    private static SDL_Rect? ReadLast()
    {
        string[] words = Stage.Preferences.GetText(PlaceKey).Split(' ');
        var numbers = new int[4];
        for (int i = 0; i < numbers.Length; i++)
            if (words.Length != numbers.Length || !int.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return new SDL_Rect { x = numbers[0], y = numbers[1], w = numbers[2], h = numbers[3] };
    }

    /// <summary>Whether the player could take hold of the window there: its upper edge can be reached.</summary>
    private static bool OnScreen(SDL_Rect place)
    {
        using SDLArray<SDL_DisplayID>? screens = SDL_GetDisplays();
        for (int i = 0; i < (screens?.Count ?? 0); i++)
        {
            SDL_Rect room;
            if (SDL_GetDisplayUsableBounds(screens![i], &room)
                && place.x + place.w / 2 >= room.x && place.x + place.w / 2 < room.x + room.w
                && place.y >= room.y && place.y < room.y + room.h * 3 / 4
                && place.w <= room.w && place.h <= room.h)
                return true;
        }
        return false;
    }

    private static SDL_Rect FindFitting()
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room))
            room = new SDL_Rect { w = 1280, h = 720 };
        float height = MathF.Min(room.h, room.w / Screen.WidestAspect) * Share;
        int width = (int)(height * Screen.WidestAspect);
        return new SDL_Rect { x = room.x + (room.w - width) / 2, y = room.y + (room.h - (int)height) / 2, w = width, h = (int)height };
    }
}
