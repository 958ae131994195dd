namespace TootleTown.Workshop.Months;

/// <summary>How somebody plays: a row for each kind of people.</summary>
internal sealed record Habits(string Name)
{
    public static readonly Habits[] All =
    [
        new("eager") { Visits = 2, Levels = 7, MostForMoves = 19, PlaysChallenges = true },
        new("careful") { Levels = 4 },
        new("forgetful") { Levels = 4, MostForMoves = 9, Skips = 0.4f, TakesGifts = 0.5f, LeavesLevels = 0.15f },
        new("spendthrift") { Levels = 6, MostForMoves = int.MaxValue, Gambles = true, BuysPacks = true },
        new("weekly") { Levels = 12, MostForMoves = 9, DaysBetween = 7 },
    ];

    public int DaysBetween { get; init; } = 1;

    /// <summary>How often a day on which they would play goes by without.</summary>
    public float Skips { get; init; }

    /// <summary>How often they start the game on a day.</summary>
    public int Visits { get; init; } = 1;

    /// <summary>Levels that they begin in a visit, won or lost.</summary>
    public int Levels { get; init; }

    /// <summary>How often they take a gift that waits.</summary>
    public float TakesGifts { get; init; } = 1;

    /// <summary>How often they close the window in the middle of a level.</summary>
    public float LeavesLevels { get; init; }

    /// <summary>Coins that more moves may cost when a level is almost won.</summary>
    public int MostForMoves { get; init; }

    /// <summary>Whether coins go to the wheel and the cards as long as there are any.</summary>
    public bool Gambles { get; init; }

    /// <summary>Whether they buy what their purse of play money pays for.</summary>
    public bool BuysPacks { get; init; }

    public bool PlaysChallenges { get; init; }
}
