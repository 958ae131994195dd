namespace Tesmer;

/// <summary>How the player has answered a popup.</summary>
public enum ButtonType
{
    Ok = 0,
    Yes = 1,
    No = 2,
    Play = 3,
    Buy = 4,
    Watch = 5,
    Retry = 6,
    Next = 7,
    Quit = 8,
    /// <summary>Not at all: it was closed.</summary>
    Close = 9,
}
