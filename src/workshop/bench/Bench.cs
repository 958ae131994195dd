using System.Globalization;

namespace TootleTown.Workshop.Measures;

/// <summary>Measures how fast we are, each figure in a line: "name: value unit". Build it with "-c Release".</summary>
internal static class Bench
{
    /// <summary>What can be measured.</summary>
    private static readonly (string Name, Func<IEnumerable<Figure>> Run)[] Measures =
    [
        ("start", StartMeasure.Run),
        ("gallery", GalleryMeasure.Run),
        ("frame", FrameMeasure.Run),
        ("interface", InterfaceMeasure.Run),
        ("level", LevelMeasure.Run),
        ("actions", ActionMeasure.Run),
        ("events", EventMeasure.Run),
        ("scenes", SceneMeasure.Run),
        ("config", ConfigMeasure.Run),
        ("popups", PopupMeasure.Run),
        ("list", ListMeasure.Run),
    ];

    public static int Run(Arguments arguments)
    {
        string? only = arguments.Next();
        if (only != null && !Measures.Any(measure => measure.Name == only))
            throw new UsageException($"'{only}' is nothing to measure: {string.Join(", ", Measures.Select(measure => measure.Name))}");
        foreach ((string name, Func<IEnumerable<Figure>> run) in Measures)
            if (only == null || only == name)
                foreach (Figure figure in run())
                    Console.WriteLine($"{name} {figure.Name}: {figure.Value.ToString("0.##", CultureInfo.InvariantCulture)} {figure.Unit}");
        return 0;
    }
}
