namespace TootleTown.Workshop.Measures;

/// <summary>One measured value.</summary>
internal readonly record struct Figure(string Name, double Value, string Unit);
