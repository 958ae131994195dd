using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Reads every motion file and proves what the game relies on: lengths, ends and limits.</summary>
internal static class CurveCheck
{
    /// <summary>No toy grows so much: a point stands in the wrong place.</summary>
    private const float Largest = 3;

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        Dictionary<string, MotionFile> files = [];
        foreach (string name in Assets.Files("motion", "*.curves"))
            proof.Try(() => files[name["motion/".Length..^".curves".Length]] = MotionFile.Load(name));
        proof.Faults.AddRange(Assets.Files("motion/sets").Except(AnimationConfig.Files).Select(file => $"{file}: nothing plays it until AnimationConfig names it"));
        if (proof.Faults.Count > 0)
            return proof.Faults;

        foreach ((string name, MotionFile file) in files)
            In("motion", proof, shapes =>
            {
                foreach ((string curve, Curve value) in file.Curves)
                    CheckShape(value, $"{name}: {curve}", shapes);
                foreach (MotionTrack track in file.Sets.Values.SelectMany(set => set.Tracks).Concat(file.Clips.All.SelectMany(clip => clip.Tracks)))
                {
                    CheckShape(track.Curve, $"{name}: {track.Path} {track.Property}", shapes);
                    shapes.Holds(track.Property is not (MotionProperty.LocalScaleX or MotionProperty.LocalScaleY) || track.Curve.Values().Max() < Largest,
                        $"{name}: {track.Path} {track.Property} grows to more than {Largest} times its size");
                }
            });
        In("motion/sets", proof, sets => SetCheck.Run([.. files.Where(file => file.Key.StartsWith("sets/")).SelectMany(file => file.Value.Sets.Values)], sets));
        In("motion/config.curves", proof, level => LevelCurveCheck.Run(MotionFile.Load("motion/config.curves"), level));
        In("motion/wheel.curves", proof, wheel =>
        {
            foreach ((string name, Curve spin) in MotionFile.Load("motion/wheel.curves").Curves)
                wheel.Holds(FromZeroToOne(spin) && spin.Values().Max() < 1.0015f, $"{name} does not end on its face, or leaves it again");
        });
        In("motion/clips", proof, clips =>
            ClipCheck.Run(files.Where(file => file.Key.StartsWith("clips/")).ToDictionary(file => file.Key["clips/".Length..], file => file.Value.Clips), clips));
        return proof.Faults;
    }

    /// <summary>Does a piece of the check, and names the file and the line of what it finds.</summary>
    /// <param name="place">A file; or a folder, where each fault begins with the name of its file, or with that of a set that stands in one of them.</param>
    private static void In(string place, Proof proof, Action<Proof> check)
    {
        var own = new Proof();
        own.Try(() => check(own));
        foreach (string fault in own.Faults)
        {
            string[] parts = fault.Split(": ", 2);
            string file = $"{place}/{parts[0]}.curves";
            proof.Faults.Add(
                fault.StartsWith("motion/") ? fault
                : Assets.Exists(file) ? $"{PlaceOf(file, parts[1])}: {parts[1]}"
                : $"{PlaceOf(place, fault, [.. Assets.Files(place)])}: {fault}");
        }
    }

    /// <summary>The line of the first curve, set or clip that a fault speaks of: their names begin with a capital.</summary>
    private static string PlaceOf(string place, string fault, params string[] files) => fault.Split(' ', ':', ',')
        .Where(static word => word != "" && char.IsAsciiLetterUpper(word[0]))
        .Select(word => Reading.PlaceOf(place, word, files))
        .FirstOrDefault(found => found != place, place);

    public static bool FromZeroToOne(Curve curve) => (curve.FirstValue, curve.LastValue, curve.Length) == (0, 1, 1);

    /// <summary>Toys are springy: nothing moves linearly, and nothing swings far past its keys.</summary>
    private static void CheckShape(Curve curve, string where, Proof proof)
    {
        float whole = 0;
        foreach (CurveKey key in curve.Keys)
            whole = MathF.Max(whole, MathF.Abs(key.Value - curve.FirstValue));
        for (int i = 1; i < curve.Keys.Length; i++)
        {
            (CurveKey a, CurveKey b) = (curve.Keys[i - 1], curve.Keys[i]);
            if (a.Hold)
                continue;
            float line = (b.Value - a.Value) / (b.Time - a.Time);
            float tolerance = MathF.Abs(line) * 0.02f;
            proof.Holds(a.Value == b.Value || !Motions.Near(a.Out, line, tolerance) || !Motions.Near(b.In, line, tolerance), $"{where} is linear from {a.Time}");
            float[] values = curve.Values(a.Time, b.Time);
            float beyond = MathF.Max(values.Max() - MathF.Max(a.Value, b.Value), MathF.Min(a.Value, b.Value) - values.Min());
            proof.Holds(beyond <= 0.07f * whole + 1e-5f, $"{where} swings {beyond:0.###} past its keys after {a.Time}");
        }
    }
}
