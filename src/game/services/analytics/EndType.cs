namespace Tesmer;

/// <summary>How a level ended.</summary>
public enum EndType
{
    Win = 0,
    Lose = 1,
    Restart = 2,
    Quit = 3,
}
