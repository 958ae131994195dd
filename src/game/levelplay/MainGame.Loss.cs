namespace Tesmer;

// The moves are used up, or there is no way onto the board any more.
public sealed partial class MainGame
{
    private const float LoseDelay = 0.5f;

    /// <summary>So far nobody takes anything along into a level of the map.</summary>
    private const int LastPlainLevel = 3;

    /// <summary>The card with the moves, for popups that sell some.</summary>
    public IShowMoves? MovesCard => _moveController;

    /// <summary>Whether the player may begin a level that costs a life. As long as there is no menu in which to wait for new ones, nobody waits.</summary>
    public static bool HasLife() => !GamePrefs.LifeUnlocked || GamePrefs.HasLife || !Stage.Scenes.Knows(Scenes.MainMenu);

    /// <summary>Whether the level's card comes before another try, for players who choose there what they take along.</summary>
    public bool RestartsByCard =>
        Configs.EnableBeginBooster && GamePrefs.BeginItemUnlocked && (LevelType != LevelType.Saga || GamePrefs.MaxLevel > LastPlainLevel);

    /// <summary>Moves are offered: the level waits.</summary>
    public void OnShowPopup() => Playing = false;

    /// <summary>Moves were bought.</summary>
    public void OnKeepPlaying(int moves)
    {
        _report.NoteBoughtMoves();
        KeepPlaying(moves);
    }

    /// <summary>Moves were earned by watching a video, which can be done once in a level.</summary>
    public void OnWatchAds(int moves)
    {
        _report.Data.WatchedVideo = true;
        KeepPlaying(moves);
    }

    /// <summary>The player doesn't want more moves.</summary>
    public void OnCloseAddMove() => OnLose(0);

    /// <summary>There is no offer.</summary>
    public void OnShowNoMoreMovesCallback() => OnLose(LoseDelay);

    /// <summary>Begins the level once more.</summary>
    /// <param name="isRetry">It was lost.</param>
    public void Restart(bool isRetry)
    {
        if (RestartsByCard)
        {
            GameController.ShowLevelInfo(LevelType, Level, Sublevel, isRetry);
            return;
        }
        UpdateWinPoints();
        if (isRetry)
            AnalyticsManager.LogRetry(LevelType, Level, Sublevel);
        TransitionManager.LoadMainGame();
    }

    private void KeepPlaying(int moves)
    {
        Playing = true;
        RemainingMoves += moves;
        OnStartMove();
    }

    private void ShowNoMoreMoves(float delay)
    {
        if (!WaitForPopups(() => ShowNoMoreMoves(0)))
            DelayCall(delay, () => GameController.ShowNoMoreMoves(_report.Data.BuyMoreMoves, !_report.Data.WatchedVideo, HardLevel));
    }

    private void OnLose(float delay)
    {
        EndInput();
        if (_isEnded)
            return;
        (_isEnded, Playing) = (true, false);
        GameController.OnLose();
        DelayCall(delay, () =>
        {
            Stage.Sound.Music.FadeTo(0);
            if (LevelType == LevelType.Saga && Level < Settings.SagaMinLevelShowMissionFailed)
                ShowLose();
            else
                PanelHelper.ShowLevelFailed(_levelData.TargetType, ShowLose);
        });
    }

    private void ShowLose()
    {
        MainMenu.Preload();
        ShowUITuturialHardLevel(isStart: false, isWin: false, () => GameController.ShowLose(UIFactory.GetTarget(_levelData.TargetType)));
    }
}
