using System.Globalization;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Figures made of parts, and the poses in which they can be put together. The art's tables tell both.</summary>
public sealed class PuppetTable
{
    /// <summary>Where the waist is in the picture on which all parts were drawn: the origin of a figure.</summary>
    private static readonly Vector2 Waist = new(350, 900);

    private readonly string _folder;
    private readonly Dictionary<string, Vector2> _pivots = [];
    private readonly Dictionary<string, string> _carriers = [];
    private readonly Dictionary<(string Figure, string Pose), (float[] Numbers, string[] Parts)> _poses = [];

    private PuppetTable(string folder)
    {
        _folder = folder;
        foreach (Func<string, string> cell in Rows($"art/{folder}/catalogue.tsv"))
        {
            if (!cell("file").StartsWith("parts/"))
                continue;
            string name = cell("file")["parts/".Length..^".svg".Length];
            _pivots[name] = new Vector2(Number(cell("pivot x")), Number(cell("pivot y")));
            _carriers[name] = cell("moves with");
        }
        foreach (Func<string, string> cell in Rows($"art/{folder}/poses.tsv"))
        {
            string[] numbers = ["body turn", "body height", "head turn", "head x", "head y", "hat turn", "hat y"];
            _poses[(cell("character"), cell("emotion"))] =
                ([.. numbers.Select(column => Number(cell(column)))], cell("parts from back to front").Split(' '));
        }
    }

    public IEnumerable<(string Figure, string Pose)> Poses => _poses.Keys;

    /// <summary>Reads the tables of an art folder, "characters".</summary>
    public static PuppetTable Load(string folder) => new(folder);

    /// <summary>Puts a figure together on an object of a canvas, whose place is its waist.</summary>
    /// <remarks>Its joints: Body, in it ArmLeft, ArmRight and Head; in Head Eyes, Blink (switched off) and Hat.</remarks>
    public Puppet Build(StageObject root, string figure, string pose)
    {
        (float[] numbers, string[] parts) = _poses[(figure, pose)];
        StageObject body = Joint("Body", root, Waist, Waist, numbers[0]);
        body.Transform.LocalScale = new Vector3(2 - numbers[1], numbers[1], 1);
        Vector2 neck = _pivots[$"{figure}-head"];
        StageObject head = Joint("Head", body, neck, Waist, numbers[2], new Vector2(numbers[3], numbers[4]));
        Dictionary<string, (StageObject Joint, Vector2 Pivot)> joints = new() { ["body"] = (body, Waist), ["head"] = (head, neck) };

        var puppet = root.Add<Puppet>();
        foreach (string word in parts)
        {
            string[] words = word.Split(':', '=', ',');
            string part = $"{figure}-{words[0]}";
            Vector2 pivot = _pivots[part];
            (string name, StageObject carrier, Vector2 origin, Vector2 move, float turn) = words[0].Split('-') switch
            {
                ["arm", var side, ..] => (side == "left" ? "ArmLeft" : "ArmRight", body, Waist, Vector2.Zero, 0),
                ["eyes", ..] => ("Eyes", head, neck, Vector2.Zero, 0),
                ["hat", ..] => ("Hat", head, neck, new Vector2(0, numbers[6]), numbers[5]),
                _ => (_carriers[part], body, Waist, Vector2.Zero, 0f),
            };
            if (!joints.TryGetValue(name, out var joint))
                joints[name] = joint = (Joint(name, carrier, pivot, origin, turn, move), pivot);

            Vector2 place = Up(pivot - joint.Pivot);
            if (words is [_, "move", var x, var y])
                place += Up(new Vector2(Number(x), Number(y)));
            puppet.Add(Sprite(part), joint.Joint, place, words is [_, "turn", var own] ? -Number(own) : 0);
            if (name == "Eyes" && _pivots.ContainsKey($"{figure}-eyes-blink"))
            {
                StageObject blink = Joint("Blink", head, pivot, neck, 0);
                blink.SetActive(false);
                puppet.Add(Sprite($"{figure}-eyes-blink"), blink, Vector2.Zero);
            }
        }
        return puppet;
    }

    /// <summary>An object that parts move with.</summary>
    /// <param name="pivot">Its place in the picture, y down.</param>
    /// <param name="origin">The place of the object above it.</param>
    /// <param name="turn">Degrees with the clock.</param>
    /// <param name="move">How far the pose moves it, y down.</param>
    private static StageObject Joint(string name, StageObject above, Vector2 pivot, Vector2 origin, float turn, Vector2 move = default)
    {
        var joint = new StageObject(name, above.Transform);
        joint.Transform.LocalPosition = new Vector3(Up(pivot - origin + move), 0);
        joint.Transform.LocalRotation = -turn;
        return joint;
    }

    private static Vector2 Up(Vector2 down) => down with { Y = -down.Y };

    private Sprite Sprite(string part) => Stage.Pictures.Get($"{_folder}/parts/{part}");

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static IEnumerable<Func<string, string>> Rows(string file)
    {
        string[] lines = Assets.Text(file).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        string[] columns = lines[0].Split('\t');
        foreach (string line in lines.Skip(1))
        {
            string[] cells = line.Split('\t');
            yield return column => cells[Array.IndexOf(columns, column)];
        }
    }
}
