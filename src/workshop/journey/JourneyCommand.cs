using System.Diagnostics;
using System.Globalization;

namespace TootleTown.Workshop.Journeys;

/// <summary>Plays a journey from a file. Each start of the game has a process of its own: nothing lives on but what was stored.</summary>
internal static class JourneyCommand
{
    public const string Usage = "FILE [--player FOLDER] [--assets FOLDER]";

    /// <summary>Names the folder of a player whose record the journey changes; without it everything is forgotten at the end.</summary>
    private const string PlayerOption = "player";

    /// <summary>Names a folder of assets to play with in place of ours.</summary>
    private const string AssetsOption = "assets";

    /// <summary>Names the place of a journey that goes on, for the processes that take it over.</summary>
    private const string PlaceOption = "place";

    public static int Run(Arguments arguments)
    {
        string path = arguments.Need("FILE");
        string place = arguments.Get(PlaceOption, "");
        string player = arguments.Get(PlayerOption, "");
        Assets.Root = Path.GetFullPath(arguments.Get(AssetsOption, Assets.Root));
        if (place != "")
            return (int)Play(path, place, player);

        place = Directory.CreateTempSubdirectory("journey-").FullName;
        if (player == "")
            player = Path.Combine(place, "player");
        try
        {
            Outcome outcome = Play(path, place, player);
            while (outcome == Outcome.GoesOn)
                outcome = GoOnElsewhere(path, place, player);
            return (int)outcome;
        }
        finally
        {
            Directory.Delete(place, recursive: true);
        }
    }

    /// <summary>Plays up to the next start of the game.</summary>
    private static Outcome Play(string path, string place, string player)
    {
        FastWorld.SetLocalTime();
        string bookmark = Path.Combine(place, "bookmark");
        using var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
        try
        {
            (int first, DateTime date) = File.Exists(bookmark) ? Read(File.ReadAllText(bookmark)) : (0, Journey.FirstDate);
            var journey = new Journey(File.ReadAllLines(path), output, player, date);
            Outcome outcome = journey.Play(first, onlyOneGame: true);
            File.WriteAllText(bookmark, string.Create(CultureInfo.InvariantCulture, $"{journey.Next} {journey.Date.Ticks}"));
            return outcome;
        }
        catch (Exception error) when (error is JourneyException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{path}: {error.Message}");
            return Outcome.Wrong;
        }
    }

    private static Outcome GoOnElsewhere(string path, string place, string player)
    {
        using Process process = Itself.Start(["journey", path, $"--{PlaceOption}", place, $"--{PlayerOption}", player, $"--{AssetsOption}", Assets.Root]);
        process.WaitForExit();
        return (Outcome)process.ExitCode;
    }

    private static (int First, DateTime Date) Read(string bookmark)
    {
        string[] words = bookmark.Split(' ');
        return (int.Parse(words[0], CultureInfo.InvariantCulture), new DateTime(long.Parse(words[1], CultureInfo.InvariantCulture)));
    }
}
