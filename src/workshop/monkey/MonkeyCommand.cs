using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// Lets monkeys loose on a screen. A wild stretch is followed by a sane one, in which levels must go on and nothing may hold the
/// input for long. Whatever the log complains of is a finding, and told once.
/// </summary>
internal static class MonkeyCommand
{
    public const string Usage = "SCREEN|life [--runs N] [--minutes N] [--seed N]";

    /// <summary>Seconds of sane play in which a move must be made, a scene change, or the input become free.</summary>
    private const float Patience = 60;

    private const int LongestStretch = 120;

    public static int Run(Arguments arguments)
    {
        string screen = arguments.Need("SCREEN");
        int runs = (int)arguments.Get("runs", 10f);
        int frames = (int)(arguments.Get("minutes", 30f) * 60 / Shot.Frame);
        int seed = (int)arguments.Get("seed", 1f);
        if (screen == "life")
            return Lives.Run(runs, frames * Shot.Frame, seed);
        var findings = new HashSet<string>();
        for (int last = seed + runs; seed < last; seed++)
        {
            var monkey = new Monkey(seed);
            Stage.Open(seed);
            Stage.Log.Written += line =>
            {
                if (Life.IsComplaint(line))
                    Tell(line);
            };
            Shot.Show(screen);
            if (!Play(monkey, frames, new Random(seed)))
                Tell($"stuck in {Life.Place}: {string.Join(", ", Journeys.Sight.Popups.Select(static popup => popup.PopupType.Name))}; the input is held by {string.Join(", ", Stage.Pointers.Holders)}");

            void Tell(string line)
            {
                if (findings.Add(line.Split('\n')[0]))
                    Console.WriteLine($"seed {seed}, frame {Stage.Time.Frame}: {line}\n  after {string.Join(", ", monkey.Diary)}");
            }
        }
        Stage.Close();
        Console.WriteLine($"{findings.Count} findings");
        return findings.Count == 0 ? 0 : 1;
    }

    /// <summary>Answers whether the game went on to the end.</summary>
    private static bool Play(Monkey monkey, int frames, Random random)
    {
        bool isWild = false;
        float left = 0;
        float idle = 0;
        (Scene, int) before = default;
        for (int frame = 0; frame < frames && idle < Patience; frame++, left -= Shot.Frame)
        {
            if (left <= 0)
            {
                (isWild, left, idle) = (!isWild, random.Next(1, LongestStretch), 0);
                monkey.LetGo();
            }
            if (isWild)
                monkey.Play();
            else
                Player.Play();
            Stage.Step(Shot.Frame);

            (Scene, int) now = (Stage.Scenes.Active, MainGame.Instance.OrNone()?.RemainingMoves ?? 0);
            bool goesOn = now != before || MainGame.Instance.OrNone() == null && !Stage.Pointers.Locked;
            idle = isWild || goesOn ? 0 : idle + Shot.Frame;
            before = now;
        }
        return idle < Patience;
    }
}
