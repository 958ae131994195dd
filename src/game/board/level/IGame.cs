using Tesmer.Actions;

namespace Tesmer;

/// <summary>What a board and all that stands on it ask of the game for which they stand there: a level, or the demonstration of an element.</summary>
public interface IGame
{
    /// <summary>How boards are made for it.</summary>
    GameController GameController { get; }

    /// <summary>The room that its panels leave for the board, in the world.</summary>
    float BoardBottom { get; }

    /// <inheritdoc cref="BoardBottom"/>
    float BoardTop { get; }

    /// <summary>Where the next car waits for the player.</summary>
    Vector3 CarPosition { get; }

    EffectHelper Effects { get; }

    /// <summary>The sparks of matched cars; none without a garage for them.</summary>
    ManaController? Mana => null;

    /// <summary>Whether the turn under way cost a move.</summary>
    bool DeployedFromMoves => true;

    /// <summary>Calls back by the game's time; at once without a delay.</summary>
    DelayCallController? DelayCall(float delay, Callback? callback, int repeat = 1);

    /// <summary>Plays an action that belongs to no single thing.</summary>
    ActionBehaviour PlayAction(ActionX action);

    /// <summary>Counts points and shows them where they were earned.</summary>
    /// <param name="isSmall">For single things. Groups of cars, and what special cars take, get larger ones that rise higher.</param>
    /// <param name="lift">How many others they have to lie over.</param>
    void AddScore(int score, Vector3 position, DoubleColor colors, bool isSmall = true, int lift = 0);

    /// <summary>The same for a group of cars that leave.</summary>
    void AddMatchingScore(int count, Vector3 position, EntityColor color);

    /// <summary>How long it takes until something that the player has collected is gone.</summary>
    float GetCollectTime(StageObject subject);

    /// <summary>What is seen of that.</summary>
    ActionX CreateCollect(StageObject subject, float time);

    /// <summary>The colour of a car to come; on a board without colours that of the car in hand, or the one that was there last.</summary>
    EntityColor GetRandomColor();

    /// <summary>A special car that a group left behind has arrived in the player's hand.</summary>
    void OnSpecialCarMerged(SpecialCarType specialCarType);

    /// <summary>The player presses a cell. Answers whether the game follows that finger.</summary>
    bool OnCellPressed(int row, int column) => false;

    bool OnCellMoved(int row, int column) => false;

    void OnCellReleased(int row, int column) { }

    /// <summary>Lets something hear taps that hurry it.</summary>
    void AddTapListener(ITapListener listener, TapPriority priority) { }

    void RemoveTapListener(ITapListener listener) { }
}
