using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Checks the tables of screens: they can be read, their pictures are there, and every element lies in one that comes before it.</summary>
internal static class LayoutCheck
{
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
