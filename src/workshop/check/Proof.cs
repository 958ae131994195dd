namespace TootleTown.Workshop.Checks;

/// <summary>Collects what does not hold.</summary>
internal sealed class Proof
{
    public List<string> Faults { get; } = [];

    public void Holds(bool truth, string otherwise)
    {
        if (!truth)
            Faults.Add(otherwise);
    }

    /// <summary>Takes over what is wrong with a file, if anything is.</summary>
    public void Note(string file, string? fault) => Holds(fault == null, $"{file}: {fault}");

    /// <summary>Does a piece of a check. What can't be read ends that piece, and the others go on.</summary>
    /// <param name="place">Where that is, if the fault itself doesn't say it.</param>
    public void Try(Action work, string place = "")
    {
        int known = Faults.Count;
        try
        {
            work();
        }
        catch (Exception error)
        {
            string fault = Reading.Explain(error, place);
            // Who has named what is wrong may stumble over it afterwards.
            if ((Faults.Count == known || error.GetBaseException() is FormatException or IOException) && !Faults.Contains(fault))
                Faults.Add(fault);
        }
    }

    /// <summary>Looks at each line of a file that says something: neither an empty one nor a remark. Its faults name the line.</summary>
    public void Lines(string file, Action<string, Action<bool, string>> check) => Try(() =>
    {
        string[] lines = Assets.Text(file).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            (string line, string place) = (lines[i], $"{file}:{i + 1}");
            if (line != "" && !line.StartsWith('#'))
                Try(() => check(line, (truth, otherwise) => Holds(truth, $"{place}: {otherwise}")), place);
        }
    });

    /// <summary>The lines of a table stand for these things, in this order. The first that doesn't is named.</summary>
    /// <param name="lines">Where each line is, and what it stands for.</param>
    public void InOrder(string file, IEnumerable<(string Place, string What)> lines, IEnumerable<string> wanted)
    {
        (string Place, string What)[] found = [.. lines];
        string[] all = [.. wanted];
        int right = found.Zip(all).TakeWhile(static pair => pair.First.What == pair.Second).Count();
        Holds(right == all.Length || right < found.Length, $"{file}: the line for {all.ElementAtOrDefault(right)} is missing");
        Holds(right == found.Length, right == found.Length ? "" : $"{found[right].Place}: '{found[right].What}' stands where {all.ElementAtOrDefault(right) ?? "nothing"} belongs");
    }

    public void Same(IEnumerable<string> found, IEnumerable<string> wanted, string what)
    {
        foreach (string name in wanted.Except(found))
            Faults.Add($"{what}: {name} is missing");
        foreach (string name in found.Except(wanted))
            Faults.Add($"{what}: nobody asks for {name}");
    }
}
