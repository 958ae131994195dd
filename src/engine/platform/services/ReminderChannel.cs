namespace TootleTown.Engine;

/// <summary>A kind of reminders, as the system lists it for players who want only some of them.</summary>
public sealed record ReminderChannel(string Id, string Name, string Description)
{
    /// <summary>Whether the program's icon shows that there is one.</summary>
    public bool HasBadge { get; init; } = true;

    public bool Vibrates { get; init; } = true;

    public bool HasLights { get; init; }

    /// <summary>Whether it comes up over other programs, without any haste.</summary>
    public bool PopsUp { get; init; } = true;

    /// <summary>Whether it can be read on a locked screen.</summary>
    public bool IsPublic { get; init; } = true;
}
