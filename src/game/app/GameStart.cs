using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>Begins the game: the player's record first, then the scenes.</summary>
public static class GameStart
{
    private const float TitleTime = 1.6f;

    /// <summary>Between two tables that are read ahead.</summary>
    private const float TablePause = 0.2f;

    /// <summary>Loads the player's record and makes the scenes known.</summary>
    public static void Load()
    {
        Stage.Input.MultiTouch = false;
        TimeHelper.Init();
        GameDataManager.Init();
        GameData record = GameDataManager.GameData!;
        LocalPrefs.Init(record);
        GamePrefs.Init(record);
        Manager.Instance.Init(GamePrefs.MaxLevel > 1);
        RemoteConfig.Init(_ => OnSettingsCame(), RemoteConfig.InitTimeout);
        TextManager.Init();
        SoundManager.Init();
        TimerCounter.Begin();
        Stage.Scenes.Register(Scenes.MainMenu, MainMenuScene.Build);
        Stage.Scenes.Register(Scenes.MainGame, LevelScene.Build);
        Stage.Scenes.Register(Scenes.Transition, TransitionScene.Build);
    }

    /// <summary>Shows the title for a moment, then the map, or as long as that is closed the next level.</summary>
    public static void Begin()
    {
        ReadAhead();
        Load();
        MainMenu.OpenFeatures(GamePrefs.MaxLevel, withCars: !MainMenu.AnnouncesFeatures);
        TitleScene.Build();
        Manager.Instance.DelayCall(TitleTime, MainMenu.Load);
    }

    /// <summary>
    /// Reads what levels and popups are built from while the title is shown: texts in the background, and one table in a frame.
    /// </summary>
    internal static void ReadAhead()
    {
        Sound.ReadAhead();
        MotionFile.ReadAhead("motion");
        Layout.ReadAhead();
        Callback[] tables =
        [
            static () => _ = MainGameConfig.Instance, static () => _ = AnimationConfig.Instance, static () => _ = EntityFactory.Instance,
            static () => _ = EffectFactory.Instance,
        ];
        for (int i = 0; i < tables.Length; i++)
            Manager.Instance.DelayCall((i + 1) * TablePause, tables[i]);
    }

    /// <summary>Begins what hangs on the live settings, whether they are new or those of the last time.</summary>
    private static void OnSettingsCame()
    {
        SpecialEventManager.Init();
        GamePrefs.InstallTime ??= TimeHelper.GlobalFirstOpenDateTime;
        if (GamePrefs.IndexPremiumReward < 0)
            GamePrefs.IndexPremiumReward = RemoteConfig.IndexPremiumReward;
    }
}
