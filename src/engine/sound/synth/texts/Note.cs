namespace TootleTown.Engine.Synthesis;

/// <summary>One stroke of a layer: when, how high, how long held, how loud.</summary>
/// <param name="Level">Decibels on top of the layer's own level.</param>
/// <param name="Seed">Tells apart sounds that are made of chance.</param>
internal sealed record Note(Layer Layer, Glide Pitch, double Time, double? Held, double Level, int Seed);
