using System.IO.Pipes;

namespace TootleTown.Engine;

/// <summary>
/// Keeps the player's folder for one copy of the program: of two, the one that saves last would wipe out the other's progress.
/// A second copy calls the first, which comes forward.
/// </summary>
internal sealed class FolderClaim : IDisposable
{
    private const string FileName = "in-use";

    /// <summary>Milliseconds for which a second copy waits: the first may be about to end.</summary>
    private const int Patience = 3000;
    private const int Pause = 100;

    private readonly CancellationTokenSource _end = new();
    private readonly FileStream? _file;

    private FolderClaim(FileStream? file, string folder, Action called)
    {
        _file = file;
        _ = Task.Run(() => Listen(PipeOf(folder), called));
    }

    /// <summary>Takes a folder.</summary>
    /// <param name="called">Is called on another thread when somebody starts a second copy.</param>
    /// <param name="answered">Whether the copy that has the folder has heard of this one.</param>
    /// <returns>None when another copy has it.</returns>
    public static FolderClaim? Take(string folder, Action called, out bool answered)
    {
        answered = false;
        for (long start = Environment.TickCount64; ;)
        {
            try
            {
                PlayerFolder.Make(folder);
                return new FolderClaim(new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), folder, called);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // A folder in which nobody can write keeps no progress that could be lost.
                if (!IsTaken(error))
                    return new FolderClaim(null, folder, called);
            }
            // A copy that hangs takes the call and says nothing.
            var call = Task.Run(() => Call(PipeOf(folder)));
            answered = call.Wait(Patience / 3) && call.Result;
            if (answered || Environment.TickCount64 - start > Patience)
                return null;
            Thread.Sleep(Pause);
        }
    }

    public void Dispose()
    {
        _end.Cancel();
        _file?.Dispose();
    }

    /// <summary>Windows has one number for this, the other systems another each.</summary>
    private static bool IsTaken(Exception error) =>
        error.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsMacOS() ? 35 : 11);

    internal static string PipeOf(string folder) => "stage-" + Convert.ToHexString(Checksum.Of(System.Text.Encoding.UTF8.GetBytes(Path.GetFullPath(folder))))[..16];

    private static bool Call(string pipe)
    {
        try
        {
            using var first = new NamedPipeClientStream(".", pipe, PipeDirection.In, PipeOptions.CurrentUserOnly);
            first.Connect(Pause);
            return first.ReadByte() == 1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or TimeoutException)
        {
            return false;
        }
    }

    private async Task Listen(string pipe, Action called)
    {
        while (!_end.IsCancellationRequested)
            try
            {
                await using var server = new NamedPipeServerStream(
                    pipe, PipeDirection.Out, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await server.WaitForConnectionAsync(_end.Token);
                called();
                server.WriteByte(1);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or OperationCanceledException)
            {
                // One caller has hung up: the next one is heard again. Who can't hear anybody is closed by hand.
                await Task.Delay(Pause);
            }
    }
}
