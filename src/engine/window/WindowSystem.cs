using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>What single window systems need besides the common ways.</summary>
internal static unsafe partial class WindowSystem
{
    private const string X11Driver = "x11";
    private const string WaylandDriver = "wayland";

    /// <summary>Milliseconds in which some desktops let a window fade away. One that opens again meanwhile is never seen any more.</summary>
    private const int Vanishing = 500;
    private const int Step = 20;

    /// <summary>What Windows calls the place of a window's procedure, and the message that the session ends.</summary>
    private const int ProcedurePlace = -4;
    private const uint SessionEnds = 0x16;

    private static nint _procedure;
    private static Action? _ended;

    /// <summary>
    /// Lets the game go on when the X server refuses a request. That happens when a window manager takes its frame away in
    /// the same moment in which the window asks for it; without this the program would end.
    /// </summary>
    public static void Calm()
    {
        if (SDL_GetCurrentVideoDriver() != X11Driver)
            return;
        try
        {
            XSetErrorHandler(&OnError);
        }
        catch (DllNotFoundException)
        {
            // Without the library nothing can refuse anything.
        }
    }

    /// <summary>Brings a window before all others. On Wayland none may do that by itself, but one that opens stands in front.</summary>
    public static void Raise(SDL_Window* window)
    {
        if (SDL_GetCurrentVideoDriver() == WaylandDriver && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == 0)
        {
            SDL_HideWindow(window);
            for (int wait = 0; wait < Vanishing; wait += Step)
            {
                SDL_PumpEvents();
                SDL_Delay(Step);
            }
            SDL_ShowWindow(window);
        }
        SDL_RaiseWindow(window);
    }

    /// <summary>
    /// Tells when the session ends, on Windows: it ends a program as soon as its window has heard of that, and sends no signal. On other systems
    /// nobody is called.
    /// </summary>
    /// <param name="ended">Is called on the main thread, and has to be done when it returns.</param>
    public static void HearOfEnd(SDL_Window* window, Action ended)
    {
        if (!OperatingSystem.IsWindows())
            return;
        nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        _ended = ended;
        _procedure = SetWindowLongPtr(handle, ProcedurePlace, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&OnMessage);
    }

    [UnmanagedCallersOnly]
    private static nint OnMessage(nint window, uint message, nint word, nint value)
    {
        // Somebody may still have kept the session from ending: then the word is 0.
        if (message == SessionEnds && word != 0)
            _ended!();
        return CallWindowProc(_procedure, window, message, word, value);
    }

    [LibraryImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int place, nint value);

    [LibraryImport("user32.dll", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint word, nint value);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, nint error) => 0;
}
