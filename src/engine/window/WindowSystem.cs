using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>What single window systems need besides the common ways.</summary>
internal static unsafe partial class WindowSystem
{
    private const string X11Driver = "x11";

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

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, nint error) => 0;
}
