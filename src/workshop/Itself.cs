using System.Diagnostics;

namespace TootleTown.Workshop;

/// <summary>Starts the workshop once more, for games that need a process of their own.</summary>
internal static class Itself
{
    /// <param name="talks">We write what it reads, and read what it writes.</param>
    public static Process Start(IEnumerable<string> words, bool talks = false)
    {
        string program = Environment.ProcessPath!;
        if (Path.GetFileNameWithoutExtension(program) == "dotnet")
            words = words.Prepend(typeof(Itself).Assembly.Location);
        return Process.Start(new ProcessStartInfo(program, words) { RedirectStandardInput = talks, RedirectStandardOutput = talks })!;
    }
}
