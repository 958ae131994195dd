namespace Tesmer;

/// <summary>Who is asked first when the player taps: the highest.</summary>
public enum TapPriority
{
    Train,
    Board,
    MainGame,
    Popup,
}
