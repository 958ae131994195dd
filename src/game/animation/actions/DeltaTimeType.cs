namespace Tesmer.Actions;

/// <summary>Whose time an action runs on.</summary>
public enum DeltaTimeType
{
    /// <summary>The game's.</summary>
    Scaled = 0,

    /// <summary>Real time, even when the game's stands still.</summary>
    Unscaled = 1,

    /// <summary>Real time, but none while the game's stands still.</summary>
    UnscaledIfGreaterThanZero = 2,
}
