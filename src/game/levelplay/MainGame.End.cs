using Brenvik;

namespace Tesmer;

// What both ends of a level share, the player's ways out, and what is noted of them.
public sealed partial class MainGame
{
    /// <summary>Seconds that may lie between two popups of one errand, such as the shop and the store.</summary>
    private const float PopupGap = 0.3f;

    private readonly LevelReport _report = new();
    private bool _isEnded;
    private Callback? _pending;
    private float _sincePopup = PopupGap;

    /// <summary>Notes how the level ended.</summary>
    public void LogEnd(EndType endType)
    {
        if (LevelType.IsMiniGame())
            return;
        EndLevelData data = _report.Data;
        (data.LeveType, data.Level, data.Sublevel) = (LevelType, Level, Sublevel);
        // A win is stored at once, but told later.
        data.MaxLevel = UnlockNewLevel ? Level : GamePrefs.MaxLevel;
        (data.Variant, data.Version) = (_variant, _levelData.Version);
        data.StartMoves = StartMoves;
        // The celebration of a win uses up the moves that were left.
        if (!_isWinAttempted)
            NoteResult(Score);
        _report.TellEnd(endType);
    }

    /// <summary>Leads to the menu.</summary>
    /// <param name="note">Tells that the level wasn't played to its end, if so.</param>
    public void Leave(Callback note)
    {
        NoteLeaving(note);
        MainMenu.Load();
    }

    protected override void OnRestart() => GameController.ShowConfirmRestartLevel(
        () =>
        {
            NoteLeaving(GameController.OnRestart);
            Restart(isRetry: false);
        },
        Statics.DefaultCallback);

    protected override void OnQuit()
    {
        if (!SettingsEnabled || !GameController.QuitEnabled)
            return;
        MainMenu.Preload();
        GameController.ShowConfirmQuitLevel(() => Leave(GameController.OnQuit), Statics.DefaultCallback);
    }

    /// <summary>The goal may have been reached while the player was asked: then the level that they leave is won.</summary>
    private void NoteLeaving(Callback note)
    {
        if (_isWinAttempted)
            SettleWin();
        else if (!_isEnded)
            note();
    }

    private void NoteResult(int scores) => (_report.Data.UsedMoves, _report.Data.Scores) = (UsedMoves, scores);

    private void EndInput()
    {
        DropTutorial();
        Board.Paused = true;
        SetInteractable(false);
        SetIdle(false);
        _boosters!.StopHints();
    }

    /// <summary>Keeps a step for later while the player is busy with a popup.</summary>
    private bool WaitForPopups(Callback step)
    {
        _pending = PoolManager.Instance.IsAnyOpen || _sincePopup < PopupGap ? step : null;
        return _pending != null;
    }

    /// <summary>Once a frame: goes on with what had to wait, when the player is back from the last popup.</summary>
    private void ResumePending()
    {
        _sincePopup = PoolManager.Instance.IsAnyOpen ? 0 : _sincePopup + Stage.Time.UnscaledDelta;
        if (_pending is not { } step || _sincePopup < PopupGap)
            return;
        _pending = null;
        step();
    }
}
