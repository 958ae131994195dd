namespace TootleTown.Engine;

/// <summary>What the system says of its network. It knows only the first step of the way: a server can still be out of reach.</summary>
public enum Reach
{
    None,

    /// <summary>Through a mobile network, which may cost the player money.</summary>
    Mobile,

    /// <summary>Through a cable or a wireless network.</summary>
    Local,
}
