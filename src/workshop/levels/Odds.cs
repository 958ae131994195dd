using System.Collections.Concurrent;
using System.Diagnostics;
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>
/// Writes into the notes on all levels how often each bot wins them. A program has only one stage, so there plays a process for each
/// core: it reads the name of a level, and answers with the cells of its line. The same level always has the same odds.
/// </summary>
internal static class Odds
{
    /// <summary>What the other processes are asked to do with levels.</summary>
    public const string Job = "win";

    /// <summary>The notes on all levels; the README beside them explains the columns.</summary>
    public const string Notes = "levels/levels.tsv";

    /// <summary>How many games each bot plays.</summary>
    private const float Games = 30;

    private const char Separator = '\t';

    /// <summary>The columns that are written.</summary>
    private static readonly string[] _columns = ["moves", .. Bot.All.Select(static bot => $"{bot.Name} wins")];

    public static int Write(Arguments arguments)
    {
        string games = arguments.Get("games", Games).ToText();
        var wanted = new List<string>();
        while (arguments.Next() is { } name)
            wanted.Add(LevelCommand.Find(name).Name);
        string first = LevelCommand.Find(arguments.Get("from", "1")).Name;
        if (wanted.Count == 0)
            wanted.AddRange(LevelCheck.Names().Select(static level => level.Name).SkipWhile(name => name != first).Where(static name => !IsRiddle(name)));
        else if (wanted.Find(IsRiddle) is { } riddle)
            throw new UsageException($"{riddle} is a riddle: it has a solution, no odds");

        string notes = Assets.PathOf(Notes);
        string newNotes = notes + ".new";
        string[][] lines = [.. File.ReadLines(notes).Select(static line => line.Split(Separator))];
        int[] places = Array.ConvertAll(_columns, column => Array.IndexOf(lines[0], column));
        var levels = new ConcurrentQueue<string[]>(wanted.Select(name =>
            Array.Find(lines, line => line[0] == NameIn(name)) ?? throw new UsageException($"{Notes} has no line for {NameIn(name)} yet")));
        Task.WhenAll(Enumerable.Range(0, Math.Min(Environment.ProcessorCount, levels.Count)).Select(_ => Task.Run(PlayAll))).GetAwaiter().GetResult();
        return 0;

        void PlayAll()
        {
            using Process other = Itself.Start(["levels", Job, "--games", games], talks: true);
            while (levels.TryDequeue(out string[]? line))
            {
                other.StandardInput.WriteLine(line[0]);
                string[] cells = other.StandardOutput.ReadLine()?.Split(Separator) ?? throw new IOException($"{line[0]}: a bot can't play it to its end");
                // Each is written at once: who stops the command keeps what it has found.
                lock (lines)
                {
                    foreach ((int place, string cell) in places.Zip(cells))
                        line[place] = cell;
                    File.WriteAllLines(newNotes, lines.Select(static cells => string.Join(Separator, cells)));
                    File.Move(newNotes, notes, overwrite: true);
                    Console.WriteLine($"{line[0],-22} {string.Join("  ", cells[1..])}");
                }
            }
        }
    }

    /// <summary>Runs in the other processes, as long as they are asked.</summary>
    public static int Answer(Arguments arguments)
    {
        int games = (int)arguments.Get("games", Games);
        while (Console.ReadLine() is { } wanted)
        {
            (_, Func<LevelData> read, bool hasGarage) = LevelCommand.Find(wanted);
            Console.WriteLine(string.Join(Separator, [read().MoveCount.ToText(), .. Bot.All.Select(bot => $"{(float)bot.Win(read, hasGarage, games).Count / games:0.00}")]));
        }
        return 0;
    }

    private static bool IsRiddle(string level) => level.StartsWith(nameof(LevelType.BrainOut));

    /// <summary>How the notes call a level: those of the map by their number alone.</summary>
    public static string NameIn(string level) => level.Replace("Levels/", "");
}
