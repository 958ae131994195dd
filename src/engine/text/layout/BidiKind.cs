namespace TootleTown.Engine;

/// <summary>What a letter does to the reading direction around it.</summary>
internal enum BidiKind : byte
{
    /// <summary>Runs to the right.</summary>
    Right,

    /// <summary>Runs to the left.</summary>
    Left,

    /// <summary>A digit: runs to the right among letters that run to the left.</summary>
    Digit,

    /// <summary>Plus and minus: belong to a number when they stand inside it.</summary>
    Sign,

    /// <summary>Percent and currency: belong to the number they touch.</summary>
    Unit,

    /// <summary>Points, commas, colons, slashes: belong to a number when one stands inside it.</summary>
    Separator,

    /// <summary>Sits on the letter before it.</summary>
    Mark,

    /// <summary>Goes with its surroundings.</summary>
    Neutral,
}
