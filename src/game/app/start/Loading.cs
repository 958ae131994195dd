using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// The loading scene: it brings one service up after the other while its bar fills, then leads into the first level or the menu. No service
/// keeps the player waiting for long: each is asked for a limited time, and without its answer the game goes on with what this machine knows.
/// </summary>
public sealed class Loading : SceneBehaviour<Loading>
{
    /// <summary>In seconds, for what is asked of a player who has never played here or has no connection.</summary>
    private const int DefaultTimeout = 1;

    private const float InitTimeout = 30;
    private const float InitCloudTimeout = 30;
    private const float InitCloudMinTimeout = 5;

    /// <summary>For our server, when this machine doesn't know the player: they may have been far elsewhere, and would begin anew.</summary>
    private const float NewMachineTimeout = 5;

    /// <summary>For a server whose data the game isn't played with: it may answer later as well. The bar takes longer.</summary>
    private const float IdleServerTimeout = 0.6f;

    /// <summary>Stands for a service's own time.</summary>
    private const int OwnTimeout = -1;

    private const float HideButtonsTime = 0.02f;

    /// <summary>This process has loaded the game before.</summary>
    private static bool _isReload;

    private LoadingController _controller = null!;
    private InitType _initType;
    private bool _mustUpdate;
    private SyncResult _synced;

    static Loading() => Stage.Closed += static () => _isReload = false;

    private enum InitType
    {
        Normal = 0,

        /// <summary>The player begins anew.</summary>
        Start = 1,

        /// <summary>The player goes on with what the cloud has.</summary>
        SyncCloud = 2,
    }

    private static bool PassedLevel1 => GamePrefs.MaxLevel > 1 || LocalPrefs.PassedLevel1;

    private static bool ShowStartOrSyncCloud => CloudHelper.CloudSupported && !PassedLevel1;

    public static void Build()
    {
        // New players have just seen the cars arrive; for all others a tip stands in the cars' place.
        TitleScene.Build(arrives: false, hasCars: !PassedLevel1, SceneIntro.Seconds);
        new StageObject("Canvas").Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI).Object.Add<Loading>();
    }

    /// <summary>Loads the game once more, after the player's data has changed under it.</summary>
    public static void Reload()
    {
        _isReload = true;
        TransitionManager.LoadScene(Scenes.Loading);
    }

    public void ClickStart() => _initType = InitType.Start;

    public void ClickSyncCloud() => StartRoutine(SyncCloud());

    protected override bool IsNeeded => true;

    protected override void OnAwake()
    {
        LayoutView view = Layout.Find("loading-screen").Build(Transform);
        Sprite? tip = PassedLevel1 ? LoadingTips.GetSprite(GamePrefs.MaxLevel) : null;
        view["tip board"].SetActive(tip != null);
        view.Image("tip").Sprite = tip;
        _controller = new LoadingController(view, _isReload);
        _controller.SetText(TextID.Text_Loading);
        _controller.SetShowText(PassedLevel1);

        StartRoutine(Load());
    }

    protected override void OnFrame() => _controller.Update();

    /// <summary>The way from the first picture to the game.</summary>
    private IEnumerator<Wait?> Load()
    {
        // First the player sees something.
        yield return null;
        bool isPassedLevel1 = PassedLevel1;
        Routine services = StartRoutine(AskServices(isPassedLevel1));
        if (!_isReload)
            yield return For(_controller.Load);
        yield return Wait.For(services);
        if (!_isReload && ShowStartOrSyncCloud)
            yield return Wait.For(StartRoutine(ChooseStart()));

        float initTime = Stage.Time.UnscaledNow;
        if (_initType == InitType.Start)
        {
            PanelHelper.StartWaiting();
        }
        else
        {
            _controller.SetText(TextID.Text_Initializing);
            _controller.SetShow(true);
            _controller.SetShowText(isPassedLevel1);
        }

        if (_mustUpdate)
        {
            _controller.SetShow(false);
            AskForUpdate();
            yield break;
        }

        if (CloudHelper.CloudSupported || _isReload)
        {
            yield return Wait.For(StartRoutine(SignInToCloud(isPassedLevel1, initTime)));
            yield return Wait.For(StartRoutine(OpenData()));
        }
        if (!_isReload && GameDataManager.DamagedFile is { } file)
            yield return For(done => TellOfDamage(file, done));
        if (!_isReload && LocalRemoteConfig.Mistake is { } line)
            yield return For(done => TellOfMistake(line, done));
        yield return For(done => TellOfSync(_synced, done));

        if (!_isReload)
            GameStart.BeginGame();
        MainMenu.Load();
    }

    /// <summary>Asks whoever may have something new. Most starts have all answers before the bar is full.</summary>
    private IEnumerator<Wait?> AskServices(bool isPassedLevel1)
    {
        yield return For(done => InternetChecker.Init(done, isPassedLevel1 ? OwnTimeout : DefaultTimeout));
        if (_isReload)
            yield break;
        bool hasConnection = InternetChecker.HasConnection;
        Cached.Init();
        Brenvik.Server.DetectLocation.DetectCountry();
        // Seasons go by the server's date.
        yield return For(TimeHelper.AwaitServer, DefaultTimeout);
        bool hasSettings = false;
        yield return For<bool>(done => RemoteConfig.Init(done, hasConnection ? OwnTimeout : DefaultTimeout), fetched => hasSettings = fetched);
        _mustUpdate = hasSettings && RemoteConfig.IsForceUpdate(Configs.CurrentVersion);
        // The service may have letters for the player's language.
        yield return For(TextManager.Init);
        // The menu wears what the season brings.
        yield return For<bool>(done => SpecialEventManager.LoadAssetBundle(done, hasConnection && isPassedLevel1 ? OwnTimeout : DefaultTimeout), static _ => { });
        MainMenu.Preload();
        // Whoever plays on other machines too signs in to their cloud first.
        if (!_mustUpdate && !CloudHelper.CloudSupported)
            yield return Wait.For(StartRoutine(OpenData()));
    }

    private IEnumerator<Wait?> SignInToCloud(bool isPassedLevel1, float initTime)
    {
        bool isSignedIn = _initType == InitType.SyncCloud && CloudHelper.Authenticated;
        if (_initType == InitType.Normal && isPassedLevel1 && CloudHelper.CheckInit())
        {
            float timeout = MathF.Max(InitTimeout - (Stage.Time.UnscaledNow - initTime), InitCloudMinTimeout);
            yield return For<AuthenticateResult>(done => CloudHelper.Authenticate(done, timeout), result => isSignedIn = result.IsSuccess());
        }
        if (isSignedIn)
            _controller.SetText(TextID.Text_Synchronizing);
    }

    /// <summary>Signs the player in at our server, and brings what this machine knows of them together with what others do.</summary>
    private IEnumerator<Wait?> OpenData()
    {
        // Who is known here plays on with what is here; what the server says later comes in then.
        float patience = !RemoteConfig.GetUserDataEnabled ? IdleServerTimeout : PassedLevel1 ? DefaultTimeout : NewMachineTimeout;
        float end = Stage.Time.UnscaledNow + patience;
        yield return For(Brenvik.Server.ServerHelper.Init, patience);
        yield return For<SyncResult>(done => GameDataManager.Synchronize(onlySameUserID: false, done), result => _synced = result);
        if (_isReload)
            yield break;
        yield return For(done => UserData.Init(Brenvik.Server.ServerHelper.UserID, result =>
        {
            if (result == SyncCloudResult.RequireUpdateVersion)
                _synced = SyncResult.UnknownVersion;
            done();
        }), end - Stage.Time.UnscaledNow);
    }

    // Beginning anew, or going on with what the cloud has

    private IEnumerator<Wait?> ChooseStart()
    {
        _controller.SetShow(false);
        LayoutView choice = Layout.Find("screen-new-or-restore").Build(Transform);
        choice.Button("start button", ClickStart);
        choice.Button("restore button", ClickSyncCloud);
        // Who can't choose goes on with what there is: beginning anew could cost it.
        if (!choice.IsUsable)
            ClickSyncCloud();
        yield return Wait.Until(() => _initType != InitType.Normal);
        choice.Root.SetActive(false);
        yield return Wait.Seconds(HideButtonsTime);
    }

    private IEnumerator<Wait?> SyncCloud()
    {
        PanelHelper.StartWaiting();
        var answer = AuthenticateResult.Failed;
        yield return For<AuthenticateResult>(done => CloudHelper.Authenticate(done, InitCloudTimeout), result => answer = result);
        bool isLoaded = false;
        if (answer.IsSuccess())
            yield return For<bool>(CloudHelper.Load, loaded => isLoaded = loaded);
        PanelHelper.StopWaiting();
        if (!isLoaded)
            PanelHelper.ShowPopupConfirmOption(
                TextID.Text_Sync_Cloud, answer == AuthenticateResult.RequestTimeout ? TextID.Message_Request_Timeout : TextID.Text_Sync_Fail,
                ClickSyncCloud, ClickStart, TextID.Text_Button_Try_Again, TextID.Text_Button_New_User);
        else if (CloudHelper.GetString("id", "") != "")
            _initType = InitType.SyncCloud;
        else
            PanelHelper.ShowPopupConfirm(TextID.Text_Sync_Cloud, TextID.Text_Message_Data_Not_Found, TextID.Text_Button_New_User, ClickStart);
    }

    // What the player must know

    private static void AskForUpdate() => PanelHelper.ShowPopupConfirm(
        TextID.Update_Version_Title, TextID.Update_Version_Message, TextID.Text_Button_Update,
        static () =>
        {
            if (Configs.WEB_STORE_ID_URL.Length > 0)
                Configs.OpenAppStore();
            Helper.QuitApp();
        })?.DisableButtonClose();

    /// <summary>Tells where the damaged record is kept, and whether an older one was found.</summary>
    private void TellOfDamage(string file, Callback callback)
    {
        TextID message = GamePrefs.MaxLevel > 1 ? TextID.Message_Save_Restored : TextID.Message_Save_Lost;
        Tell(TextID.Title_Save_Damaged, TextManager.GetTextWithFormat(message, TextHelper.BreakPath(file)), TextID.Text_Button_Ok, callback);
    }

    /// <summary>Whoever has changed settings by hand would look for the mistake in vain.</summary>
    private void TellOfMistake(int line, Callback callback)
    {
        string path = TextHelper.BreakPath(Stage.PlayerFolder.PathOf(LocalRemoteConfig.OwnFile));
        Tell(TextID.Title_End_Rush, TextHelper.Fill(TextManager.GetText(TextID.Message_Settings_Unreadable), path, line), TextID.Text_Button_Ok, callback);
    }

    private void TellOfSync(SyncResult result, Callback callback)
    {
        (TextID Title, TextID Message, TextID Button)? words = result switch
        {
            SyncResult.CloudSaveFound => (TextID.Title_End_Rush, TextID.Text_Message_Cloud_Save_Found, TextID.Continue),
            SyncResult.AccountChanged => (TextID.Cloud_Account_Changed_Title, TextID.Cloud_Account_Changed_Message, TextID.Text_Button_Ok),
            SyncResult.UnknownVersion => (TextID.Cloud_Unknown_Version_Title, TextID.Cloud_Unknown_Version_Message, TextID.Text_Button_Update),
            _ => null,
        };
        if (words is { } told)
            Tell(told.Title, TextManager.GetText(told.Message), told.Button, callback);
        else
            callback();
    }

    /// <summary>Waits with everything until the player has read it.</summary>
    private void Tell(TextID title, string message, TextID button, Callback callback)
    {
        _controller.IsPaused = true;
        PanelHelper.StopWaiting();
        PanelHelper.ShowPopupConfirm(TextManager.GetText(title), message, TextManager.GetText(button), () =>
        {
            _controller.IsPaused = false;
            callback();
        })?.DisableButtonClose();
    }
}
