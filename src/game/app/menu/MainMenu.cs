namespace Tesmer;

/// <summary>What a level leaves for the main menu, and the way there.</summary>
public static class MainMenu
{
    public const int NoLevel = -1;

    private static readonly (UnlockFunctionType, GameFlags)[] _specialCars =
    [
        (UnlockFunctionType.Joker, GameFlags.JokerUnlocked),
        (UnlockFunctionType.Clown, GameFlags.ClownUnlocked),
        (UnlockFunctionType.PoliceCar, GameFlags.PoliceCarUnlocked),
    ];

    static MainMenu() => Stage.Closed += static () => (NextLevel, NewLevel, WinPoints) = (NoLevel, false, 0);

    /// <summary>The level that the player wants to go on with; <see cref="NoLevel"/> for none.</summary>
    public static int NextLevel { get; set; } = NoLevel;

    /// <summary>A level was won for the first time: the map shows how it opens the next one.</summary>
    public static bool NewLevel { get; set; }

    /// <summary>Season points that were won and not yet shown.</summary>
    public static int WinPoints { get; set; }

    /// <summary>
    /// Opens what a level can hold for who has come so far. The menu will announce it; as long as there is none, the player finds
    /// it in the next level, with the gift that comes with it.
    /// </summary>
    public static void OpenFeatures(int maxLevel)
    {
        if (Stage.Scenes.Knows(Scenes.MainMenu))
            return;
        LevelUnlockFunctionTableAsset levels = LevelUnlockFunctionTableAsset.Instance;
        if (maxLevel >= levels.UnlockLive && !GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.UnlockLive))
        {
            GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive);
            GamePrefs.AddFreeLives(GamePrefs.MaxLives);
        }
        GamePrefs.GarageUnlocked |= maxLevel >= levels.UnlockGarage;
        foreach ((UnlockFunctionType function, GameFlags flag) in _specialCars)
        {
            ItemType car = function.ToItemType();
            if (maxLevel < levels.GetLevelUnlockBooster(car.ToBoosterType()) || GamePrefs.IsBoosterUnlocked(car.ToBoosterType()))
                continue;
            GamePrefs.SetFunctionUnlocked(function);
            GamePrefs.SetFlagOn(flag, true);
            Rewards.ClaimReward(new ItemData(car, levels.GetUnlockFunctionData(function).NumerReward));
        }
    }

    /// <summary>Goes there. As long as there is no menu, that is on to the next level that isn't won yet.</summary>
    public static void Load()
    {
        if (Stage.Scenes.Knows(Scenes.MainMenu))
        {
            TransitionManager.LoadMainMenu();
            return;
        }
        int level = GamePrefs.MaxLevel;
        while (level > 1 && !LevelData.ExistsSaga(level))
            level--;
        GamePrefs.CurrentLevel = level;
        TransitionManager.LoadMainGame();
    }
}
