namespace Tesmer;

/// <summary>A designed movement of one property.</summary>
/// <param name="Path">Where the designer saw it; it plays on whatever object it is given.</param>
/// <param name="Curve">The values, in the curve's own seconds.</param>
/// <param name="Offset">Added to each value, or multiplied with it for sizes; 0 for none.</param>
public sealed record PropertyCurve(string Path, PropertyType PropertyType, Curve Curve, float Offset = 0)
{
    /// <summary>The curves of a set among the motion files.</summary>
    public static List<PropertyCurve> CreateList(CurveSet set) =>
        [.. set.Tracks.Select(track => new PropertyCurve(track.Path, Enum.Parse<PropertyType>(track.Property.ToString()), track.Curve))];
}
