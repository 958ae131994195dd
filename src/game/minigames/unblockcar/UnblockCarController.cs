using Brenvik;

namespace Tesmer.MiniGames.UnblockCar;

/// <summary>A puzzle from its first picture to the reward: the player makes way for the ambulance.</summary>
public sealed class UnblockCarController : BaseGameController<UnblockCarController>, IPlayedLevel
{
    /// <summary>With the flowers round them and the gate beside them: a puzzle with fewer cells has no larger ones.</summary>
    private const int MaxColumn = 9;

    private const float SlideDelay = 0.05f;
    private const float SlideTime = 0.25f;
    private const float AfterSlide = 0.5f;
    private const float AfterHighlight = 0.5f;

    /// <summary>How high, how often and how long the nurse jumps for joy.</summary>
    private const float JoyHeight = 34;
    private const int JoyJumps = 4;
    private const float JoyTime = 1.1f;

    private UnblockCarBoardController _board = null!;
    private SlidingPanel _panel = null!;
    private CommonButton _settings = null!;
    private int _level;

    static UnblockCarController() => Stage.Closed += static () => Level = 1;

    /// <summary>The puzzle to play next.</summary>
    public static int Level { get; set; } = 1;

    public LayoutView View { get; set; } = null!;

    public bool AwaitsPlayer => Interactable && !Demonstration.Active;

    private bool Interactable
    {
        get => _board.Interactable;
        set
        {
            _board.Interactable = value;
            _settings.Interactable = value;
        }
    }

    public void Win(int stars) => OnAmbulanceUnblocked();

    /// <summary>Nobody can lose here: that is to give up.</summary>
    public void Lose() => Quit();

    protected override void OnAwake()
    {
        base.OnAwake();
        _level = Math.Clamp(Level, 1, LevelData.Count);
        var board = new StageObject("Board");
        board.Transform.Position = View["board"].Transform.Position;
        board.Add<UnblockCarBoard>(added => added.Level = LevelData.Load(_level));
        _board = board.Add<UnblockCarBoardController>(added =>
            (added.Board, added.OnUnblocked, added.Interactable) = (board.Get<UnblockCarBoard>()!, OnAmbulanceUnblocked, false));

        _panel = new SlidingPanel(View["bottom panel"], LevelScreen.BottomOffset);
        _settings = View.Button("settings button", static () => PanelHelper.OpenPopup<ISettingInGame>());
        _settings.Object.Add<ButtonSettingIngame>();
        View.Button("help button", HowToPlay);
        Interactable = false;
        PopupHelper.OnAnyPopupOpen += OnAnyPopupOpen;
    }

    protected override void OnFirstFrame()
    {
        Fit();
        Stage.Screen.Resized += Fit;
        AnalyticsManager.LogPlayMiniGame(MiniGameType.UnblockCar, _level);
        StartRoutine(Begin());
    }

    protected override void OnGone()
    {
        Stage.Screen.Resized -= Fit;
        PopupHelper.OnAnyPopupOpen -= OnAnyPopupOpen;
        base.OnGone();
    }

    /// <summary>In a narrow window the board is smaller, as boards of levels are.</summary>
    private void Fit()
    {
        float width = Context.MainCamera!.GetWidth() - 2 * MainGameConfig.Instance.BoardHorizontalPadding;
        _board.Transform.SetScale(MathF.Min(width / (MaxColumn * Configs.BoardCellSize), 1));
    }

    protected override void OnRestart()
    {
        if (Interactable)
            PanelHelper.ShowMiniGameRestart(
                () =>
                {
                    AnalyticsManager.LogEndMiniGame(MiniGameType.UnblockCar, _level, EndType.Restart, []);
                    _board.Restart();
                },
                null);
    }

    protected override void OnQuit()
    {
        if (Interactable)
            PanelHelper.ShowMiniGameQuit(Quit, null);
    }

    private void HowToPlay()
    {
        if (AwaitsPlayer)
            UnblockCarInfo.Play();
    }

    private void Quit()
    {
        Interactable = false;
        AnalyticsManager.LogEndMiniGame(MiniGameType.UnblockCar, _level, EndType.Quit, []);
        TransitionManager.LoadMainMenu();
    }

    /// <summary>Who looks at a popup holds no car.</summary>
    private void OnAnyPopupOpen(Type popupType) => _board.Drop();

    private IEnumerator<Wait?> Begin()
    {
        Transform board = _board.Transform;
        Ambulance ambulance = _board.Board.Ambulance;
        Vector3 place = board.Position;
        board.Position = place with { X = place.X - Context.MainCamera!.GetWayOut() };
        // The last scene's picture still lies over this one.
        yield return Wait.Until(static () => !TransitionManager.Instance.IsChanging);
        Spectacle.Begin(this);
        yield return Wait.Seconds(SlideDelay);
        Stage.Sound.Play("ShowPopup");
        yield return For(done => Tween.Move(board, new Vector2(place.X, place.Y), SlideTime).Ease(EaseType.BackOut).OnComplete(done.Invoke));
        yield return Wait.Seconds(AfterSlide);

        Stage.Sound.Play("_highlightTargets");
        ambulance.ShowHalo();
        yield return Wait.Seconds(Entity.PlayHighlight(ambulance.Object) + AfterHighlight);
        yield return For(static done => PanelHelper.ShowStartLevel(TargetType.HelpAmbulance, TextManager.GetText(TextID.Target_Desc_HelpTheAmbulance), done));
        Spectacle.End(this);
        yield return For(done => _panel.Slide(true, MainGameConfig.Instance.ShowHideUIDuration, done));
        ambulance.HideHalo();
        SoundManager.PlayMusic(EventAssetBundle.MainGameBGM ?? "MainGameChallengeBGM");
        Interactable = true;
    }

    private void OnAmbulanceUnblocked()
    {
        Interactable = false;
        StartRoutine(Celebrate());
    }

    private IEnumerator<Wait?> Celebrate()
    {
        // What was won is the player's before anybody celebrates: so it comes once, whatever happens now.
        List<ItemData> rewards = Configs.GetRandomMiniGameRewards();
        AnalyticsManager.LogEndMiniGame(MiniGameType.UnblockCar, _level, EndType.Win, rewards);
        GamePrefs.IsWonMiniGame = true;
        GamePrefs.IncreaseUnblockCarWinCount();
        AnalyticsManager.LogGetItems(rewards, GetFromType.UnblockCarRewards);
        BaseGiftBox.Take(rewards);

        // The car may have left the hand because one of these began to open just now.
        yield return null;
        PanelHelper.ClosePopup<ISettingInGame>();
        PanelHelper.ClosePopup<IPopupConfirmOption>();
        Spectacle.Begin(this);
        Transform portrait = View["portrait"].Transform;
        Tween.Jump(portrait, new Vector2(portrait.LocalPosition.X, portrait.LocalPosition.Y), JoyHeight, JoyJumps, JoyTime);
        yield return For(_board.Board.Ambulance.MoveOut);
        Spectacle.End(this);
        Stage.Sound.Music.FadeTo(0);
        yield return For(done => PanelHelper.ShowMiniGameRewards(rewards, done));
        TransitionManager.LoadMainMenu();
    }
}
