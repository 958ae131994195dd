namespace TootleTown.Engine;

/// <summary>Something that a clip reports at a moment.</summary>
public readonly record struct ClipEvent(float Time, string Name);
