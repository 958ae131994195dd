namespace TootleTown.Engine.Synthesis;

/// <summary>A written note of a score. Times are in beats, the accent in decibels; drums have no pitch.</summary>
internal sealed record Tone(string Part, double Beat, int? Pitch, double Accent)
{
    public double Beats { get; set; }
}
