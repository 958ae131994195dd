using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Figures made of parts, and the poses in which they can be put together, as the art's tables tell.</summary>
public sealed class PuppetTable
{
    private readonly Dictionary<string, (Vector2 Pivot, string MovesWith)> _parts = [];
    private readonly Dictionary<(string Figure, string Pose), PuppetPose> _poses = [];
    private readonly string _folder;

    private PuppetTable(string folder)
    {
        _folder = folder;
        foreach (TableRow row in Assets.Table($"art/{folder}/catalogue.tsv"))
            if (row["file"].StartsWith("parts/"))
                _parts[row["file"]["parts/".Length..^".svg".Length]] = (new Vector2(row.GetFloat("pivot x"), row.GetFloat("pivot y")), row.GetText("moves with"));
        foreach (TableRow row in Assets.Table($"art/{folder}/poses.tsv"))
            _poses[(row.GetText("character"), row.GetText("emotion"))] = new PuppetPose(
                row.GetFloat("body turn"), row.GetFloat("body height"),
                row.GetFloat("head turn"), new Vector2(row.GetFloat("head x"), row.GetFloat("head y")),
                row.GetFloat("hat turn"), row.GetFloat("hat y"),
                Array.ConvertAll(row.GetText("parts from back to front").Split(' '), word => PuppetPart.Read(row, word)));
    }

    /// <summary>All figures in all their poses.</summary>
    public IReadOnlyCollection<(string Figure, string Pose)> Poses => _poses.Keys;

    /// <summary>Reads the tables of an art folder: "characters".</summary>
    public static PuppetTable Load(string folder) => new(folder);

    /// <summary>Puts a figure together on an object of a canvas, whose place is its waist.</summary>
    /// <remarks>
    /// Its joints: Body, in it Head, ArmLeft, ArmRight, Cloth and Kitten; in the arms HandLeft and HandRight; in Head Eyes,
    /// Brows, Mouth, Hair, Hat and, switched off, Blink, Open, MouthA and MouthO. A pose has those that it needs.
    /// </remarks>
    /// <exception cref="KeyNotFoundException">There is no such figure, pose or part.</exception>
    public Puppet Build(StageObject root, string figure, string pose) => new PuppetBuilder(this, figure, _poses[(figure, pose)], root).Build();

    /// <summary>The point of a part about which it turns, in the figure's picture, y down.</summary>
    internal Vector2 PivotOf(string part) => _parts[part].Pivot;

    /// <summary>"body" or "head".</summary>
    internal string CarrierOf(string part) => _parts[part].MovesWith;

    internal bool Has(string part) => _parts.ContainsKey(part);

    internal Sprite PictureOf(string part) => Stage.Pictures.Get($"{_folder}/parts/{part}");
}
