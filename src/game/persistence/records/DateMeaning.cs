namespace Tesmer.SavedGame;

/// <summary>What a date stands for, and so how it goes with a clock that somebody sets.</summary>
public enum DateMeaning
{
    /// <summary>From then on, or until then, something is closed. It may come earlier than was said, but never later.</summary>
    Wait,

    /// <summary>The end of a good time that the player was given, or whatever else must be where it was when the clock is right again.</summary>
    GoodTime,

    /// <summary>A day of the calendar. It counts, whatever a clock says.</summary>
    Day,
}
