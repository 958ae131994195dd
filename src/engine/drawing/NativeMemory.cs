using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>
/// Lets the system have the memory of large pictures back as soon as they are freed. The C library of Linux begins to keep
/// it after the first ones, in a heap full of holes that only grows.
/// </summary>
internal static partial class NativeMemory
{
    private const int MappingThreshold = -3;
    private const int LargeBlock = 1 << 18;

    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(MappingThreshold, LargeBlock);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
