namespace Tesmer;

/// <summary>How far a level has come.</summary>
public enum LevelState
{
    Playing,
    Won,
    Lost,
}
