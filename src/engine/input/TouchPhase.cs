namespace TootleTown.Engine;

/// <summary>What a finger did in this frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>Taken away by the system: the window lost the focus, or a call came in.</summary>
    Cancelled,
}
