using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Checks the tables of screens: they can be read, their pictures are there, every element lies in one that comes before it, and players
/// can see it.
/// </summary>
internal static class LayoutCheck
{
    /// <summary>Where things wait that come in from outside.</summary>
    private const float Beside = 1080;

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        foreach (string name in Layout.Names)
            proof.Try(() => Check($"layouts/{name}.tsv", Layout.Get(name), proof));
        return proof.Faults;
    }

    private static void Check(string file, Layout layout, Proof proof)
    {
        foreach (TableRow row in Assets.Table(file))
            proof.Holds(row["x"] != "" && row["y"] != "", row.Fault($"'{row["element"]}' has no place").Message);
        var known = new HashSet<string>();
        foreach (LayoutElementData element in layout.Elements)
        {
            Holds(element.In.Length == 0 || known.Contains(element.In), $"is in '{element.In}', which doesn't come before it");
            Holds(element.Picture.Length == 0 || Stage.Pictures.Exists(element.Picture), $"shows '{element.Picture}', which is no picture");
            Holds(known.Add(element.Name), "stands there twice");
            Holds(element.IsText || element.TextID == null && element.Words.Length == 0, "has words, but no size for their letters");
            Holds(element.Size is { X: > 0, Y: > 0 } || element is { IsText: false, Picture: "", Color: null } && element.Size == Vector2.Zero, "has no width or no height");
            Holds(MathF.Abs(element.Place.X - 540) < 540 + Beside && MathF.Abs(element.Place.Y - 960) < 960 + Beside, "lies far outside the screen");

            void Holds(bool truth, string otherwise)
            {
                if (!truth)
                    proof.Faults.Add($"{Reading.PlaceOf(file, element.Name)}: '{element.Name}' {otherwise}");
            }
        }
    }
}
