namespace Tesmer;

/// <summary>Ends of levels in messages.</summary>
public enum EndTypeProto
{
    Win = 0,
    Lose = 1,
    Restart = 2,
    Quit = 3,
}
