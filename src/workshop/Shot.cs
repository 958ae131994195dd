using System.Globalization;

namespace TootleTown.Workshop;

/// <summary>Takes pictures of screens, without a window. Time runs in frames of a sixtieth of a second.</summary>
internal static class Shot
{
    private const float Frame = 1f / 60;

    public static int Run(Arguments arguments)
    {
        string screen = arguments.Need("SCREEN");
        string path = arguments.Need("OUT.png");
        (int width, int height) = Size(arguments.Get("size", "1080x1920"));
        float after = arguments.Get("after", 1f);
        var taps = arguments.All("tap").Select(Tap).ToList();

        Stage.Open(seed: 1);
        Stage.Screen.Resize(width, height);
        Show(screen);
        using var display = new MemoryDisplay(width, height);
        for (int frame = 0; frame * Frame <= after; frame++)
        {
            foreach ((Vector2 place, float time) in taps)
            {
                if (frame == (int)MathF.Round(time / Frame))
                {
                    Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(place), TouchPhase.Began);
                    Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(place), TouchPhase.Ended);
                }
            }
            bool last = (frame + 1) * Frame > after;
            Stage.Step(Frame, last ? display : null);
        }
        display.Save(path);
        return 0;
    }

    /// <summary>Builds a screen by its name.</summary>
    private static void Show(string screen)
    {
        if (!screen.StartsWith("gallery:"))
            throw new UsageException($"there is no screen '{screen}'");
        Gallery.Show(screen["gallery:".Length..]);
    }

    private static (int Width, int Height) Size(string text)
    {
        string[] parts = text.Split('x');
        if (parts.Length != 2 || !int.TryParse(parts[0], out int width) || !int.TryParse(parts[1], out int height) || width < 1 || height < 1)
            throw new UsageException($"'{text}' is no size: write 1080x1920");
        return (width, height);
    }

    /// <summary>Reads X,Y@SECONDS, in pixels of the picture.</summary>
    private static (Vector2 Place, float Time) Tap(string text)
    {
        string[] parts = text.Split(',', '@');
        if (parts.Length != 3)
            throw new UsageException($"'{text}' is no tap: write X,Y@SECONDS");
        return (new Vector2(Arguments.Number(parts[0]), Arguments.Number(parts[1])), Arguments.Number(parts[2]));
    }
}
