/*
 * Tests the curves and curve sets of one motion file against the distances, speeds and times that
 * level play counts on. Run compares the names first, because later steps look curves up by them,
 * then goes through the cars' drives, their speed at the edge, landing things, collected goals and
 * the snow bomb. The shape of a drive or a landing is judged by 401 even samples, the last being
 * the curve's end. Faults go into the caller's proof.
 */
using static TootleTown.Engine.MotionProperty;

namespace TootleTown.Workshop.Checks;

/// <summary>What level play relies on in its own curves and sets.</summary>
internal static class LevelCurveCheck
{
    /// <summary>The longest way on the board, in canvas units: seven cells.</summary>
    private const float LongestWay = 7 * 110;

    private static readonly string[] _drives =
        ["CarMoveBackCurve", "CarMoveCurve", "CarMoveOutCurve", "CarDeployMoveOutCurve", "PoliceCarDeployMoveCurve", "PoliceCarMoveCurve"];

    /// <summary>Where a car leaves the board it goes on with a fixed speed, in units a second.</summary>
    private static readonly (string Curve, float Speed)[] _exits =
        [("CarMoveOutCurve", 7.5f), ("CarDeployMoveOutCurve", 7.5f), ("PoliceCarDeployMoveCurve", 9), ("PoliceCarMoveCurve", 9)];

    public static void Run(MotionFile file, Proof proof)
    {
        string[] others = ["CollectTargetMoveCurve", "CollectTargetMoveTimeCurve", "BoardLayoutScaleXCurve", "BoardLayoutScaleYCurve"];
        proof.Same(file.Curves.Keys, _drives.Concat(others), "config: curves");
        proof.Same(file.Sets.Keys, ["AnimCollectTargetMove", "AnimCollectTargetEnd", "SnowBombDamaged"], "config: sets");
        // A missing name would make the lookups below throw, so any fault ends the check here,
        // even one that the proof held before the call.
        if (proof.Faults.Count > 0)
            return;

        // The first two of the others must run from 0 to 1 like the drives; the two layout curves
        // are scales with rules of their own below.
        foreach (string name in _drives.Concat(others[..2]))
            proof.Holds(CurveCheck.FromZeroToOne(file.Curves[name]), $"{name} does not run from 0 to 1 in the time from 0 to 1");
        foreach (string name in _drives)
            CheckDrive(name, file.Curves[name].Values(), proof);
        foreach ((string name, float speed) in _exits)
        {
            // A last key with an In of 0.7 gives 7.7 units a second. For an exit at 7.5 anything
            // from 6.75 to about 10.1 passes, so that no jump in speed shows at the edge.
            float end = file.Curves[name].Keys[^1].In * 1.1f / 0.1f;
            proof.Holds(end >= 0.9f * speed && end <= 1.35f * speed, $"{name} reaches the edge with {end:0.#} units a second, the exit goes on with {speed}");
        }

        (float[] widths, float[] heights) = (file.Curves["BoardLayoutScaleXCurve"].Values(), file.Curves["BoardLayoutScaleYCurve"].Values());
        proof.Holds(widths[^1] == 1 && heights[^1] == 1, "things on the board don't end at their own size");
        // Width times height must stay near 1 at each sample: 0.8 by 1.25 passes, 0.8 by 1.1 gives
        // 0.88 and fails.
        proof.Holds(widths.Zip(heights).All(size => size.First * size.Second is > 0.95f and < 1.07f), "a landing thing changes its volume");
        proof.Holds(widths.Min() > 0.7f && heights.Max() < 1.3f, "a landing thing leaves its cell");

        foreach (CurveSet set in file.Sets.Values)
            SetCheck.CheckOne(set, proof);
        proof.Holds(file.Sets["AnimCollectTargetEnd"].Length <= 0.2f, "AnimCollectTargetEnd is too long: goals land 0.2 s apart");
        proof.Holds(file.Sets["AnimCollectTargetMove"].Tracks.Of(LocalScaleX).All(curve => curve.LastValue < 1), "goals don't arrive small");
        CurveSet bomb = file.Sets["SnowBombDamaged"];
        proof.Holds(bomb.Length is > 0.2f and <= 0.7f, "the snow bomb must be there until its blast at 0.2 and gone before its object is, at 0.7");
        proof.Holds(bomb.Tracks.Of(LocalScaleX, LocalScaleY).All(curve => Motions.Near(curve.LastValue, 0)), "the snow bomb is not gone in the end");
        proof.Holds(bomb.Tracks.Of(LocalScaleX, LocalScaleY).All(curve => curve.FirstValue is >= 0.9f and <= 1), "the snow bomb does not begin within its idle pulse");
    }

    private static void CheckDrive(string name, float[] way, Proof proof)
    {
        // The longest way is 770 units, so a peak of 1.01 overshoots by 7.7 and passes, while 1.02
        // overshoots by 15.4 and fails.
        proof.Holds((way.Max() - 1) * LongestWay < 10, $"{name} drives {(way.Max() - 1) * LongestWay:0.#} units too far; the next thing is 10 away");
        proof.Holds(way.Min() * LongestWay > -12, $"{name} backs up {-way.Min() * LongestWay:0.#} units");
        // Falling is allowed only from a sample up to 0.03 or from 0.98 on, where a car may back
        // up or settle; 1e-6 forgives rounding. Sample 100 of 400 is told as 0.25.
        for (int i = 1; i < way.Length; i++)
            proof.Holds(way[i - 1] is <= 0.03f or >= 0.98f || way[i] >= way[i - 1] - 1e-6f, $"{name} turns round on the way, at {i / 400f}");
    }
}
