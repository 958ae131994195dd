namespace TootleTown.Engine.Synthesis;

/// <summary>How loud sounds of one importance are, in LUFS, and how many seconds they may last.</summary>
internal sealed record LoudnessClass(string Name, double Loudness, double Longest);
