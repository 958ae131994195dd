namespace TootleTown.Workshop.Journeys;

/// <summary>How a part of a journey ended. The numbers are exit codes.</summary>
internal enum Outcome
{
    /// <summary>All lines were played.</summary>
    Ended = 0,

    /// <summary>The player could press nothing any more.</summary>
    Stuck = 1,

    /// <summary>A line is wrong.</summary>
    Wrong = 2,

    /// <summary>The game starts once more, in a process of its own.</summary>
    GoesOn = 3,
}
