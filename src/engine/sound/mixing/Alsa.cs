using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>The sound library of Linux, which some machines use directly.</summary>
internal static unsafe class Alsa
{
    /// <summary>Keeps it from filling the console with complaints when there is no sound card: that is no error.</summary>
    public static void Hush()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint message)
    {
    }
}
