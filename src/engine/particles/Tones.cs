namespace TootleTown.Engine;

/// <summary>The colour of a particle and, if that changes over its life, the last one: as the table writes them.</summary>
internal readonly record struct Tones(string From, string? To);
