namespace TootleTown.Engine;

/// <summary>A movement of several objects, played by an <see cref="Animator"/>. It bends the pose in which they were built.</summary>
public sealed record Clip(string Name, IReadOnlyList<MotionTrack> Tracks, IReadOnlyList<ClipEvent> Events)
{
    /// <summary>Begins again at its end.</summary>
    public bool Loop { get; init; }

    /// <summary>Leaves as it is what it does not mention, instead of taking it back to its rest.</summary>
    public bool Keep { get; init; }

    /// <summary>For how many seconds the pose runs from where it was into the clip.</summary>
    public float Blend { get; init; }

    /// <summary>The clip that follows, or none.</summary>
    public string? Then { get; init; }

    /// <summary>The time of the last key or event.</summary>
    public float Length { get; } = Math.Max(
        Tracks.Select(track => track.Curve.Length).DefaultIfEmpty().Max(),
        Events.Select(told => told.Time).DefaultIfEmpty().Max());
}
