using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>
/// Keeps the memory small that pictures and the graphics library take outside of ours. Left alone, the C library of Linux
/// keeps most of what was ever freed, in heaps full of holes that only grow.
/// </summary>
internal static partial class NativeMemory
{
    private const int TrimThreshold = -1;
    private const int MappingThreshold = -3;
    private const int MostHeaps = -8;
    private const int LargeBlock = 1 << 17;

    /// <summary>Free bytes that it may keep: drawing a frame frees and takes megabytes, and new memory is slow to come.</summary>
    private const int Kept = 8 << 20;

    /// <summary>Lets the system have large blocks back as soon as they are freed, and all threads share one heap.</summary>
    public static void Settle() => Call(static () =>
    {
        SetOption(MappingThreshold, LargeBlock);
        SetOption(MostHeaps, 1);
        SetOption(TrimThreshold, Kept);
    });

    /// <summary>
    /// Frees what belongs to objects that are gone, and gives it back to the system. It takes some milliseconds: for moments
    /// in which nobody sees a frame come late.
    /// </summary>
    public static void Sweep()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        Trim();
    }

    /// <summary>Gives the system back what is free already. Any thread may ask.</summary>
    public static void Trim() => Call(static () => Trim(0));

    private static void Call(Action action)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            action();
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
