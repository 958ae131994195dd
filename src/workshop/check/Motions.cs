namespace TootleTown.Workshop.Checks;

/// <summary>Short questions to curves, for the checks.</summary>
internal static class Motions
{
    public static bool Near(float a, float b, float tolerance = 1e-5f) => MathF.Abs(a - b) <= tolerance;

    /// <summary>The curve's values in even steps.</summary>
    public static float[] Values(this Curve curve, float start, float end)
    {
        var values = new float[401];
        for (int i = 0; i < values.Length; i++)
            values[i] = curve.Evaluate(start + (end - start) * i / (values.Length - 1));
        return values;
    }

    public static float[] Values(this Curve curve) => curve.Values(0, curve.Length);

    public static IEnumerable<Curve> Of(this IEnumerable<MotionTrack> tracks, params MotionProperty[] properties) =>
        tracks.Where(track => properties.Contains(track.Property)).Select(track => track.Curve);

    /// <summary>The curve of one object's property; a still one at its rest when there is none.</summary>
    public static Curve At(this IEnumerable<MotionTrack> tracks, string path, MotionProperty property) =>
        tracks.FirstOrDefault(track => track.Path == path && track.Property == property)?.Curve ?? new Curve(new CurveKey(0, property.Neutral()));
}
