namespace TootleTown.Engine;

/// <summary>A message that calls on the player while the game is not running. Services that don't know how it is to look pass over that.</summary>
/// <param name="Number">A later one with the same number takes its place.</param>
public sealed record Reminder(int Number, DateTime When, string Title, string Text)
{
    /// <summary>The id of its <see cref="ReminderChannel"/>.</summary>
    public string Channel { get; init; } = "";

    public string SmallIcon { get; init; } = "";

    public string LargeIcon { get; init; } = "";

    public string Color { get; init; } = "";
}
