using TootleTown.Workshop.Checks;
using TootleTown.Workshop.Levels;
using TootleTown.Workshop.Sounds;
using TootleTown.Workshop.Tables;

namespace TootleTown.Workshop;

/// <summary>Reads every asset and names each fault in one line.</summary>
internal static class Check
{
    /// <summary>What is checked. A check answers one line for each fault: the file, the place in it, and what is wrong.</summary>
    private static readonly (string Name, Func<IEnumerable<string>> Run)[] _checks =
    [
        ("layouts", LayoutCheck.Run),
        ("words", WordCheck.Run),
        ("texts", TextFitCheck.Run),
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
    ];

    /// <summary>Those that measure letters. The system's fonts say nothing about ours.</summary>
    private static readonly string[] _writing = ["texts", "fonts"];

    public static int Run(Arguments arguments)
    {
        string? only = arguments.Next();
        int faults = 0;
        foreach ((string name, Func<IEnumerable<string>> run) in _checks)
        {
            if (only != null && only != name)
                continue;
            if (_writing.Contains(name) && Stage.Fonts.MissingFiles.Count > 0)
            {
                Console.WriteLine($"{name}: can't be checked without the fonts: build with npm on the path");
                continue;
            }
            int before = faults;
            foreach (string fault in FaultsOf(run))
            {
                Console.WriteLine($"{name}: {fault}");
                faults++;
            }
            Console.WriteLine($"{name}: {(faults == before ? "good" : $"{faults - before} faults")}");
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>What a check finds. A table that can't be read ends it.</summary>
    private static List<string> FaultsOf(Func<IEnumerable<string>> run)
    {
        var faults = new List<string>();
        Stage.BearsNothing = true;
        try
        {
            foreach (string fault in run())
                faults.Add(fault);
        }
        catch (Exception error) when (error.GetBaseException() is FormatException fault)
        {
            faults.Add(fault.Message);
        }
        finally
        {
            Stage.BearsNothing = false;
        }
        return faults;
    }
}
