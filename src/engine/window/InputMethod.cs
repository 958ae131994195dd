using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>
/// The service that composes letters under X11, as its users know it from Korean or Japanese. SDL doesn't notice when it ends, or begins anew, and
/// crashes with whatever it tells the old one: it must not hear of the focus any more, nor open a text entry.
/// </summary>
internal static unsafe partial class InputMethod
{
    private const int FocusIn = 9;
    private const int FocusOut = 10;

    /// <summary>Ways in which the focus changes for good, not for a menu of the desktop.</summary>
    private const int Normal = 0;
    private const int WhileGrabbed = 3;

    private static nint _display;

    /// <summary>The service's window; none where there is no such service.</summary>
    private static nint _window;

    /// <summary>Whether SDL has lost it. A new service may have a window of the same number, but on that nobody listens for us.</summary>
    public static bool IsLost => _window != 0 && (XGetWindowAttributes(_display, _window, out Attributes found) == 0 || found.OurEvents == 0);

    /// <summary>Finds the service that SDL has found when it made a window.</summary>
    public static void Watch(SDL_Window* window)
    {
        _window = 0;
        _display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (_display == 0 || Environment.GetEnvironmentVariable("XMODIFIERS") is not { } modifiers || !modifiers.StartsWith("@im="))
            return;
        _window = XGetSelectionOwner(_display, XInternAtom(_display, modifiers.Replace("@im=", "@server="), 0));
        // Another kind of service, which SDL doesn't use.
        if (IsLost)
            _window = 0;
        SDL_SetX11EventHook(&Take, 0);
    }

    /// <summary>Tells the game itself of the focus when SDL must not hear of it.</summary>
    /// <returns>Whether SDL shall have the event.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Take(nint _, nint happened)
    {
        var change = (FocusChange*)happened;
        if (change->Type is not (FocusIn or FocusOut) || !IsLost)
            return true;
        var told = new SDL_Event { type = (uint)(change->Type == FocusIn ? SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED : SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST) };
        if (change->Mode is Normal or WhileGrabbed)
            SDL_PushEvent(&told);
        return false;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial nint XGetSelectionOwner(nint display, nint selection);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetWindowAttributes(nint display, nint window, out Attributes found);

    /// <summary>The beginning of an event that tells of the focus.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct FocusChange
    {
        public readonly int Type;
        private readonly nint _serial;
        private readonly int _sent;
        private readonly nint _display, _window;
        public readonly int Mode;
    }

    /// <summary>What the X server knows of a window.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 136)]
    private readonly struct Attributes
    {
        /// <summary>Those of its events that this program hears of.</summary>
        [FieldOffset(104)]
        public readonly nint OurEvents;
    }
}
