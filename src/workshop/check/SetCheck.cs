/*
 * Tests curve sets against the names, durations and resting values that the game counts on, and
 * puts what breaks a rule into the caller's Proof. Run compares the names first and goes on only
 * while that proof is free of faults, since the later steps look sets up by name. It then hands
 * each set to CheckOne, which measures its tracks against their neutral values, and ends with
 * rules for single sets: longest durations, closed loops, late starts and the container.
 */
using static TootleTown.Engine.MotionProperty;

namespace TootleTown.Workshop.Checks;

/// <summary>What the game relies on in the sets that it plays by name on one object.</summary>
internal static class SetCheck
{
    /// <summary>
    /// Run compares this list both ways: a set without an entry here is a fault, and so is an entry
    /// without its set.
    /// </summary>
    private static readonly string[] _names =
    [
        "SelectCardCurves", "ResetCardCurves", "RotationZ1Curves", "RotationZ2Curves", "CardIdleCurves",
        "VehicleIdle", "VehicleDamaged", "CarStuck", "CarStop", "RootCarStop", "CarMatching", "CarHint", "TrainIdle", "TrafficConeDamaged",
        "LockerDamaged", "ContainerDamaged", "BarrierDamaged", "FireTruckRepair", "FountainDamaged", "BatteryCarIcon",
    ];

    private static readonly (string Set, float Seconds, string Reason)[] _longest =
    [
        ("VehicleDamaged", 0.66f, "the board waits so long for a helped vehicle"),
        ("TrafficConeDamaged", 0.4f, "the board waits so long for a hit cone"),
        ("LockerDamaged", 0.5f, "the board waits so long for a hit lock"),
        ("FountainDamaged", 0.5f, "the board waits so long for a hit fountain"),
        ("ContainerDamaged", 0.5f, "the board waits so long for an opened container"),
        ("BarrierDamaged", 0.7f, "a folded barrier takes at least this long anyway"),
        ("RotationZ1Curves", 0.3f, "the first half of the turn"),
        ("RotationZ2Curves", 0.2f, "the second half of the turn"),
    ];

    /// <summary>Their object is gone afterwards.</summary>
    private static readonly string[] _leaving = ["CarMatching", "ContainerDamaged", "SnowBombDamaged", "AnimCollectTargetMove"];

    /// <summary>
    /// The proof should come in empty: faults that the caller has already put there end the run
    /// after the names, just as a wrong name does.
    /// </summary>
    public static void Run(CurveSet[] sets, Proof proof)
    {
        proof.Same(sets.Select(set => set.Name), _names, "sets");
        // Get below throws when a name is not there, so nothing after this may run with a set
        // missing.
        if (proof.Faults.Count > 0)
            return;
        foreach (CurveSet set in sets)
            CheckOne(set, proof);

        CurveSet Get(string name) => sets.First(set => set.Name == name);
        // The tiny allowance takes up float rounding: a barrier of 0.7 s passes, one of 0.71 s
        // does not.
        foreach ((string name, float seconds, string reason) in _longest)
            proof.Holds(Get(name).Length <= seconds + 1e-5f, $"{name} lasts {Get(name).Length}, at most {seconds}: {reason}");
        foreach (string name in (string[])["RotationZ1Curves", "RotationZ2Curves", "CardIdleCurves"])
            proof.Holds(!Get(name).Tracks.Of(LocalScaleX).Any(), $"{name}: the game drives the width of a turning card");
        // At 1.33 s each track may have strayed only about 0.02 from its first value, or the icon
        // would appear in the middle of a movement.
        foreach (string name in (string[])["FireTruckRepair", "BatteryCarIcon"])
            proof.Holds(
                Get(name).Length > 1.5f && Get(name).Tracks.All(track => Motions.Near(track.Curve.Evaluate(1.33f), track.Curve.FirstValue, 0.02f)),
                $"{name} starts 1.33 s in: it must rest until then, and be longer");
        foreach (string name in (string[])["FireTruckRepair", "BatteryCarIcon", "CardIdleCurves"])
            proof.Holds(Get(name).Tracks.All(track => Motions.Near(track.Curve.FirstValue, track.Curve.LastValue)), $"{name}: the loop does not close");
        CheckContainer(Get("ContainerDamaged"), proof);
        // CheckOne lets CarMatching end away from rest because its object goes away, so the turn
        // back to 0 is asked for here. Without a track for that angle the rule holds by itself.
        proof.Holds(Get("CarMatching").Tracks.Of(EulerAnglesRawZ).All(curve => Motions.Near(curve.LastValue, 0)),
            "CarMatching: matched cars of a lesson don't end straight");
    }

    public static void CheckOne(CurveSet set, Proof proof)
    {
        string name = set.Name;
        // The longest of the scale, position and opacity curves; rotation is left out. If these
        // end at 0.5 and the set's Length is 0.7, the set is faulted below. DefaultIfEmpty makes
        // it 0 for a set with none of them, where Max would throw.
        float told = set.Tracks.Of(LocalScaleX, LocalScaleY, LocalPositionX, LocalPositionY, Alpha).Select(curve => curve.Length).DefaultIfEmpty().Max();
        proof.Holds(set.Tracks.All(track => track.Path == "."), $"{name}: sets play on the object that they are given");
        proof.Holds(name == "RootCarStop" || Motions.Near(told, set.Length), $"{name} says that it lasts {told}, but lasts {set.Length}");
        proof.Holds(name == "ContainerDamaged" || !set.Tracks.Of(LocalPositionX, LocalPositionY).Any(), $"{name} would tear its object out of its place");
        proof.Holds(!set.Tracks.Of(Alpha).Any(), $"{name} would overwrite the opacity of every picture below");
        foreach (MotionTrack track in set.Tracks)
        {
            (float first, float last, float rest) = (track.Curve.FirstValue, track.Curve.LastValue, track.Property.Neutral());
            // A set whose object stays must leave it at its neutral value, as nothing here would
            // put it back. RotationZ1Curves may end elsewhere, being the first half of a turn;
            // RotationZ2Curves is excused from the matching rule for the start.
            if (!_leaving.Contains(name) && name != "RotationZ1Curves")
                proof.Holds(Motions.Near(last, rest), $"{name}: {track.Property} ends at {last}, not at rest");
            if (name is not ("RotationZ2Curves" or "SnowBombDamaged"))
                proof.Holds(Motions.Near(first, rest), $"{name}: {track.Property} begins with a jump to {first}");
        }
    }

    /// <summary>The car under a container is woken at 0.375, still covered.</summary>
    private static void CheckContainer(CurveSet set, Proof proof)
    {
        const float Woken = 0.375f;
        // The length is tested first, so a set of 0.3 s fails at once. Together with the limit of
        // 0.5 s in the list above, the container has to last more than 0.375 s and at most 0.5 s.
        proof.Holds(
            set.Length > Woken
            && set.Tracks.Of(LocalScaleX, LocalScaleY).All(curve => curve.Values(0, Woken).Min() > 0.85f)
            && set.Tracks.Of(LocalPositionY).All(curve => curve.Values(0, Woken).Max() < 0.02f),
            $"ContainerDamaged does not cover the car until {Woken}");
        proof.Holds(set.Tracks.Of(EulerAnglesRawZ).All(curve => Motions.Near(curve.LastValue, 0)), "ContainerDamaged: the container of a lesson stays crooked");
    }
}
