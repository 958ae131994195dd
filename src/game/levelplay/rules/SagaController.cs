namespace Tesmer;

/// <summary>The levels of the map. Each costs a life, which a win gives back.</summary>
public sealed class SagaController : GameController
{
    private const int LevelsPerMap = Configs.AMOUNTLEVEL_PERMAP;
    private const int SwapColorLevel = 5;

    private bool _hasLesson;

    public override int Level => GamePrefs.CurrentLevel;

    public override int MaxSameColor => Level > 45 ? 3 : 2;

    public override int ColorRepeat => Level switch { < 16 => 1, < 151 => 2, _ => 3 };

    public override bool SwapColorEnabled => !_hasLesson && Level >= SwapColorLevel;

    private bool IsHighest => Level == GamePrefs.MaxLevel;

    public override LevelData? LoadLevelData()
    {
        LevelData? levelData = LevelData.LoadSaga(Level);
        _hasLesson = levelData is { Tutorial.Length: > 0 };
        return levelData;
    }

    public override int GetVariant(LevelData levelData)
    {
        if (!IsHighest)
            return 0;
        int loses = levelData.VariantLoseCount > 0 ? levelData.VariantLoseCount : MainGameConfig.Instance.VariantLoseCount;
        return Math.Min(GamePrefs.MaxLevelLoseCount2 / loses, levelData.VariantDatas.Count);
    }

    /// <summary>The first try of the hard level at the end of a zone.</summary>
    public override bool ForceSetGarageRainbowBus(LevelData levelData) =>
        levelData.HardLevel && GamePrefs.MaxLevelLoseCount == 0 && Level % LevelsPerMap == 0;

    public override void Init()
    {
        if (GamePrefs.LifeUnlocked && !GamePrefs.HasUnlimitedLives)
            GamePrefs.RemoveLife();
    }

    public override void OnWin(int stars, int scores)
    {
        int level = Level;
        GamePrefs.RefundLife();
        OnWinEnded(stars, scores);
        if (!IsHighest)
            return;
        (GamePrefs.MaxLevelLoseCount, GamePrefs.MaxLevelLoseCount2) = (0, 0);
        GamePrefs.MaxLevel = level + 1;
        OpenFeatures(level + 1);
        GamePrefs.NewZone = GamePrefs.ZoneReward = (level + 1) % LevelsPerMap == 1;
    }

    public override void OnWinEnded(int stars, int scores)
    {
        GamePrefs.UpdateStar(Level, stars);
        GamePrefs.UpdateScores(Level, scores);
    }

    /// <summary>Opens what a level can hold for who has come so far.</summary>
    public static void OpenFeatures(int maxLevel)
    {
        LevelUnlockFunctionTableAsset levels = LevelUnlockFunctionTableAsset.Instance;
        GamePrefs.GarageUnlocked |= maxLevel >= levels.UnlockGarage;
        GamePrefs.JokerUnlocked |= maxLevel >= levels.UnlockJoker;
        GamePrefs.ClownUnlocked |= maxLevel >= levels.UnlockClown;
        GamePrefs.PoliceCarUnlocked |= maxLevel >= levels.UnlockPoliceCar;
    }

    public override void OnLose()
    {
        if (!IsHighest)
            return;
        GamePrefs.MaxLevelLoseCount++;
        GamePrefs.MaxLevelLoseCount2++;
    }

    public override void GoOn()
    {
        GamePrefs.CurrentLevel = Math.Min(Level + 1, GamePrefs.MaxLevel);
        base.GoOn();
    }
}
