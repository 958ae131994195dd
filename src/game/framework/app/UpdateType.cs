namespace Tesmer;

/// <summary>The phases of a frame in which something can be called.</summary>
public enum UpdateType
{
    /// <summary>Once a frame.</summary>
    Tick = 0,

    /// <summary>Once in every fixed step.</summary>
    FixedTick = 1,

    /// <summary>Once only, after the first fixed step that follows the start.</summary>
    LateFixedTick = 2,

    /// <summary>Once a frame, after everybody's <see cref="Tick"/>.</summary>
    LateTick = 3,
}
