namespace Tesmer;

/// <summary>The rules of a mode: what differs between levels of the map and of the events. These hold where a mode has no others.</summary>
public class GameController
{
    public virtual int Level => 0;

    /// <summary>Moves the board out of the middle of its room.</summary>
    public virtual Vector2 BoardOffset => Vector2.Zero;

    /// <summary>The longest row of one colour among the cars to come.</summary>
    public virtual int MaxSameColor => 3;

    /// <summary>How often the bag of cars to come holds each colour.</summary>
    public virtual int ColorRepeat => 3;

    /// <summary>Whether a level shows other colours each time.</summary>
    public virtual bool SwapColorEnabled => true;

    /// <summary>Whether colours that have left the board come no more.</summary>
    public virtual bool RemoveColorEnabled => true;

    /// <summary>Whether a player may begin the level anew.</summary>
    public virtual bool RestartEnabled => true;

    /// <summary>Whether a player may leave the level: only when there is somewhere to go.</summary>
    public virtual bool QuitEnabled => Stage.Scenes.Knows(Scenes.MainMenu);

    /// <summary>The level to play; none when it is missing or damaged.</summary>
    public virtual LevelData? LoadLevelData() => null;

    /// <summary>Which of the level's kinder boards is played; 0 for none.</summary>
    public virtual int GetVariant(LevelData levelData) => 0;

    /// <summary>Whether the garage opens with a rainbow bus, whatever its rates say.</summary>
    public virtual bool ForceSetGarageRainbowBus(LevelData levelData) => false;

    /// <summary>The level stands and begins: takes what it costs.</summary>
    public virtual void Init() { }

    /// <summary>The goal is reached. What was won is stored here, before anybody celebrates.</summary>
    /// <param name="stars">With the points for the moves that are left.</param>
    /// <param name="scores">The same.</param>
    public virtual void OnWin(int stars, int scores) { }

    /// <summary>The moves that were left are paid for: it can only have become more.</summary>
    public virtual void OnWinEnded(int stars, int scores) { }

    public virtual void OnLose() { }

    /// <summary>Where the player goes after a level that was won.</summary>
    public virtual void GoOn() => TransitionManager.LoadMainGame();
}
