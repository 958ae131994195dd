namespace Tesmer;

/// <summary>The rules of a mode: what differs between levels of the map and of the events. These hold where a mode has no others.</summary>
public class GameController
{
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
}
