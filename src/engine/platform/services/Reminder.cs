namespace TootleTown.Engine;

/// <summary>A message that calls on the player while the game is not running.</summary>
/// <param name="Number">A later one with the same number takes its place.</param>
public sealed record Reminder(int Number, DateTime When, string Title, string Text);
