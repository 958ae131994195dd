using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Checks the tables of screens: they can be read, their pictures are there, and every element lies in one that comes before it.</summary>
internal static class LayoutCheck
{
    private static readonly HashSet<string> _styleWords =
        ["left", "right", "line", "capitals", "spacing", "flat", "top", "bottom", "widens", "row", "inside",
        "corner", "turns", "closes", "breathes", "touch", "tiled", "swings", "sparkles"];

    public static IEnumerable<string> Run()
    {
        foreach (string name in Layout.Names)
        {
            (Layout? layout, string? fault) = Read(name);
            if (layout == null)
            {
                yield return fault!;
                continue;
            }
            var known = new HashSet<string>();
            foreach (LayoutElementData element in layout.Elements)
            {
                if (element.In.Length > 0 && !known.Contains(element.In))
                    yield return $"layouts/{name}.tsv: '{element.Name}' is in '{element.In}', which doesn't come before it";
                if (element.Picture.Length > 0 && !Stage.Pictures.Exists(element.Picture))
                    yield return $"layouts/{name}.tsv: '{element.Name}' shows '{element.Picture}', which is no picture";
                if (Array.Find(element.Style, static word => !_styleWords.Contains(word) && !float.TryParse(word, out _)) is { } strange)
                    yield return $"layouts/{name}.tsv: '{element.Name}' has the style '{strange}', which means nothing";
                if (!known.Add(element.Name))
                    yield return $"layouts/{name}.tsv: there are two elements '{element.Name}'";
            }
        }
    }

    private static (Layout? Layout, string? Fault) Read(string name)
    {
        try
        {
            return (Layout.Get(name), null);
        }
        catch (FormatException error)
        {
            return (null, error.Message);
        }
    }
}
