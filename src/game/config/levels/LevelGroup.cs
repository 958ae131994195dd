namespace Tesmer;

/// <summary>The editions of the game, each with levels of its own.</summary>
public enum LevelGroup
{
    Classic = 0,
    Simulation = 1,
}
