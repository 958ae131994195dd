namespace TootleTown.Engine;

/// <summary>A key that went down, or a text that was typed: what a field takes in the order in which it came.</summary>
/// <param name="Shift">Shift was held with the key.</param>
/// <param name="Command">Control, or the command key where that is usual, was held with the key.</param>
/// <param name="Repeats">The key was down already: it is held, and goes on.</param>
/// <param name="Composed">What an input method was still making of earlier keys when this one came; it has had the key before anybody else.</param>
internal readonly record struct Stroke(Key Key, string Text, bool Shift, bool Command, bool Repeats, string Composed);
