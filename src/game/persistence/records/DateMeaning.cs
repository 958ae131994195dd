namespace Tesmer.SavedGame;

/// <summary>What a date stands for: so much is left of it when a clock was wrong.</summary>
public enum DateMeaning
{
    /// <summary>
    /// From then on, or until then, something is closed. Nobody waits longer than was said; where only a wrong clock can have set it, what there was
    /// before counts.
    /// </summary>
    Wait,

    /// <summary>When something was done that comes again on another day. Like a time to wait, but it never lay ahead.</summary>
    Moment,

    /// <summary>The end of a good time that the player was given. When a clock was wrong, it lasts as long as was said all the same.</summary>
    GoodTime,

    /// <summary>The end of the player's turn at something. It lasts as a good time does, but another one doesn't add to it.</summary>
    Turn,

    /// <summary>A day of the calendar. It counts, whatever a clock says.</summary>
    Day,
}
