using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Puts every figure together in every pose: all parts must be there, and everybody has a pose for each emotion.</summary>
internal static class FigureCheck
{
    private const string Poses = "art/characters/poses.tsv";

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        PuppetTable table = PuppetTable.Load("characters");
        foreach (TableRow row in Assets.Table(Poses))
        {
            // Pictures that are missing are told to the log.
            Action<string> note = line => proof.Faults.Add(row.Fault(line).Message);
            Stage.Log.Written += note;
            proof.Try(() =>
            {
                try
                {
                    table.Build(new StageObject("figure"), row["character"], row["emotion"]);
                }
                catch (KeyNotFoundException error)
                {
                    note(error.Message);
                }
            });
            Stage.Log.Written -= note;
        }
        foreach (CharacterType person in TalkCheck.People)
            foreach (string emotion in Enum.GetValues<CharacterAnimation>().Where(static mood => mood >= 0).Select(static mood => mood.ToString().ToLowerInvariant()))
                proof.Holds(table.Poses.Contains((person.ToFigure(), emotion)), $"{Poses}: {person.ToFigure()} has no pose '{emotion}'");
        return proof.Faults;
    }
}
