using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>Begins the game: the player's record first, then the scenes.</summary>
public static class GameStart
{
    private const float TitleTime = 1.6f;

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
        Stage.Scenes.Register(Scenes.MainGame, LevelScene.Build);
        Stage.Scenes.Register(Scenes.Transition, TransitionScene.Build);
    }

    /// <summary>Shows the title for a moment, then the next level that isn't won yet.</summary>
    public static void Begin()
    {
        Load();
        MainMenu.OpenFeatures(GamePrefs.MaxLevel);
        GamePrefs.CurrentLevel = GamePrefs.MaxLevel;
        TitleScene.Build();
        Manager.Instance.DelayCall(TitleTime, TransitionManager.LoadMainGame);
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
