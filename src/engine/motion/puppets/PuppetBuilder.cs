using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Puts one figure together: its joints, and on them its parts.</summary>
internal sealed class PuppetBuilder(PuppetTable table, string figure, PuppetPose pose, StageObject root)
{
    /// <summary>Where the waist is in the picture on which all parts were drawn: the origin of a figure.</summary>
    private static readonly Vector2 _waist = new(350, 900);

    /// <summary>The joints by name, each with its place in that picture.</summary>
    private readonly Dictionary<string, (StageObject Object, Vector2 Pivot)> _joints = [];

    public Puppet Build()
    {
        _joints["root"] = (root, _waist);
        StageObject body = AddJoint("Body", "root", _waist, pose.BodyTurn);
        // It keeps its volume when it sinks.
        body.Transform.LocalScale = new Vector3(2 - pose.BodyHeight, pose.BodyHeight, 1);
        AddJoint("Head", "Body", table.PivotOf($"{figure}-head"), pose.HeadTurn, pose.HeadMove);
        var puppet = root.Add<Puppet>();
        foreach (PuppetPart part in pose.Parts)
            AddPart(puppet, part);
        return puppet;
    }

    private void AddPart(Puppet puppet, PuppetPart placed)
    {
        string part = $"{figure}-{placed.Name}";
        Vector2 pivot = table.PivotOf(part);
        (StageObject joint, Vector2 origin) = _joints[JointOf(placed.Name, part, pivot)];
        puppet.Add(table.PictureOf(part), joint, Up(pivot - origin + placed.Move), -placed.Turn);

        if (joint.Name == "Eyes")
        {
            AddAsleep(puppet, "Blink", "eyes-blink");
            AddAsleep(puppet, "Open", "eyes-open");
        }
        if (joint.Name == "Mouth")
        {
            AddAsleep(puppet, "MouthA", "mouth-talk-a");
            AddAsleep(puppet, "MouthO", "mouth-talk-o");
        }
    }

    /// <summary>Adds another look of eyes or mouth, for as long as somebody wakes its joint.</summary>
    private void AddAsleep(Puppet puppet, string joint, string kind)
    {
        string part = $"{figure}-{kind}";
        if (!table.Has(part))
            return;
        StageObject sleeper = AddJoint(joint, "Head", table.PivotOf(part));
        sleeper.SetActive(false);
        puppet.Add(table.PictureOf(part), sleeper, Vector2.Zero);
    }

    /// <summary>The name of the joint that a part moves with. Those but body and head are made with their first part.</summary>
    private string JointOf(string kind, string part, Vector2 pivot)
    {
        (string joint, string above) = kind.Split('-') switch
        {
            ["arm", "left", ..] => ("ArmLeft", "Body"),
            ["arm", "right", ..] => ("ArmRight", "Body"),
            ["hand", "left", ..] => ("HandLeft", "ArmLeft"),
            ["hand", "right", ..] => ("HandRight", "ArmRight"),
            ["cape" or "scarf", ..] => ("Cloth", "Body"),
            ["kitten", ..] => ("Kitten", "Body"),
            ["eyes", ..] => ("Eyes", "Head"),
            ["brows", ..] => ("Brows", "Head"),
            ["mouth", ..] => ("Mouth", "Head"),
            ["hair", ..] => ("Hair", "Head"),
            ["hat", ..] => ("Hat", "Head"),
            _ => (table.CarrierOf(part) == "head" ? "Head" : "Body", ""),
        };
        if (!_joints.ContainsKey(joint))
            AddJoint(joint, above, pivot, joint == "Hat" ? pose.HatTurn : 0, joint == "Hat" ? new Vector2(0, pose.HatDrop) : Vector2.Zero);
        return joint;
    }

    private StageObject AddJoint(string name, string above, Vector2 pivot, float turn = 0, Vector2 move = default)
    {
        (StageObject carrier, Vector2 origin) = _joints[above];
        var joint = new StageObject(name, carrier.Transform);
        joint.Transform.LocalPosition = new Vector3(Up(pivot - origin + move), 0);
        joint.Transform.LocalRotation = -turn;
        _joints[name] = (joint, pivot);
        return joint;
    }

    private static Vector2 Up(Vector2 down) => down with { Y = -down.Y };
}
