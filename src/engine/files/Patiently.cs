namespace TootleTown.Engine;

/// <summary>Does what files refuse for a moment: scanners and backups hold them, and on some systems nothing can take their place meanwhile.</summary>
internal static class Patiently
{
    /// <summary>Milliseconds for which a file may be out of reach.</summary>
    private const int Patience = 1500;
    private const int Pause = 50;

    /// <summary>Puts a new file, which was written beside its place, into it.</summary>
    public static void Move(string draft, string path) => Do(() => File.Move(draft, path, overwrite: true));

    /// <summary>Repeats a step until it succeeds. What fails for too long fails.</summary>
    public static void Do(Action step)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(Pause))
        {
            try
            {
                step();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && Environment.TickCount64 - start < Patience)
            {
            }
        }
    }
}
