using System.Security.Cryptography;
using System.Text;
using Tesmer;
using Path = System.IO.Path;

namespace TootleTown.Workshop.Journeys;

/// <summary>
/// Plays a journey in which the game is killed, and kills it in every frame of the command before. Whenever that is, the player must have the
/// same in the end: nothing is lost, and nothing comes twice.
/// </summary>
/// <remarks>
/// The command is played once, and what a killed game would leave behind is copied: most frames leave the same. Only the rest of the journey is
/// played for each of these states. Preferences are written a moment later than they change: once they are always too late, and once never.
/// </remarks>
internal static class Kills
{
    private const string Kill = "kill";

    /// <param name="place">Where players can be kept.</param>
    /// <param name="player">The files with which the player begins, by their names; none for somebody new.</param>
    /// <returns>What the player has in the end, and after how many frames a kill leads there. There should be one.</returns>
    /// <exception cref="JourneyException">A line is wrong, or nobody is killed.</exception>
    public static SortedDictionary<string, int> Play(string[] lines, string place, params (string Name, string Text)[] player)
    {
        int kill = Array.FindIndex(lines, static line => line.Trim() == Kill);
        int killed = Array.FindLastIndex(lines, Math.Max(kill - 1, 0), static line => JourneyWords.Split(line) is [var word, ..] && !word.StartsWith('#'));
        if (kill < 1 || killed < 0)
            throw new JourneyException($"there is no '{Kill}' after a command");
        var ends = new SortedDictionary<string, int>(StringComparer.Ordinal);
        foreach (bool isLate in (ReadOnlySpan<bool>)[true, false])
        {
            string folder = Path.Combine(place, isLate ? "late" : "soon");
            foreach ((string name, string text) in player)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
                File.WriteAllText(Path.Combine(folder, name), text);
            }
            foreach (Remains remains in PlayUntil(lines[..kill], killed, folder, isLate))
            {
                string end = GoOn(lines, kill + 1, remains);
                ends[end] = ends.GetValueOrDefault(end) + remains.Frames;
            }
        }
        return ends;
    }

    /// <param name="killed">The command in which the game can be killed.</param>
    private static IEnumerable<Remains> PlayUntil(string[] lines, int killed, string folder, bool isLate)
    {
        var found = new Dictionary<string, Remains>();
        Journey journey = null!;
        journey = new Journey(lines, TextWriter.Null, folder, Journey.FirstDate) { Passed = Look };
        journey.Play();
        return found.Values;

        void Look()
        {
            if (journey.Next != killed)
                return;
            if (!isLate)
                Stage.Preferences.Save();
            Stage.PlayerFolder.Settle();
            string[] files = [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
            string state = Describe(files);
            if (!found.TryGetValue(state, out Remains? remains))
                found[state] = remains = Remains.Copy(folder, files, $"{folder} {found.Count}", journey.Date);
            remains.Frames++;
        }
    }

    private static string GoOn(string[] lines, int first, Remains remains)
    {
        string end = "";
        var journey = new Journey(lines, TextWriter.Null, remains.Folder, remains.Date) { Passed = () => end = GamePrefs.Initialized ? DescribeStock() : end };
        return journey.Play(first) == Outcome.Ended ? end : "stuck";
    }

    private static string DescribeStock()
    {
        const int Minutes = 5;
        int[] stock = Stock.Now;
        List<string> owned = [.. Stock.Types.Select((type, i) => $"{type} {stock[i].ToText()}").Where((_, i) => stock[i] != 0)];
        if (GamePrefs.UnlimitedLivesEndTime is { } end && end > TimeHelper.CurrentDateTime)
            owned.Add($"{ItemType.UnlimitedLive} {((int)Math.Round((end - TimeHelper.CurrentDateTime).TotalMinutes / Minutes) * Minutes).ToText()}");
        return string.Join(", ", owned);
    }

    private static string Describe(string[] files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>What a killed game has left.</summary>
    private sealed record Remains(string Folder, DateTime Date)
    {
        /// <summary>How many of them leave the same.</summary>
        public int Frames { get; set; }

        public static Remains Copy(string from, string[] files, string to, DateTime date)
        {
            foreach (string file in files)
            {
                string copy = Path.Combine(to, Path.GetRelativePath(from, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            return new Remains(to, date);
        }
    }
}
