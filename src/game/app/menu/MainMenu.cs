namespace Tesmer;

/// <summary>
/// The main menu: what a level leaves for it, the way there, and what happens when it opens (MainMenu.Entry.cs).
/// </summary>
public sealed partial class MainMenu : SceneBehaviour<MainMenu>
{
    public const int NoLevel = -1;

    private static readonly (UnlockFunctionType, GameFlags)[] _specialCars =
    [
        (UnlockFunctionType.Joker, GameFlags.JokerUnlocked),
        (UnlockFunctionType.Clown, GameFlags.ClownUnlocked),
        (UnlockFunctionType.PoliceCar, GameFlags.PoliceCarUnlocked),
    ];

    static MainMenu() => Stage.Closed += Forget;

    /// <summary>The level that the player wants to go on with; <see cref="NoLevel"/> for none.</summary>
    public static int NextLevel { get; set; } = NoLevel;

    /// <summary>Whether the player knows the map.</summary>
    private static bool IsOpen => Stage.Scenes.Knows(Scenes.MainMenu) && GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSaga;

    /// <summary>A level was won for the first time: the map shows how it opens the next one.</summary>
    public static bool NewLevel { get; set; }

    /// <summary>A riddle of the ladder was won, and the player wants to go on.</summary>
    public static bool NewBrainOutLevel { get; set; }

    /// <summary>A level of a challenge was won, and the player wants to go on.</summary>
    public static bool ChallengeNewLevel { get; set; }

    /// <summary>Whole days for which the player was away. The gift for them is given once.</summary>
    public static int WelcomeBackDays { get; set; } = -1;

    /// <summary>Season points that were won and not yet shown.</summary>
    public static int WinPoints { get; set; }

    /// <summary>Whether the map has been shown since the menu opened.</summary>
    public static bool ShowSaga { get; set; }

    /// <summary>Opens what a level can hold for who has come so far, without a word: for tools and tests, in which nobody came through the menu.</summary>
    /// <param name="withCars">Also the special cars, with the gift that comes with them.</param>
    public static void OpenFeatures(int maxLevel, bool withCars = true)
    {
        LevelUnlockFunctionTableAsset levels = LevelUnlockFunctionTableAsset.Instance;
        if (maxLevel >= levels.UnlockLive && !GamePrefs.IsFunctionUnlocked2(UnlockFunctionType.UnlockLive))
        {
            GamePrefs.SetFunctionUnlocked(UnlockFunctionType.UnlockLive);
            GamePrefs.AddFreeLives(Math.Max(GamePrefs.LivesToFull, 0));
        }
        GamePrefs.GarageUnlocked |= maxLevel >= levels.UnlockGarage;
        if (!withCars)
            return;
        foreach ((UnlockFunctionType function, GameFlags flag) in _specialCars)
        {
            ItemType car = function.ToItemType();
            if (maxLevel < levels.GetLevelUnlockBooster(car.ToBoosterType()) || GamePrefs.IsBoosterUnlocked(car.ToBoosterType()))
                continue;
            GamePrefs.SetFunctionUnlocked(function);
            GamePrefs.SetFlagOn(flag, true);
            PanelReward.ClaimReward(new ItemData(car, levels.GetUnlockFunctionData(function).NumerReward));
        }
    }

    /// <summary>Lets its pictures be read while something else is still shown.</summary>
    public static void Preload()
    {
        if (IsOpen)
            Stage.Pictures.PreloadForLater(MainMenuScene.Preload);
    }

    /// <summary>Goes there. As long as the player doesn't know the map, that is on to the next level that isn't won yet.</summary>
    public static void Load()
    {
        if (IsOpen)
        {
            TransitionManager.LoadMainMenu();
            return;
        }
        int level = GamePrefs.MaxLevel;
        while (level > 1 && LevelData.LoadSaga(level) == null)
            level--;
        // Who doesn't know the map has nothing else to play.
        if (LevelData.LoadSaga(level) == null)
            Stage.Need(static () => throw new FormatException("the first level is missing or broken"));
        GamePrefs.CurrentLevel = level;
        TransitionManager.LoadMainGame();
    }

    private static void Forget()
    {
        NextLevel = NoLevel;
        NewLevel = false;
        NewBrainOutLevel = false;
        ChallengeNewLevel = false;
        WinPoints = 0;
        WelcomeBackDays = -1;
        ShowSaga = false;
        HasSupperOffer = false;
        _isFirstStart = true;
        (CountShowOffer, ShowOfferViaButton) = (0, false);
    }
}
