namespace Tesmer;

/// <summary>Where a level belongs.</summary>
/// <remarks>
/// Another kind takes its rules, a class in "levelplay/rules/" that <see cref="LevelScene"/> makes; what its levels cost and have, in
/// "ExtensionMethods.Levels.cs"; their files, which "LevelData.Loading.cs" finds; and a way there, as "meta/unlock/SideFeatures.cs" has some.
/// </remarks>
public enum LevelType
{
    None = -1,

    /// <summary>The long road through the town.</summary>
    Saga = 0,

    /// <summary>The rally: levels in a row against the clock.</summary>
    Rush = 1,

    /// <summary>The adventure, which costs tickets.</summary>
    Adventure = 2,

    /// <summary>The riddles.</summary>
    BrainOut = 3,

    LaneDefense = 4,
}
