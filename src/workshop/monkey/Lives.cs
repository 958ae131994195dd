/*
 * Plays one life per seed, each in a temporary folder of its own, and gathers the results of them
 * all. While a life runs, it reports its faults through Tell, which counts them under a shortened
 * text; once it is over, what it saw, met and pressed is added to the totals. These are printed
 * after the last life, and the result says whether anything was found.
 */
using Brenvik;

namespace TootleTown.Workshop.Monkeys;

/// <summary>Plays many lives, one after the other, and tells each finding where it comes first, and at the end how often it came.</summary>
internal static class Lives
{
    /// <summary>So often the same finding is told in full.</summary>
    private const int Examples = 3;

    /// <summary>
    /// Seed 1 with 10 runs plays the seeds 1 to 10. Returns 0 without findings, else 1.
    /// </summary>
    public static int Run(int runs, float seconds, int seed)
    {
        var findings = new Dictionary<string, int>();
        var seen = new Dictionary<string, int>();
        var met = new HashSet<Type>();
        var pressed = new HashSet<Type>();
        for (int last = seed + runs; seed < last; seed++)
        {
            string folder = Directory.CreateTempSubdirectory("life-").FullName;
            // Tell reads this variable, so it needs a value before Tell can be handed to the
            // constructor.
            Life life = null!;
            life = new Life(seed, folder, Tell);
            life.Play(seconds);
            Directory.Delete(folder, recursive: true);
            Console.WriteLine($"seed {seed}: {seconds / 60:0} minutes, {life.Coins.Earned} coins earned, {life.Coins.Paid} paid");
            foreach ((string what, int times) in life.Seen)
                seen[what] = seen.GetValueOrDefault(what) + times;
            met.UnionWith(life.Met);
            pressed.UnionWith(life.Pressed);

            void Tell(string line)
            {
                // The same fault has other numbers each time.
                string finding = string.Concat(string.Join(' ', line.Split('\n').Take(2)).Where(static letter => !char.IsDigit(letter)));
                findings[finding] = findings.GetValueOrDefault(finding) + 1;
                if (findings[finding] <= Examples)
                    Console.WriteLine($"seed {seed}, frame {Stage.Time.Frame}, in {Life.Place}: {line}\n  after {life.Diary}");
            }
        }
        Console.WriteLine($"seen: {string.Join(", ", seen.OrderByDescending(static thing => thing.Value).Select(static thing => $"{thing.Key} {thing.Value}"))}");
        Console.WriteLine($"popups that were never met: {Name(type => !met.Contains(type))}");
        Console.WriteLine($"met, but nothing on them was pressed: {Name(type => met.Contains(type) && !pressed.Contains(type))}");
        foreach ((string finding, int times) in findings)
            Console.WriteLine($"{times} times: {finding}");
        Console.WriteLine($"{findings.Count} findings");
        return findings.Count == 0 ? 0 : 1;

        static string Name(Func<Type, bool> filter) => string.Join(", ", PoolFactory.Types.Where(filter).Select(static type => type.Name).DefaultIfEmpty("none"));
    }
}
