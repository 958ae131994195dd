namespace Tesmer;

/// <summary>
/// Words that pass before the player's eyes and leave no trace. Whoever plays without a screen hears them here; everything else
/// can be seen from the stage, the popups and the player's record.
/// </summary>
public static class Journal
{
    static Journal() => Stage.Closed += static () => Written = null;

    /// <summary>A line: "notice TEXT" or "say NAME: TEXT".</summary>
    public static event Action<string>? Written;

    /// <summary>A notice floats by.</summary>
    public static void Notice(string text) => Written?.Invoke($"notice {text}");

    /// <summary>Somebody says a line of a dialogue or of a lesson.</summary>
    public static void Say(string name, string text) => Written?.Invoke($"say {name}: {text}");
}
