/*
 * Plays a month for each chosen kind of people, one after another from the same seed but each in a
 * fresh folder, so that no kind finds another's saved files, and turns the sum of faults into the
 * exit code.
 */
using System.Globalization;
using TootleTown.Workshop.Journeys;

namespace TootleTown.Workshop.Months;

/// <summary>Lets made-up people of several kinds play the whole game for a month, and tells how it went with them.</summary>
internal static class MonthCommand
{
    public const string Usage = "[--kind NAME] [--days N] [--from 2026-10-01] [--level N] [--seed N] [--tell all]";

    public static int Run(Arguments arguments)
    {
        string wanted = arguments.Get("kind", "");
        int days = (int)arguments.Get("days", 30f);
        int seed = (int)arguments.Get("seed", 1f);
        DateTime first = DateTime.Parse(arguments.Get("from", "2026-03-02"), CultureInfo.InvariantCulture);
        // Without --kind each row of Habits is played; a name must match exactly, case included,
        // or the list stays empty and the run is refused.
        Habits[] kinds = [.. Habits.All.Where(kind => wanted == "" || kind.Name == wanted)];
        if (kinds.Length == 0)
            throw new UsageException($"nobody is '{wanted}': write {string.Join(", ", Habits.All.Select(static kind => kind.Name))}");
        FastWorld.SetLocalTime();
        int faults = 0;
        foreach (Habits kind in kinds)
        {
            Console.WriteLine($"{kind.Name}, seed {seed}");
            string folder = Directory.CreateTempSubdirectory("month-").FullName;
            var month = new Month(kind, seed, folder, arguments.Get("tell", "") != "");
            month.Run(first, days, (int)arguments.Get("level", 1f));
            Directory.Delete(folder, recursive: true);
            faults += month.Faults;
        }
        // One fault of one kind is enough for 1.
        return faults == 0 ? 0 : 1;
    }
}
