using Brenvik;

namespace Tesmer;

// How a level ends. What was won is stored before the celebration begins.
public sealed partial class MainGame
{
    private const float CompleteDelay = 0.5f;

    private bool _isEnded;
    private Callback? _pending;
    private int _boughtCount;

    private void OnWin()
    {
        if (WaitForPopups(OnWin) || _isEnded)
            return;
        EndInput();
        int bonus = _moveController!.Moves * MainGameConfig.Instance.ScorePerMove;
        GameController.OnWin(_scoreController!.GetStars(Score + bonus), Score + bonus);
        if (_targetController.CollectTargetCount == 0)
            DelayCall(CompleteDelay, ShowComplete);
        else
            _targetController.CollectTargetFinished = () => DelayCall(CompleteDelay, ShowComplete);
    }

    private void ShowComplete()
    {
        Stage.Sound.Music.FadeTo(0);
        PanelHelper.ShowLevelComplete(_levelData.TargetType, PayMoves);
    }

    private void PayMoves() => _bonusPoliceCars = BonusScoreController.SpawnPoliceCars(
        _moveController!, () => _bonusScores = BonusScores.Pay(_moveController!, ShowWin));

    private void ShowWin()
    {
        GameController.OnWinEnded(_scoreController!.Stars, Score);
        _board.Hide(MainGameConfig.Instance.WinHideUIDuration);
        _screen!.Hide(MainGameConfig.Instance.WinHideUIDuration, () => PanelHelper.ShowWinLevel(
            _levelData.TargetType, _scoreController!.Stars, Score, 0, HardLevel, true, true, GameController.GoOn, GameController.GoOn));
    }

    private void ShowNoMoreMoves()
    {
        if (!WaitForPopups(ShowNoMoreMoves))
            PanelHelper.ShowAddMove(_boughtCount, OnKeepPlaying, () => OnLose(0), HardLevel);
    }

    private void OnKeepPlaying(int moves)
    {
        _boughtCount++;
        _moveController!.SetMoves(_moveController.Moves + moves);
        _board.OnStartMove(OnStartMoveCallback);
    }

    private void OnLose(float delay)
    {
        if (_isEnded)
            return;
        EndInput();
        GameController.OnLose();
        DelayCall(delay, () =>
        {
            Stage.Sound.Music.FadeTo(0);
            PanelHelper.ShowLevelFailed(_levelData.TargetType, ShowRetry);
        });
    }

    private void ShowRetry() =>
        PanelHelper.ShowRetry(Level, HardLevel, UIFactory.GetTarget(_levelData.TargetType), static _ => Restart(), Restart);

    private void OpenSettings()
    {
        if (!PoolManager.Instance.IsAnyOpen && !_isEnded)
            PanelHelper.OpenPopup<ISettingInGame>();
    }

    private void ConfirmRestart() => PanelHelper.ShowConfirmRestart(TextID.Text_Content_Restart, () => GiveUp(Restart), null);

    private void ConfirmQuit() => PanelHelper.ShowConfirmQuitLevel(TextID.Text_Content_Quit_Level, () => GiveUp(TransitionManager.LoadMainMenu), null);

    private void GiveUp(Callback next)
    {
        GameController.OnLose();
        next();
    }

    private static void Restart() => TransitionManager.LoadMainGame();

    private void EndInput()
    {
        (_isEnded, _board.Paused, _board.Interactable) = (true, true, false);
        _idleController?.End();
    }

    /// <summary>Keeps a step for later while the player is busy with a popup.</summary>
    private bool WaitForPopups(Callback step)
    {
        _pending = PoolManager.Instance.IsAnyOpen ? step : null;
        return _pending != null;
    }

    /// <summary>Goes on with what had to wait, unless the popup leads to another one.</summary>
    private void OnAnyPopupClose(Type popupType) => Manager.Instance.CallOnUpdate(() =>
    {
        if (_pending is not { } step || PoolManager.Instance.IsAnyOpen)
            return;
        _pending = null;
        step();
    });
}
