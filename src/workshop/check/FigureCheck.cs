namespace TootleTown.Workshop.Checks;

/// <summary>Puts every figure together in every pose: all parts must be there.</summary>
internal static class FigureCheck
{
    public static IEnumerable<string> Run()
    {
        PuppetTable table = PuppetTable.Load("characters");
        List<string> faults = [];
        // Pictures that are missing are told to the log.
        Stage.Log.Written += faults.Add;
        foreach ((string figure, string pose) in table.Poses)
        {
            try
            {
                table.Build(new StageObject(figure), figure, pose);
            }
            catch (KeyNotFoundException error)
            {
                faults.Add($"{figure} {pose}: {error.Message}");
            }
        }
        Stage.Log.Written -= faults.Add;
        return faults;
    }
}
