using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>Begins the game: the player's record first, then the scenes. What comes in between is the way of <see cref="Loading"/>.</summary>
public static class GameStart
{
    /// <summary>Names a folder for saved games in the player's own settings.</summary>
    internal const string CloudFolderKey = "cloud_folder";

    /// <summary>Shows the first picture. Nothing is asked of anybody before.</summary>
    public static void Begin()
    {
        Sound.ReadAhead();
        LoadRecord();
        FindCloud();
        StandIn();
        Stage.Scenes.Begin(LocalPrefs.PassedLevel1 ? Scenes.Loading : Scenes.Intro);
        // The frame after the first picture: until then the processor has enough to do.
        Stage.Post(static () => Stage.Post(ReadTextsAhead));
    }

    /// <summary>Loads everything at once, without a picture and without asking anybody: for tools and tests.</summary>
    public static void Load()
    {
        LoadRecord();
        StartServices();
        RemoteConfig.Init(_ => OnSettingsCame(), RemoteConfig.InitTimeout);
    }

    /// <summary>Settings and record are there, the player has waited long enough: the rest of what a start does.</summary>
    internal static void BeginGame()
    {
        StartServices();
        OnSettingsCame();
        NoteStart();
        Stage.Try(NotificationConsole.InitNotification);
        PopupLuckyCards.GiveBackCoins();
        SeasonPass.Renew();
    }

    /// <summary>Reads what scenes and popups are built from, in the background.</summary>
    internal static void ReadTextsAhead()
    {
        Sound.ReadAhead();
        MotionFile.ReadAhead("motion");
        Layout.ReadAhead();
    }

    /// <summary>Loads the player's record and makes the scenes known.</summary>
    private static void LoadRecord()
    {
        Stage.Input.MultiTouch = false;
        BrenvikSetup.Init();
        TimeHelper.Init();
        GameDataManager.Init();
        GameData record = GameDataManager.GameData!;
        LocalPrefs.Init(record);
        GamePrefs.Init(record);
        TextManager.Init();
        Stage.Scenes.Register(Scenes.Intro, SceneIntro.Build);
        Stage.Scenes.Register(Scenes.Loading, Loading.Build);
        Stage.Scenes.Register(Scenes.MainMenu, MainMenuScene.Build);
        Stage.Scenes.Register(Scenes.MainGame, LevelScene.Build);
        Stage.Scenes.Register(Scenes.Transition, TransitionScene.Build);
        Stage.Scenes.Register(Scenes.UnblockCar, MiniGames.UnblockCar.UnblockCarScene.Build);
    }

    private static void StartServices()
    {
        Manager.Instance.Init(GamePrefs.MaxLevel > 1);
        SoundManager.Init();
        TimerCounter.Begin();
    }

    private static void FindCloud()
    {
        if (LocalRemoteConfig.GetOwn(CloudFolderKey) is not { Length: > 0 } folder)
            return;
        var cloud = new FolderCloud(folder);
        (Stage.Services.Account, Stage.Services.CloudSaves) = (cloud, cloud);
    }

    /// <summary>Takes the places of store, films and reminders, where nobody else has.</summary>
    internal static void StandIn()
    {
        if (!Stage.Services.HasStore)
            Stage.Services.Store = new PracticeStore();
        if (!Stage.Services.HasAds)
            Stage.Services.Ads = new HouseCards();
        if (!Stage.Services.HasNotifications)
            Stage.Services.Notifications = new ReminderList();
    }

    /// <summary>Begins what hangs on the live settings, whether they are new or those of the last time.</summary>
    private static void OnSettingsCame()
    {
        SpecialEventManager.Init();
        GamePrefs.InstallTime ??= TimeHelper.GlobalFirstOpenDateTime;
        if (GamePrefs.IndexPremiumReward < 0)
            GamePrefs.IndexPremiumReward = RemoteConfig.IndexPremiumReward;
    }

    /// <summary>What every start notes in the player's record: their name, and how long they were away.</summary>
    private static void NoteStart()
    {
        StarChest.PreStarNumber = GamePrefs.ChestStars;
        // Whatever was played last, the map opens where the player goes on.
        GamePrefs.CurrentLevel = Math.Min(GamePrefs.MaxLevel, Configs.MAX_LEVEL);
        DateTime now = TimeHelper.CurrentDateTime;
        bool isFirstOpen = !LocalPrefs.HasKey(Configs.KEY_SAVE_TIME_FIRST_OPEN) || GamePrefs.TimeShowNotificationDaily == null;
        if (isFirstOpen)
            LocalPrefs.SetInt(Configs.KEY_SAVE_TIME_FIRST_OPEN, 1);
        DateTime reminder = isFirstOpen ? now.AddHours(-1) : GamePrefs.TimeShowNotificationDaily!.Value;
        if (reminder < now)
            GamePrefs.TimeShowNotificationDaily = reminder.AddDays(Configs.AmountDayScheduleNotification);

        GamePrefs.FacebookName = GamePrefs.FacebookName.Trim();
        string name = GamePrefs.UserName.Trim();
        if (name == "" && GamePrefs.FirstTimeGetAvatar)
            (name, GamePrefs.AvatarID) = (GamePrefs.FacebookName, -1);
        GamePrefs.UserName = name != "" ? name : Helper.RandomUserName();

        if (GamePrefs.CanGetWelcomeBack && GamePrefs.LastStartTime is { } last)
            MainMenu.WelcomeBackDays = (now - last).Days;
        // Whoever gets something for their absence was away until they have it.
        if (Configs.GetWelcomeBackRewards(MainMenu.WelcomeBackDays) == null)
            GamePrefs.LastStartTime = now;
    }
}
