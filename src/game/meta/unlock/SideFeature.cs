using Brenvik;

namespace Tesmer;

/// <summary>A feature with an icon beside the map: what it opens, and when it is offered.</summary>
/// <param name="Name">Of the icon's element.</param>
/// <param name="Function">What has to be unlocked first; <see cref="UnlockFunctionType.Non"/> for nothing.</param>
/// <param name="Popup">What a click opens; none for a scene. As long as there is no such popup, there is no icon.</param>
/// <param name="Picture">The name of its picture.</param>
public sealed record SideFeature(string Name, UnlockFunctionType Function, Type? Popup, string Picture)
{
    public bool IsOnTheRight { get; init; }

    /// <summary>Whether there is something to open.</summary>
    public bool Exists => Popup == null || PoolFactory.Types.Contains(Popup);

    /// <summary>Whether the player can have it now. It is asked whenever a popup has gone.</summary>
    public Func<bool> IsOffered { get; init; } = static () => true;

    /// <summary>Another picture than the usual one.</summary>
    public Func<Sprite?>? Changing { get; init; }

    /// <summary>When it ends: the icon counts down, and is asked anew then. None for no end.</summary>
    public Func<DateTime?> EndTime { get; init; } = static () => null;

    /// <summary>The clock by which it ends. Seasons go by the server's, like <see cref="SpecialEventManager"/>.</summary>
    public Func<DateTime> Clock { get; init; } = static () => TimeHelper.CurrentDateTime;

    /// <summary>What the end of that time brings with it.</summary>
    public Callback? OnEnd { get; init; }

    /// <summary>What is counted in place of a time: so many of so many. None for nothing.</summary>
    public Func<(int Number, int Goal)?> Count { get; init; } = static () => null;

    /// <summary>The word that calls the player; blank for none.</summary>
    public Func<TextID> Badge { get; init; } = static () => TextID.Blank_Text;

    /// <summary>The step of a lesson that points at the icon.</summary>
    public TutorialStepID Lesson { get; init; } = TutorialStepID.Non;

    /// <summary>Whether there is something to do now: its icon moves, or stands grey. Without it an icon moves when it calls.</summary>
    public Func<bool>? IsReady { get; init; }

    /// <summary>When it moves, it beats in a glow: what it calls to is too good to be missed.</summary>
    public bool Pulses { get; init; }

    /// <summary>What a click does.</summary>
    public required Callback Open { get; init; }

    /// <summary>What follows when the icon has come to its place for the first time. It calls back when it is over.</summary>
    public Action<Callback>? OnArrived { get; init; }
}
