namespace TootleTown.Engine;

/// <summary>One property of one object over time.</summary>
/// <param name="Path">Names of children parted by slashes; "." is the object itself.</param>
public sealed record MotionTrack(string Path, MotionProperty Property, Curve Curve);
