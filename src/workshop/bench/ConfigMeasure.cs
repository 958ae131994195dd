/*
 * Times a list of loads one after another in the same process, each of them once. The stage is
 * opened before the first and closed after the last.
 */
using System.Diagnostics;
using Tesmer;

namespace TootleTown.Workshop.Measures;

/// <summary>What the start of the program waits for, and how fast levels are read. The first figures hold the time to get warm.</summary>
internal static class ConfigMeasure
{
    /// <summary>
    /// The order matters: what an earlier row has loaded or warmed up is no longer paid for by a
    /// later one, so moving a row can change its figure and its neighbours'.
    /// </summary>
    private static readonly (string Name, Action Load)[] _loads =
    [
        ("level play", () => _ = MainGameConfig.Instance),
        ("animations", () => _ = AnimationConfig.Instance),
        ("hard levels", () => _ = LevelConfig.Instance),
        ("live settings", () => new LocalRemoteConfig().Fetch(static _ => { })),
        ("shop", () => Configs.GetListIAP()),
        ("talks", () => Configs.GetDialogueData(1, LocationDialogue.ingame)),
        ("first level", () => LevelData.LoadSaga(1)),
        ("screens", () => Array.ForEach([.. Layout.Names], name => Layout.Get(name))),
        ("pictures by id", () => _ = PictureList.All),
        ("all levels", () => Array.ForEach([.. Assets.Files("levels/Classic", "*.txt")], file => LevelData.Deserialize(Assets.Text(file)))),
    ];

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        foreach ((string name, Action load) in _loads)
        {
            // The clock starts anew for each load and is read before the figure is handed out, so
            // the time the caller takes to print isn't counted.
            long start = Stopwatch.GetTimestamp();
            load();
            yield return new Figure(name, Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
        }
        Stage.Close();
    }
}
