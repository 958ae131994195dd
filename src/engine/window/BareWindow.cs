/*
 * Runs the stage in a borderless window, one step for each call of Frame, with the caller giving
 * the seconds. The constructor starts SDL and Dispose shuts it down.
 */
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>A window without a player, for measurements: it shows frames as fast as they come.</summary>
internal sealed unsafe class BareWindow : IDisposable
{
    private readonly SDL_Window* _window;
    private readonly WindowDisplay _display;

    /// <exception cref="InvalidOperationException">There is no screen.</exception>
    public BareWindow(int width, int height)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException(SDL_GetError());
        _window = WindowDisplay.MakeWindow("measuring", width, height, SDL_WindowFlags.SDL_WINDOW_BORDERLESS);
        if (_window == null)
            throw new InvalidOperationException(SDL_GetError());
        _display = WindowDisplay.Open(_window);
        // Works on the current GL context, so it comes after Open; 0 asks for no wait for the
        // screen.
        SDL_GL_SetSwapInterval(0);
    }

    public void Frame(float seconds)
    {
        SDL_Event happened;
        // Events are dropped, but must be fetched so that the queue doesn't fill up.
        while (SDL_PollEvent(&happened))
        {
        }
        Stage.Step(seconds, _display);
        if (_display.Changed)
            _display.Show();
    }

    public void Dispose()
    {
        // The display draws into the window, so it goes first, and SDL itself last.
        _display.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }
}
