using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace TootleTown.Engine;

/// <summary>Opens what others may have laid into a shared folder. The folder may lie behind links, the file may be none.</summary>
internal static partial class ForeignFile
{
    /// <summary>Never follow a link, never wait for the other end of a pipe, and keep the file from programs that are started meanwhile.</summary>
    private static readonly int _flags = OperatingSystem.IsMacOS() ? 0x100 | 0x4 | 0x1000000
        : 0x800 | 0x80000 | (RuntimeInformation.ProcessArchitecture is Architecture.Arm64 or Architecture.Arm ? 0x8000 : 0x20000);

    /// <summary>Whether a link lies there, wherever it leads. What programs for shared folders fetch only when it is read is none.</summary>
    public static bool IsLink(string path) => new FileInfo(path).LinkTarget != null;

    public static FileStream OpenRead(string path)
    {
        if (IsLink(path))
            throw new IOException($"'{path}' is a link");
        if (OperatingSystem.IsWindows())
            return File.OpenRead(path);
        // It may have become one just now.
        var file = new SafeFileHandle(Open(path, _flags), ownsHandle: true);
        return !file.IsInvalid ? new FileStream(file, FileAccess.Read) : throw new IOException($"'{path}' can't be opened: {Marshal.GetLastPInvokeErrorMessage()}");
    }

    [LibraryImport("libc", EntryPoint = "open", SetLastError = true, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);
}
