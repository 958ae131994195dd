/*
 * Has Kills.Play play the journey from a file in a temporary folder, and makes the number of
 * different ends the exit code.
 */
namespace TootleTown.Workshop.Journeys;

/// <summary>Kills the game of a journey in every frame, and prints what the player has in the end.</summary>
internal static class KillsCommand
{
    public const string Usage = "FILE";

    public static int Run(Arguments arguments)
    {
        string path = arguments.Need("FILE");
        string place = Directory.CreateTempSubdirectory("kills-").FullName;
        FastWorld.SetLocalTime();
        try
        {
            SortedDictionary<string, int> ends = Kills.Play(File.ReadAllLines(path), place);
            foreach ((string end, int frames) in ends)
            {
                // Ends go to standard output and frame counts to standard error, so redirected
                // output holds the ends alone.
                Console.WriteLine(end);
                Console.Error.WriteLine($"  after a kill in {frames} frames");
            }
            // Two different ends give 1, as does none at all; 2 is left for errors.
            return ends.Count == 1 ? 0 : 1;
        }
        catch (Exception error) when (error is JourneyException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{path}: {error.Message}");
            return 2;
        }
        finally
        {
            // Every state Kills.Play copied lies under this folder, so it goes even after an
            // error.
            Directory.Delete(place, recursive: true);
        }
    }
}
