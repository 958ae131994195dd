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

    public void Same(IEnumerable<string> found, IEnumerable<string> wanted, string what)
    {
        foreach (string name in wanted.Except(found))
            Faults.Add($"{what}: {name} is missing");
        foreach (string name in found.Except(wanted))
            Faults.Add($"{what}: nobody asks for {name}");
    }
}
