namespace Tesmer;

/// <summary>What a present or chest does. Clips have these names.</summary>
public enum AnimationState
{
    Non = 0,

    /// <summary>Falls from above, and waits then.</summary>
    drop = 1,

    /// <summary>Something inside wants out.</summary>
    wait = 2,

    /// <summary>Opens.</summary>
    touch = 3,

    idle = 4,
    unlock = 5,

    /// <summary>Takes something in.</summary>
    earning = 6,
}
