using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Draws on a window: through OpenGL, or in memory on machines without it.</summary>
internal abstract unsafe class WindowDisplay : Display
{
    private static bool _complained;

    protected WindowDisplay(SDL_Window* window)
    {
        Window = window;
        Live = true;
    }

    /// <summary>Whether <see cref="Show"/> waits for the screen, so that frames come in its rhythm.</summary>
    public abstract bool Paced { get; }

    protected SDL_Window* Window { get; }

    /// <summary>Makes a window that can be drawn on; null when there can be none (<see cref="SDL_GetError"/> says why).</summary>
    public static SDL_Window* MakeWindow(string title, int width, int height, SDL_WindowFlags flags)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_Window* window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        return window != null ? window : SDL_CreateWindow(title, width, height, flags);
    }

    /// <summary>Opens the best display that the window can have.</summary>
    public static WindowDisplay Open(SDL_Window* window)
    {
        NativeMemory.Settle();
        if (OpenGLDisplay.TryOpen(window) is { } display)
            return display;
        if (!_complained)
            Stage.Log.Warn("there is no OpenGL here: the window is drawn from memory, which is slower");
        _complained = true;
        return new PlainWindowDisplay(window);
    }

    /// <summary>Brings what was drawn to the screen.</summary>
    public abstract void Show();
}
