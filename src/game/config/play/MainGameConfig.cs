/*
 * Gives a running level its times, speeds, scores and curves, each with a start value set in the
 * code. OnLoad replaces the hint rows with those of a table and then hands this object to the
 * curve file, so values should be read after loading and not copied before. GetCarDeployTime and
 * GetCollectTargetTime turn a length into seconds with the speeds held here, and GetHintConfig
 * picks one of the hint rows by the player's level. Constants and properties without a setter take
 * nothing from a file.
 */
namespace Tesmer;

/// <summary>How a level moves and counts. Times are in seconds, lengths in units of the world.</summary>
public sealed class MainGameConfig : SingletonTableAsset<MainGameConfig>
{
    /// <summary>
    /// A constant, so unlike the properties below it can be changed only in code. At 10 units a
    /// second a car covers 5 units in half a second.
    /// </summary>
    public const float CarSpeed = 10;
    public const float PoliceCarSpeed = 12;
    public const float TrainSpeed = 4;
    public const float TramSpeed = 5;

    /// <summary>
    /// A single key, shared as the start value of both layout scale curves, so that the board keeps
    /// its size as long as no file gives other curves.
    /// </summary>
    private static readonly Curve _still = new(new CurveKey(0, 1));

    // The garage

    public Vector2 GarageSpawnControlOffset { get; private set; } = new(0, 1);
    public float GarageSpawnDuration { get; private set; } = 0.2f;
    public EaseType GarageSpawnEaseType { get; private set; } = EaseType.SineOut;
    public float CollectManaDuration { get; private set; } = 0.5f;
    public EaseType CollectManaEaseType { get; private set; } = EaseType.CubeInOut;

    // New cars and the board

    public float CarSpawnDelayTime { get; private set; } = 0.1f;
    public Vector2 CarDeployControlOffset { get; private set; } = new(2, 0.3f);
    public SpeedData CarDeploySpeed { get; private set; } = new(30, 0.15f, 0.25f);
    public EaseType CarDeployEaseType { get; private set; } = EaseType.SineIn;
    public float BoardHorizontalPadding { get; private set; } = 0.2f;
    public Curve BoardLayoutScaleXCurve { get; private set; } = _still;
    public Curve BoardLayoutScaleYCurve { get; private set; } = _still;

    // Help for beginners

    public int CheckWrongActionMaxLevel { get; private set; } = 3;
    public StartStep ShowTutorialForTouchCell { get; private set; } = new(2, 1);
    public StartStep ShowTutorialForDeployFreeCar { get; private set; } = new(2, 1);
    public StartStep ShowTutorialForWrongMatching { get; private set; } = new(1, 1);
    /// <summary>
    /// Comes in 0.25, stays 0.5 and goes in 0.25 seconds: one second in all.
    /// </summary>
    public EnterPlayExitTime ComboTextTime { get; private set; } = new(0.25f, 0.5f, 0.25f);

    // Driving. The times are for one cell.

    public Curve CarMoveBackCurve { get; private set; } = Curve.Identity;
    /// <summary>
    /// With Identity the progress equals the time, so a car drives at an even pace until the file
    /// gives another curve.
    /// </summary>
    public Curve CarMoveCurve { get; private set; } = Curve.Identity;
    /// <summary>
    /// Four cells at this value take 4 x 0.15 = 0.6 seconds.
    /// </summary>
    public float CarMoveTime { get; private set; } = 0.15f;
    public Curve CarMoveOutCurve { get; private set; } = Curve.Identity;
    public float CarMoveOutTime { get; private set; } = 0.1f;
    public Curve CarDeployMoveOutCurve { get; private set; } = Curve.Identity;
    public float CarDeployMoveOutTime { get; private set; } = 0.1f;
    public float NextCarMoveDelayTime { get; private set; } = 0.01f;
    public float CarStopMoveDelayTime { get; private set; } = 0.1f;
    public float CarExitTime { get; private set; } = 0.35f;
    public int NextCarExtraScore { get; private set; } = 5;
    public float NextCarScoreMinTime { get; private set; } = 0.25f;
    public float SpecialCarDeployTime { get; private set; } = 0.1f;
    public Curve PoliceCarDeployMoveCurve { get; private set; } = Curve.Identity;
    public Curve PoliceCarMoveCurve { get; private set; } = Curve.Identity;
    /// <summary>
    /// Shorter than CarMoveTime: ten cells take 1 second here and 1.5 seconds there.
    /// </summary>
    public float PoliceCarMoveTime { get; private set; } = 0.1f;

    // Matches

    public float MatchingEffectDelayTime { get; private set; } = 0.2f;
    public float MatchingScoreDelayTime { get; private set; } = 0.1f;
    public float MatchingSpawnManaDelayTime { get; private set; } = 0.5f;
    public float MatchingCollectManaDelayTime { get; private set; } = 0.5f;
    public float MergingSpawnManaDelayTime { get; private set; } = 0.5f;
    public float MatchingDuration { get; private set; } = 0.9f;

    // Hints and lessons

    /// <summary>Up to this level a hint shows a hand.</summary>
    public int HintShowHandMaxLevel { get; private set; } = 4;

    /// <summary>Who waits how long for a hint: the first row that fits counts.</summary>
    public IReadOnlyList<HintConfig> HintConfigs { get; internal set; } = [];

    public float InfoBackgroundAlpha { get; private set; } = 0.75f;
    public float TutorialOverlayExtra { get; private set; } = 1;
    public float TutorialOverlayStartAlpha { get; private set; } = 0.25f;
    public float TutorialOverlayEndAlpha { get; private set; } = 0.75f;
    public float TutorialOverlayShowDuration { get; private set; } = 0.3f;
    public float TutorialOverlayHideDuration { get; private set; } = 0.2f;
    public float TutorialPopupShowDelayTime { get; private set; } = 0.2f;

    /// <summary>In letters a second.</summary>
    public SpeedData TutorialPopupWriteTextSpeed { get; private set; } = new(50, 0.5f, 2);

    public float TutorialPopupShowDoneDelayTime { get; private set; } = 0.2f;
    public float TutorialHintTouchReleaseDelayTime { get; private set; } = 0.5f;

    // Goals on their way to the counter

    public Curve CollectTargetMoveCurve { get; private set; } = Curve.Identity;
    public Curve CollectTargetMoveTimeCurve { get; private set; } = Curve.Identity;
    /// <summary>
    /// GetCollectTargetTime divides by this, so it must stay above 0. A negative speed would give
    /// each flight the shortest time, however long the way.
    /// </summary>
    public float CollectTargetMoveSpeed { get; private set; } = 20;
    /// <summary>
    /// The bounds for GetCollectTargetTime. At a speed of 20, a way of 12 units takes 12 / 20 = 0.6
    /// seconds; below 10 units it is held at 0.5 and above 14 units at 0.7. Changing the speed
    /// moves these two distances as well.
    /// </summary>
    public MinMaxFloat CollectTargetTime { get; private set; } = new(0.5f, 0.7f);
    public IReadOnlyList<PropertyCurve> AnimCollectTargetMove { get; private set; } = [];
    public IReadOnlyList<PropertyCurve> AnimCollectTargetEnd { get; private set; } = [];

    // Things on the board

    public int VehicleScore { get; private set; } = 100;
    public float HelipadClearDelayTime { get; private set; } = 0.5f;
    public float HelicopterLandingTime { get; private set; } = 1;
    public float SnowClearDelayTime { get; private set; } = 0.63f;
    public float GrassPlantDelayTime { get; private set; } = 0.63f;
    public DoubleColor GrassScoreColor { get; private set; } = new(Color.Parse("#94d425"), Color.Parse("#3e7d00"));
    public int SmogScore { get; private set; } = 150;
    public DoubleColor SmogScoreColor { get; private set; } = new(Color.Parse("#805eff"), Color.Parse("#322080"));
    public float ConstructionAnimLength { get; private set; } = 0.2f;
    public float SpaceshipPadClearDelayTime { get; private set; } = 0.5f;
    public float SpaceshipScreenOffsetX { get; private set; } = 3;
    public float SpaceshipMoveOffsetY { get; private set; } = 5.5f;
    public float SpaceshipLandingOffsetY { get; private set; } = 4;
    public Vector2 SpaceshipControlOffset { get; private set; } = new(4, 1);
    public float SpaceshipMoveDuration { get; private set; } = 1;
    public EaseType SpaceshipMoveEaseType { get; private set; } = EaseType.SineOut;
    public float ConveyorMoveDuration { get; private set; } = 0.5f;
    public TimeMaxDuration FoldingBarrierReducingTime { get; private set; } = new(0.2f, 1);
    public int FoldingBarrierScore { get; private set; } = 300;
    public float VirusAppearDuration { get; private set; } = 0.3f;
    public float VirusDisappearDuration { get; private set; } = 0.3f;
    public int VirusScore { get; private set; } = 100;
    /// <summary>
    /// A match on or beside the bomb shows after 0.5 seconds, a tow truck or police car after 0.1.
    /// For other kinds of damage GetDelayTime gives 0, so it shows at once.
    /// </summary>
    public DamagedDelayTime SnowBombDamagedDelayTime { get; private set; } = new(0.5f, 0.1f);
    /// <summary>
    /// ColorBombDamaged returns this very list, so new curves here change how both kinds of bomb
    /// burst.
    /// </summary>
    public IReadOnlyList<PropertyCurve> SnowBombDamaged { get; private set; } = [];
    public float SnowBombEffectDelayTime { get; private set; } = 0.2f;
    public float SnowBombSpawnDelayTime { get; private set; } = 0.5f;
    public float SnowBombSpreadFrameDuration { get; private set; } = 0.1f;
    public int SnowBombScore { get; private set; } = 100;
    public RunwayParams RunwayParams { get; private set; } = new();
    public SpeedData RaceCarSpeed { get; private set; } = new(10, 0.2f, 1);
    public EaseType RaceCarMoveEaseType { get; private set; } = EaseType.SineInOut;
    public float RaceCarMoveDelayTime { get; private set; } = 0.2f;
    /// <summary>
    /// Starts with the same seconds as the snow bomb but is a value of its own: only the curves are
    /// shared, and the delays can be set apart.
    /// </summary>
    public DamagedDelayTime ColorBombDamagedDelayTime { get; private set; } = new(0.5f, 0.1f);
    public float ColorBombEffectDelayTime { get; private set; } = 0.2f;
    public float ColorBombSpawnDelayTime { get; private set; } = 0.5f;
    public float ColorBombSpreadFrameDuration { get; private set; } = 0.1f;
    public int ColorBombScore { get; private set; } = 100;
    /// <summary>
    /// Separate from RunwayParams, so setting one leaves the other as it was.
    /// </summary>
    public RunwayParams Runway2Params { get; private set; } = new();

    /// <summary>Colour bombs burst as snow bombs do.</summary>
    public IReadOnlyList<PropertyCurve> ColorBombDamaged => SnowBombDamaged;

    // Beginning and end of a level

    public EnterPlayExitTime StartLevelPopupTime { get; private set; } = new(0.4f, 0.5f, 0.3f);
    public float ShowHideUIDuration { get; private set; } = 0.2f;
    public float WinHideUIDuration { get; private set; } = 0.5f;
    public float WinDelayTime { get; private set; } = 0.2f;
    public int ScorePerMove { get; private set; } = 250;
    /// <summary>
    /// Each pause is 0.9 times the one before: 0.3, 0.27, 0.243 and so on. The eleventh is still
    /// about 0.105; from the twelfth on the product would fall below 0.1 and the lower bound holds.
    /// </summary>
    public DelayLoopData BonusScoreSpawnDelayTime { get; private set; } = new(0.3f, 0.9f, 0.1f);
    /// <summary>
    /// Begins longer than the spawn pauses, with 0.5, 0.45 and 0.405, and so reaches its lower
    /// bound of 0.1 later, at the seventeenth pause.
    /// </summary>
    public DelayLoopData BonusScoreMoveDelayTime { get; private set; } = new(0.5f, 0.9f, 0.1f);
    public SpeedData BonusScoreMoveSpeed { get; private set; } = new(15, 0.1f, 1);

    /// <summary>After so many losses a level shows its next, kinder board, unless the level says otherwise.</summary>
    public int VariantLoseCount { get; private set; } = 5;

    /// <summary>Whether we are told of the first moves of every level.</summary>
    public bool TrackMoves { get; private set; }

    // Nothing waits for so long, and no file can change it.

    public float MatchingManaDelayTime => 0.5f;
    public float TransitionToMainGameDuration => 1;

    /// <summary>
    /// The length is in units of the world and the answer in seconds. The reckoning lies with
    /// CarDeploySpeed, so a speed given by the file counts here too.
    /// </summary>
    public float GetCarDeployTime(float length) => CarDeploySpeed.GetTime(length);

    /// <summary>How long a goal flies to its counter.</summary>
    public float GetCollectTargetTime(float distance) => CollectTargetTime.Clamp(distance / CollectTargetMoveSpeed);

    /// <summary>The hints for a player whose highest level this is; none when no row is for them.</summary>
    public HintConfig? GetHintConfig(int level)
    {
        // Order matters, as the first fit wins: rows must go from low to high levels, with a
        // negative one last, since it fits everybody and hides what follows. With rows for 5, 20
        // and -1, level 5 gets the first, level 6 the second and level 21 the third.
        foreach (HintConfig hint in HintConfigs)
            if (hint.MaxLevel < 0 || hint.MaxLevel >= level)
                return hint;
        // Reached when the table is empty or when the level is above each row's bound and no row
        // is negative. Callers have to expect null.
        return null;
    }

    /// <summary>
    /// Runs on an object whose start values are already set, so what the table and the file don't
    /// give keeps the value written above.
    /// </summary>
    protected override void OnLoad()
    {
        // Replaces the whole list and keeps the rows as the table has them, without sorting,
        // because GetHintConfig relies on their order. Columns are found by name, so their order
        // in the table is free.
        HintConfigs = CSVReader.Read(
            "tables/hints", static row => new HintConfig(row.GetInt("maxLevel"), row.GetFloat("arrowDelayTime"), row.GetFloat("hintDelayTime")));
        AssetText.Take(this, "motion/config.curves");
    }
}
