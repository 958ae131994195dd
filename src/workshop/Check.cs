using TootleTown.Workshop.Checks;
using TootleTown.Workshop.Levels;
using TootleTown.Workshop.Sounds;
using TootleTown.Workshop.Tables;

namespace TootleTown.Workshop;

/// <summary>Reads every asset, opens every screen, and names each fault in one line. Whatever is missing or damaged, it goes on to its end.</summary>
internal static class Check
{
    /// <summary>What is checked. A check answers one line for each fault: the file, the place in it, and what is wrong.</summary>
    private static readonly (string Name, Func<IEnumerable<string>> Run)[] _checks =
    [
        ("files", FileCheck.Run),
        ("layouts", LayoutCheck.Run),
        ("words", WordCheck.Run),
        ("talks", TalkCheck.Run),
        ("texts", TextFitCheck.Run),
        ("speech", SpeechFitCheck.Run),
        ("pages", PageCheck.Run),
        ("pictures", PictureCheck.Run),
        ("ids", IdCheck.Run),
        ("places", PlaceCheck.Run),
        ("curves", CurveCheck.Run),
        ("effects", EffectCheck.Run),
        ("colours", ColourCheck.Run),
        ("figures", FigureCheck.Run),
        ("sounds", SoundCheck.Run),
        ("fonts", FontCheck.Run),
        ("config", ConfigCheck.Run),
        ("names", NameCheck.Run),
        ("tables", TableCheck.Run),
        ("levels", LevelCheck.Run),
        ("puzzles", PuzzleCheck.Run),
        ("waves", WaveCheck.Run),
        ("demos", DemoCheck.Run),
        ("code", CodeCheck.Run),
        ("unread", UnreadFiles),
        // They open whatever the game does: that isn't to look at it.
        ("screens", ScreenCheck.Run),
    ];

    /// <summary>Those that measure letters, and whether they can. The system's fonts say nothing about ours.</summary>
    private static readonly Dictionary<string, Func<bool>> _writing = new()
    {
        ["texts"] = static () => Stage.Fonts.MissingFiles.Count == 0,
        ["speech"] = static () => Stage.Fonts.MissingFiles.Count == 0,
        ["fonts"] = static () => FontCheck.HasFonts,
    };

    /// <summary>They take longest and need nothing of the stage: they run beside the others, and are told of in their turn.</summary>
    private static readonly string[] _beside = ["pictures", "sounds"];

    public static int Run(Arguments arguments)
    {
        Assets.Root = System.IO.Path.GetFullPath(arguments.Get("assets", Assets.Root));
        string[] wanted = [.. WordsOf(arguments)];
        if (wanted.Except(_checks.Select(static check => check.Name)).FirstOrDefault() is { } unknown)
            throw new UsageException($"there is no check '{unknown}': {string.Join(", ", _checks.Select(static check => check.Name))}");
        Reading.Begin(isWhole: wanted.Length == 0);
        Dictionary<string, Task<List<string>>> beside = _beside.Where(name => wanted.Length == 0 || wanted.Contains(name))
            .ToDictionary(static name => name, static name => Task.Run(() => FaultsOf(_checks.First(check => check.Name == name).Run)));
        int faults = 0;
        foreach ((string name, Func<IEnumerable<string>> run) in _checks)
        {
            if (wanted.Length > 0 && !wanted.Contains(name))
                continue;
            if (_writing.TryGetValue(name, out Func<bool>? can) && !can())
                Console.WriteLine($"{name}: can't be checked without the fonts: build with npm on the path");
            else
                faults += Tell(name, beside.TryGetValue(name, out Task<List<string>>? work) ? work.Result : FaultsOf(run));
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>What a check finds.</summary>
    public static List<string> FaultsOf(string name) => FaultsOf(_checks.First(check => check.Name == name).Run);

    private static IEnumerable<string> UnreadFiles() => Reading.Missed.Select(static file => $"{file}: no check reads it");

    private static IEnumerable<string> WordsOf(Arguments arguments)
    {
        while (arguments.Next() is { } word)
            yield return word;
    }

    private static List<string> FaultsOf(Func<IEnumerable<string>> run)
    {
        Reading.Listen();
        var proof = new Proof();
        proof.Try(() =>
        {
            foreach (string fault in run())
                proof.Faults.Add(fault);
        });
        return [.. proof.Faults.Concat(Reading.TakeTold()).Distinct()];
    }

    /// <summary>Prints what a check has found, and answers how much that is.</summary>
    private static int Tell(string name, List<string> faults)
    {
        foreach (string fault in faults)
            Console.WriteLine($"{name}: {fault}");
        Console.WriteLine($"{name}: {(faults.Count == 0 ? "good" : $"{faults.Count} faults")}");
        return faults.Count;
    }
}
