using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Opens every popup that there is, every screen of the album and every page of the gallery: whatever these ask of a table, a picture, a
/// sound or a clip has to be there, and what looks like a button must be one.
/// </summary>
internal static class ScreenCheck
{
    /// <summary>Everything has come into view by then, and the first talks have begun.</summary>
    private const float Seconds = 4;

    private static readonly string[] _buttons = ["ui/close-button", "ui/button-large-", "screen/button-"];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        foreach (string screen in Album.Screens)
            Open(screen, () => Shot.Show(screen), proof, DeadButtons);
        foreach (Type popup in PoolFactory.Types)
            Open(popup.Name, () => Shot.Show($"popup:{popup.Name}"), proof, DeadButtons);
        // These also show what buttons look like.
        foreach (string page in Gallery.Names)
            Open($"gallery:{page}", () => Gallery.Show(page), proof, static () => []);
        return proof.Faults;
    }

    /// <param name="look">Names what is wrong with what can be seen in the end.</param>
    private static void Open(string screen, Action show, Proof proof, Func<IEnumerable<string>> look)
    {
        Shot.Open(LanguageType.English, 1080, 1920);
        Stage.Log.Quiet = true;
        var told = new List<string>();
        Stage.Log.Written += line =>
        {
            if (line.StartsWith("error") || line.StartsWith("warning"))
                told.Add(line);
        };
        proof.Try(() =>
        {
            show();
            for (float time = 0; time < Seconds; time += Shot.Frame)
                Stage.Step(Shot.Frame);
            told.AddRange(look());
        });
        foreach (string line in told)
        {
            // The same fault shows in many places, each time with the way that led there before it.
            string fault = Reading.CauseOf(line);
            if (!proof.Faults.Exists(known => known.StartsWith(fault)))
                proof.Faults.Add($"{fault} ({screen})");
        }
    }

    private static IEnumerable<string> DeadButtons()
    {
        var images = new List<Image>();
        foreach (StageObject root in Stage.Scenes.Active.Roots)
            root.CollectInChildren(images);
        return from image in images
               where image.Object.ActiveInTree && image.Sprite is { } sprite && _buttons.Any(sprite.Name.StartsWith) && image.Object.GetInParents<IClickable>() == null
               select $"{TableOf(image)}: '{image.Object.Name}' looks like a button, but nothing happens when it is pressed";
    }

    /// <summary>What is built from a table has an object around it with the table's name.</summary>
    private static string TableOf(Image image)
    {
        Transform? place = image.Transform;
        while (place != null && !Layout.Names.Contains(place.Object.Name))
            place = place.Parent;
        return $"layouts/{place?.Object.Name ?? "*"}.tsv";
    }
}
