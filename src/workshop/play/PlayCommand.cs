using Tesmer;

namespace TootleTown.Workshop.Boards;

/// <summary>Plays a board from a text file and prints what became of it.</summary>
internal static class PlayCommand
{
    public static int Run(Arguments arguments)
    {
        string path = arguments.Need("FILE");
        Stage.Open(seed: 1);
        try
        {
            BoardScript.Play(File.ReadLines(path), Console.Out);
            return 0;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{path}: {error.Message}");
            return 2;
        }
    }
}
