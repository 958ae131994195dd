namespace Tesmer;

/// <summary>Something that moves on a map, a line of "art/map/living.tsv"; "living.md" explains the table.</summary>
/// <param name="Place">The middle of the picture, in pixels from the upper left corner of the area's narrow view, downwards.</param>
/// <param name="Size">Of the picture, in pixels.</param>
internal sealed record LivingThing(int Index, string Area, string Picture, Vector2 Place, Vector2 Size, int Order, LifeMotion[] Motions)
{
    /// <summary>So much of a round each line is ahead of the one before, so that nothing moves in step.</summary>
    private const float Ahead = 0.37f;

    private static readonly Lazy<ILookup<string, LivingThing>> _all = new(static () =>
    {
        int index = 0;
        return Assets.Table("art/map/living.tsv", row => Read(row, index++)).ToLookup(static thing => thing.Area);
    });

    /// <summary>Whether it belongs to something that is drawn on the ground, as sails to their mill.</summary>
    public bool Stays => !Array.Exists(Motions, static motion => motion.Leaves);

    /// <summary>All that lives in an area.</summary>
    /// <param name="area">"meadow", "rush".</param>
    public static LivingThing[] In(string area) => [.. _all.Value[area]];

    /// <summary>How it stands at a moment; its way counts in pixels, downwards.</summary>
    public LifePose GetPose(float time)
    {
        var pose = new LifePose();
        foreach (LifeMotion motion in Motions)
            motion.Apply(time, Index * Ahead, ref pose);
        return pose;
    }

    /// <summary>Gives a picture the turn and the size of a pose.</summary>
    public static void Turn(Transform picture, in LifePose pose)
    {
        picture.LocalRotation = pose.Turn;
        picture.LocalScale = new Vector3(pose.HeadsLeft ? -pose.Size : pose.Size, pose.Size, 1);
    }

    private static LivingThing Read(TableRow row, int index) => new(
        index, row.GetText("area"), $"map/{row.GetText("picture")}", MapPlaces.Point(row),
        new Vector2(row.GetFloat("width"), row.GetFloat("height")), (int)row.GetFloat("order"), ReadMotions(row));

    /// <summary>Motions are parted by commas with a blank behind them; points hold commas without one.</summary>
    private static LifeMotion[] ReadMotions(TableRow row) =>
        row["motion"].Length == 0 ? [] : Array.ConvertAll(row["motion"].Split(", "), motion => LifeMotion.Read(motion) ?? throw row.Fault($"nothing moves like '{motion}'"));
}
