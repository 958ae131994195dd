namespace TootleTown.Engine.Synthesis;

/// <summary>Layers that sound together under one name.</summary>
/// <param name="Level">Decibels that make it as loud as the other instruments.</param>
internal sealed record Instrument(double Level, List<Layer> Parts);
