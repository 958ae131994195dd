namespace Tesmer;

/// <summary>What a level leaves for the main menu, and the way there.</summary>
public static class MainMenu
{
    static MainMenu() => Stage.Closed += () => (NextLevel, NewLevel, WinPoints) = (NoLevel, false, 0);

    public const int NoLevel = -1;

    /// <summary>The level that the player wants to go on with; <see cref="NoLevel"/> for none.</summary>
    public static int NextLevel { get; set; } = NoLevel;

    /// <summary>A level was won for the first time: the map shows how it opens the next one.</summary>
    public static bool NewLevel { get; set; }

    /// <summary>Season points that were won and not yet shown.</summary>
    public static int WinPoints { get; set; }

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
