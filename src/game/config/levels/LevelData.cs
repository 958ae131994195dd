namespace Tesmer;

/// <summary>
/// A level as it is played. Level files hold it as one bracketed record without line breaks: "[a:3,b:5,c:20,...]". Each property
/// says its key; a missing key leaves the value that a new record has.
/// </summary>
public sealed partial class LevelData
{
    /// <summary>a: what the player has to do.</summary>
    public TargetType TargetType { get; set; } = TargetType.None;

    /// <summary>b: how often.</summary>
    public int TargetCount { get; set; }

    /// <summary>c</summary>
    public int MoveCount { get; set; }

    /// <summary>o: what fills the garage; 0 or less for a level without one.</summary>
    public int GarageMana { get; set; } = Configs.GarageMana;

    /// <summary>d: the scores for one, two and three stars.</summary>
    public int Score1 { get; set; }

    /// <inheritdoc cref="Score1"/>
    public int Score2 { get; set; }

    /// <inheritdoc cref="Score1"/>
    public int Score3 { get; set; }

    /// <summary>k</summary>
    public bool HardLevel { get; set; }

    /// <summary>e: how often cars of each <see cref="EntityColor"/> come, against each other.</summary>
    public int[] CarRates { get; set => field = Fit(value, Enums.EntityColorCount); } = new int[Enums.EntityColorCount];

    /// <summary>f: how often each <see cref="SpecialCarType"/> comes out of the garage, against each other.</summary>
    public int[] SpecialCarRates { get; set => field = Fit(value, Enums.SpecialCarTypes.Length); } = new int[Enums.SpecialCarTypes.Length];

    /// <summary>g rows, h columns and i: what stands in each cell.</summary>
    public string[,] Cells { get; set; } = new string[0, 0];

    /// <summary>j: the rail of the train, where the goal is to help it.</summary>
    public Path? TrainPath { get; set; }

    /// <summary>l: the rails of the trams, where the goal is to help them.</summary>
    public List<Path> TramPaths { get; set; } = [];

    /// <summary>m: the tracks of the race cars, where the goal is to help them.</summary>
    public List<Path> RaceCarPaths { get; set; } = [];

    /// <summary>p: kinder boards, each kinder than the one before.</summary>
    public List<VariantData> VariantDatas { get; set; } = [];

    /// <summary>p2: losses until the next kinder board; 0 for the usual number.</summary>
    public int VariantLoseCount { get; set; }

    /// <summary>r: the script of its lesson; empty for none.</summary>
    public string Tutorial { get; set; } = "";

    /// <summary>s: what the player meets here for the first time.</summary>
    public EntityType NewEntityType { get; set; } = EntityType.None;

    /// <summary>v: is reported with the result, so that we can compare.</summary>
    public int Version { get; set; }

    // Numbers of the tools that make levels. The game only hands them on.

    /// <summary>q</summary>
    public int RequiredMinLevel { get; set; }

    /// <summary>q2</summary>
    public int RequiredMaxLevel { get; set; }

    /// <summary>ci</summary>
    public int IntValue { get; set; }

    // Where it was loaded from

    public LevelType LevelType { get; set; } = LevelType.Saga;

    public int Level { get; set; } = 1;

    /// <summary>Which of several levels for the same place.</summary>
    public int Sublevel { get; set; }

    /// <summary>What has no number never comes.</summary>
    private static int[] Fit(int[] rates, int count)
    {
        Array.Resize(ref rates, count);
        return rates;
    }
}
