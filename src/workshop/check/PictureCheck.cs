/*
 * Compares the SVG files with the catalogues in both directions. Run reads the files in parallel
 * and keeps them in a shared dictionary, then checks one by one that their shapes fit their sizes,
 * that rows have files and that folders have catalogues. Faults from all steps are joined and
 * sorted at the end.
 */
using System.Collections.Concurrent;
using TootleTown.Baking;
using Shape = TootleTown.Baking.Shape;

namespace TootleTown.Workshop.Checks;

/// <summary>Reads every SVG file and every row of the catalogues.</summary>
internal static class PictureCheck
{
    public static IEnumerable<string> Run()
    {
        var catalogue = new Catalogue();
        var art = new ConcurrentDictionary<string, ArtFile>();
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(ArtFile.Names(), name =>
        {
            // Each file has a proof of its own, as several threads run this at once; only the
            // concurrent collections are shared.
            var own = new Proof();
            own.Try(() =>
            {
                // The file is stored before its spelling is checked, so a misspelt one still takes
                // part in the steps below.
                ArtFile file = art[name] = new ArtFile(name);
                own.Faults.AddRange(Misspelt.FindIn(file.Text).Select(fault => $"{file.File}:{fault}"));
            });
            own.Faults.ForEach(faults.Add);
        });
        foreach (ArtFile file in art.Values)
            if (Fault(file, catalogue.Of(file)) is { } fault)
                faults.Add(catalogue.Rows[file.Name].Fault(fault).Message);
        foreach ((string name, TableRow row) in catalogue.Rows)
            if (!art.ContainsKey(name))
                faults.Add(row.Fault($"there is no file 'art/{name}.svg'").Message);
        foreach (string folder in art.Keys.Select(static name => name.Split('/')[0]).Distinct().Where(static folder => !Assets.Exists($"art/{folder}/catalogue.tsv")))
            faults.Add($"art/{folder}/catalogue.tsv: is missing");
        var proof = new Proof();
        // Each beginning listed there must fit at least one picture that was read.
        proof.Lines("art/large.txt", (beginning, holds) => holds(art.Keys.Any(name => name.StartsWith(beginning)), $"no picture's name begins with '{beginning}'"));
        // Threads finish in any order; sorting gives the same report each time.
        return faults.Concat(catalogue.Faults).Concat(proof.Faults).Order(StringComparer.Ordinal);
    }

    private static string? Fault(ArtFile art, Shape shape)
    {
        // X and Z are taken from the width, Y and W from the height. With a width of 100, borders
        // of 50 and 50 fail, while 50 and 49 leave 1 to stretch.
        if (shape.Border.X + shape.Border.Z >= art.Width || shape.Border.Y + shape.Border.W >= art.Height)
            return "its borders leave nothing to stretch";
        if (shape.Margin.X + shape.Margin.Z >= art.Width || shape.Margin.Y + shape.Margin.W >= art.Height)
            return "its margins leave nothing to show";
        return null;
    }
}
