using Tesmer.SavedGame;
using static Brenvik.PopupSteps;

namespace Tesmer;

// What happens when the menu opens: one thing after the other, so that only one asks for attention.
public sealed partial class MainMenu
{
    private static bool _isFirstStart = true;

    private bool _canQuit;
    private bool _hasUnlock;
    private bool _takesNoOffers;
    private Callback? _onUnlocked;

    /// <summary>Whether a new feature was announced since the menu opened.</summary>
    public static bool HasUnlock => Instance is { _hasUnlock: true };

    /// <summary>Whether no offer may come by itself now: the player has their mind on a riddle or a challenge, or was just asked to open the piggy bank.</summary>
    public static bool TakesNoOffers => Instance is { _takesNoOffers: true };

    /// <summary>Whether the map stands, and what comes first by itself has come.</summary>
    public static bool IsEntered => Instance is { _canQuit: true };

    /// <summary>Asks whether to leave the game, once it is entered.</summary>
    public static void CheckQuitGame()
    {
        if (IsEntered)
            ShowPanelQuit();
    }

    public static void ShowPanelQuit() => PanelHelper.ShowPopupConfirmOption(
        TextID.Title_Quitgame, TextID.Text_Content_Quitgame, Helper.QuitApp, null, TextID.Text_Button_Quit, TextID.Text_Button_Cancel);

    /// <summary>A new feature has come to its place: time for the next one.</summary>
    public void RecheckUnlock()
    {
        Callback? onUnlocked = _onUnlocked;
        _onUnlocked = null;
        onUnlocked?.Invoke();
    }

    protected override void OnAwake()
    {
        ShowSaga = false;
        _takesNoOffers = MainGame.LevelType != LevelType.Saga;
        Context.MainCanvas = Object.Get<Canvas>();
        GamePrefs.GarageUnlocked |= GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockGarage;
        CheckSpecialBundle();
        if (TransitionManager.Instance.IsChanging)
            TransitionManager.OnFinished = PlayMusic;
        else
            PlayMusic();
        StartRoutine(Enter());
    }

    private static void PlayMusic() => SoundManager.PlayMusic("MainMenuBGM");

    /// <summary>What comes by itself isn't heard before it can be seen.</summary>
    private static Wait UntilSeen() => Wait.Until(static () => !TransitionManager.Instance.IsChanging);

    private static IEnumerator<Wait?> ShowChallenge()
    {
        if (RushManager.IsNextDue)
        {
            yield return UntilSeen();
            // What the last run has left flies to the counters: they come first.
            if (RushManager.HasReward)
                yield return ForPopup(PanelHelper.ShowPopupMainMenu);
            yield return ForPopup(RushManager.StartRush);
        }
        Instance!.Object.Add<RushManager>();
        if (MainGame.LevelType.IsChallenge())
        {
            yield return UntilSeen();
            yield return ForPopup(PanelHelper.ShowChallengePopup);
        }
        yield return ForPopup(PanelHelper.ShowPopupMainMenu);
        yield return UntilSeen();
    }

    /// <summary>What the servers want of the player, once in each run of the program.</summary>
    private static IEnumerator<Wait?> CheckServerCommand()
    {
        if (!_isFirstStart)
            yield break;
        _isFirstStart = false;
        bool isReloading = false;
        yield return ForPopup(done => CommandHelper.ExecRemoteCommands(forceReload =>
        {
            isReloading = forceReload;
            done();
        }));
        if (isReloading)
        {
            Loading.Reload();
            yield return Wait.Until(static () => false);
        }
        yield return ForPopup(GiftHelper.GetFreeGifts);
    }

    /// <summary>What was paid for just before the game ended.</summary>
    private static IEnumerator<Wait?> DeliverPurchases()
    {
        yield return ForPopup(ProcessIAPSystem.DeliverUnconfirmed);
    }

    /// <summary>Who played before players had names hears of them once.</summary>
    private static IEnumerator<Wait?> OfferName()
    {
        bool isNews = VersionHandler.HasNews && !GamePrefs.IsNameChanged;
        VersionHandler.HasNews = false;
        if (isNews)
            yield return ForPopup(PanelHelper.OpenPopup<PopupConfimChangeName>);
    }

    /// <summary>Somebody tells of the area that the player has just reached, again until they were heard: the area opens after that.</summary>
    private static IEnumerator<Wait?> TalkOfArea()
    {
        if (NewLevel || GamePrefs.NewZone)
            yield return ForPopup(static done => PanelHelper.ShowDialogue(GamePrefs.MaxLevel, LocationDialogue.menu, activeShadow: true, done));
    }

    private static IEnumerator<Wait?> CheckBrainOut()
    {
        bool isWon = MainGame.LevelType == LevelType.BrainOut && NewBrainOutLevel;
        bool goesOn = isWon;
        NewBrainOutLevel = false;
        if (GamePrefs.HasBrainOutWinRewards)
        {
            int level = GamePrefs.BrainOutCurrentLevel - 1;
            List<ItemData> items = [.. Configs.GetBrainOutReward(level)];
            AnalyticsManager.LogGetItems(items, GetFromType.BrainOutRewards, level);
            GamePrefs.SetClaimedBrainOutWinRewards();
            yield return ForPopup(done => PanelHelper.ShowReward(items, done));
            goesOn = isWon && BrainOutConfig.Instance.MaxLevel >= GamePrefs.BrainOutMaxLevel;
        }
        if (!goesOn)
            yield break;
        PathTypeIDWrap.MenuRefillBrainOutTicket();
        yield return ForPopup(static done => PanelHelper.ShowBrainOut(PlayBrainOut, done));
    }

    private static void PlayBrainOut(int level)
    {
        MainGame.LevelType = LevelType.BrainOut;
        PanelHelper.LoadMainGame();
    }

    private static IEnumerator<Wait?> WelcomeBack()
    {
        int days = WelcomeBackDays;
        WelcomeBackDays = -1;
        if (days < 1 || Configs.GetWelcomeBackRewards(days) is not { } gift)
            yield break;
        List<ItemData> items = [.. gift];
        GamePrefs.WelcomeBackCount++;
        GamePrefs.LastStartTime = TimeHelper.CurrentDateTime;
        AnalyticsManager.LogGetItems(items, GetFromType.ComebackRewards);
        yield return ForPopup(done => PanelHelper.ShowReward(items, TextID.Text_Title_WelcomeBack_Rewards, done));
    }

    /// <summary>A season's offer is announced only while there is one.</summary>
    private static bool CanAnnounce(UnlockFunctionType type) => type != UnlockFunctionType.EventOffer || TimeHelper.CurrentDateTime < Configs.XmasEventEndTime;

    private IEnumerator<Wait?> Enter()
    {
        // The pages and bars are still waking up.
        yield return null;
        yield return Wait.For(StartRoutine(InTurn(this, ShowChallenge, CheckServerCommand, DeliverPurchases, OfferName, TalkOfArea, CheckBrainOut, WelcomeBack, AnnounceFeatures)));
        _canQuit = true;
        PanelHelper.GetMainMenu()?.OnShowSaga();
        // It slides in as soon as its tab is clicked: too late to begin to read them.
        Stage.Pictures.PreloadForLater(PopupShopMainMenu.Preload);
    }

    private IEnumerator<Wait?> AnnounceFeatures()
    {
        LevelUnlockFunctionTableAsset features = LevelUnlockFunctionTableAsset.Instance;
        while (features.HasUnlockFunction(GamePrefs.MaxLevel - 1, CanAnnounce, out UnlockFunctionData feature))
        {
            _hasUnlock = true;
            yield return ForPopup(done =>
            {
                _onUnlocked = done;
                PanelHelper.ShowUnlock(feature);
            });
            // Nobody has taken it to its place: it would be announced for ever.
            if (!GamePrefs.IsFunctionUnlocked2(feature.UnlockFunctionType))
                GamePrefs.SetFunctionUnlocked(feature.UnlockFunctionType);
        }
        if (_hasUnlock || !GamePrefs.IsNoticeFullPiggy)
            yield break;
        _takesNoOffers = true;
        yield return ForPopup(PanelHelper.OpenPopup<ISafePack>);
    }
}
