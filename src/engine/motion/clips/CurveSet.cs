namespace TootleTown.Engine;

/// <summary>A movement of one object: curves that write its properties side by side.</summary>
public sealed record CurveSet(string Name, IReadOnlyList<MotionTrack> Tracks)
{
    /// <summary>The time of the last key.</summary>
    public float Length { get; } = Tracks.Count == 0 ? 0 : Tracks.Max(track => track.Curve.Length);

    /// <summary>Gives an object the values of a moment, as they are.</summary>
    public void Write(StageObject subject, float time)
    {
        foreach (MotionTrack track in Tracks)
            track.Property.Write(subject, track.Curve.Evaluate(time));
    }
}
