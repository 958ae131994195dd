using System.Runtime.InteropServices;

namespace TootleTown.Workshop.Measures;

/// <summary>The memory in which the system keeps files that were read before.</summary>
internal static class FileMemory
{
    private const int NotNeeded = 4;

    /// <summary>Has the files of a folder read from the disk again, as after a start of the machine. Answers whether the system lets us.</summary>
    public static bool Forget(string folder)
    {
        if (!OperatingSystem.IsLinux())
            return false;
        foreach (string path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            using FileStream file = File.OpenRead(path);
            _ = Advise((int)file.SafeFileHandle.DangerousGetHandle(), 0, 0, NotNeeded);
        }
        return true;
    }

    [DllImport("libc", EntryPoint = "posix_fadvise")]
    private static extern int Advise(int file, long start, long length, int advice);
}
