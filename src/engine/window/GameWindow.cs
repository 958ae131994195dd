using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>The window in which the game plays: it steps the stage, shows it, and hands it what the player does.</summary>
/// <remarks>
/// While the player is elsewhere (another window has the focus, or this one is minimised) time stands still;
/// the picture is then drawn again only when the window needs it.
/// </remarks>
public sealed unsafe class GameWindow
{
    private readonly SDL_Window* _window;
    private readonly WindowDisplay _display;
    private readonly WindowInput _input;
    private readonly FramePace _pace;
    private bool _closing;
    private bool _paused;
    private bool _worn;

    private GameWindow(string title)
    {
        SDL_Rect place = WindowPlace.Fitting();
        _window = WindowDisplay.MakeWindow(title, place.w, place.h, SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (_window == null)
            throw new InvalidOperationException(SDL_GetError());
        _display = WindowDisplay.Open(_window);
        _input = new WindowInput(_window);
        _pace = new FramePace(_display.Paced);
    }

    /// <summary>Opens the window, builds the first scene, and plays until the player has enough.</summary>
    /// <returns>The exit code of the program.</returns>
    public static int Run(string title, Action build)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetAppMetadata(title, null, null);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.Error.WriteLine($"{title} can't open a window: {SDL_GetError()}");
            return 1;
        }
        Stage.Open(Environment.TickCount);
        var window = new GameWindow(title);
        window.Measure();
        Stage.Guard(build);
        window.Play();
        Stage.Quit();
        Stage.Close();
        window._display.Dispose();
        SDL_DestroyWindow(window._window);
        SDL_Quit();
        return 0;
    }

    private void Play()
    {
        while (!_closing)
        {
            SDL_Event happened;
            while (SDL_PollEvent(&happened))
                Take(happened);
            if (!_paused)
                Frame(_pace.Next());
            else if (_worn)
                Redraw();
            else
                SDL_WaitEventTimeout(null, 1000);
        }
    }

    private void Frame(float seconds)
    {
        Measure();
        _input.Follow();
        Stage.Step(seconds, _display);
        _display.Show();
    }

    /// <summary>Draws the same moment again.</summary>
    private void Redraw()
    {
        _worn = false;
        Measure();
        Stage.Scenery.Draw(_display);
        _display.Show();
    }

    private void Measure()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(_window, &width, &height))
            Stage.Screen.Resize(width, height, 96 * SDL_GetWindowDisplayScale(_window));
    }

    private void Take(SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                _closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                _worn = true;
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when AsksForFullScreen(happened.key):
                bool full = (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
                SDL_SetWindowFullscreen(_window, !full);
                break;
            default:
                _input.Take(happened);
                break;
        }
    }

    private static bool AsksForFullScreen(SDL_KeyboardEvent key) =>
        !key.repeat && (key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    private void Pause(bool paused)
    {
        if (paused == _paused)
            return;
        _paused = paused;
        if (paused)
            Stage.Input.Cancel();
        else
            _pace.Restart();
        Stage.Pause(paused);
    }
}
