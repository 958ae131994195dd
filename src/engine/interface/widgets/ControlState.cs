namespace TootleTown.Engine;

/// <summary>What a player sees a control doing.</summary>
public enum ControlState
{
    Normal,

    /// <summary>The mouse is over it.</summary>
    Hovered,

    Pressed,

    /// <summary>It can't be used now.</summary>
    Disabled,
}
