using System.Diagnostics;
using System.Runtime.InteropServices;

namespace TootleTown.Workshop.Measures;

/// <summary>How long the built program takes from its call to its first picture, and the memory that it has then. The best of some tries counts.</summary>
internal static class StartMeasure
{
    private const int Tries = 5;
    private const int LongestWait = 20_000;

    public static IEnumerable<Figure> Run()
    {
        string program = Path.Combine(AppContext.BaseDirectory, "../../desktop/release/TootleTown");
        if (!File.Exists(program))
            throw new UsageException("there is no program to start yet: dotnet build -c Release src/desktop");
        string player = Directory.CreateTempSubdirectory("bench").FullName;
        string[] folders = [Path.GetDirectoryName(Path.GetFullPath(program))!, RuntimeEnvironment.GetRuntimeDirectory(), Assets.Root, Assets.Baked];
        if (Array.TrueForAll(folders, FileMemory.Forget))
            yield return new Figure("to the first picture, read from the disk", Start(program, player).Time, "ms");
        (double time, double memory) = (double.MaxValue, double.MaxValue);
        for (int i = 0; i < Tries; i++)
        {
            (double tryTime, double tryMemory) = Start(program, player);
            (time, memory) = (Math.Min(time, tryTime), Math.Min(memory, tryMemory));
        }
        Directory.Delete(player, recursive: true);
        yield return new Figure("to the first picture", time, "ms");
        yield return new Figure("memory", memory, "MB");
    }

    private static (double Time, double Memory) Start(string program, string player)
    {
        var call = new ProcessStartInfo(program) { RedirectStandardError = true };
        call.Environment["TOOTLETOWN_PLAYER"] = player;
        using var seen = new ManualResetEventSlim();
        long begin = Stopwatch.GetTimestamp();
        using Process game = Process.Start(call)!;
        game.ErrorDataReceived += (_, line) =>
        {
            if (line.Data == GameWindow.FirstPicture)
                seen.Set();
        };
        game.BeginErrorReadLine();
        bool inTime = seen.Wait(LongestWait);
        double time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        game.Refresh();
        double memory = inTime ? game.WorkingSet64 / 1e6 : 0;
        game.Kill();
        game.WaitForExit();
        return inTime ? (time, memory) : throw new UsageException("the program shows nothing: is there a screen?");
    }
}
