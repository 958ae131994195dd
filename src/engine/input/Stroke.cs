namespace TootleTown.Engine;

/// <summary>A key that went down, or a text that was typed: what a field takes in the order in which it came.</summary>
/// <param name="Shift">Shift was held with the key.</param>
/// <param name="Command">Control, or the command key where that is usual, was held with the key.</param>
internal readonly record struct Stroke(Key Key, string Text, bool Shift, bool Command);
