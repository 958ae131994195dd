using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Every colour of cars has its lines and its pictures: all that the others have.</summary>
internal static class ColourCheck
{
    private const string Table = "art/effects/colours.tsv";

    /// <summary>Elsewhere a colour in a name says nothing of cars.</summary>
    private static readonly string[] _places = ["board/", "effects/", "fixtures/", "goals/", "screen/slot-"];

    public static IEnumerable<string> Run()
    {
        string[] colours = [.. Enums.EntityColors.Select(static color => color.ToPicture())];
        foreach (string colour in colours)
            if (EffectTemplates.Table.Dress(colour) == EffectTemplates.Table.UsualDress)
                yield return $"art/effects/effects.tsv: there is no line '= {colour}'";

        // What all the others have, one lacks.
        foreach (IGrouping<string, string> pictures in from file in Assets.Files("art", "*.svg")
            where _places.Any(place => file.StartsWith($"art/{place}"))
            from colour in colours
            where file.Contains($"-{colour}")
            group colour by file.Replace($"-{colour}", "-{0}"))
            if (colours.Except(pictures).ToArray() is [var missing])
                yield return $"{string.Format(pictures.Key, missing)}: is missing";

        var proof = new Proof();
        proof.InOrder(Table, Assets.Table(Table).Select(static row => (row.ToString(), row["colour"])), colours.Prepend("none"));
        foreach (string fault in proof.Faults)
            yield return fault;
        // It reads that table, and tells what else is wrong with it.
        _ = EffectFactory.Instance;
    }
}
