using Brenvik;

namespace Tesmer;

// What both ends of a level share, the player's ways out, and what is noted of them.
public sealed partial class MainGame
{
    private readonly EndLevelData _record = new();
    private TrackLevel? _trackLevel;
    private bool _reportsMoves = MainGameConfig.Instance.TrackMoves;
    private bool _isEnded;
    private Callback? _pending;
    private float _usedCoins;
    private float _startTime;
    private float _pauseTime;

    /// <summary>Notes how the level ended.</summary>
    public void LogEnd(EndType endType)
    {
        if (LevelType.IsMiniGame())
            return;
        (_record.LevelType, _record.Level, _record.Sublevel) = (LevelType, Level, Sublevel);
        // A win is stored at once, but told later.
        _record.MaxLevel = UnlockNewLevel ? Level : GamePrefs.MaxLevel;
        (_record.Variant, _record.Version) = (_variant, _levelData.Version);
        (_record.StartMoves, _record.UsedMoves) = (StartMoves, UsedMoves);
        _record.PlayTime = (int)MathF.Round(TimeHelper.CurrentTime - _startTime);
        (_record.Scores, _record.UsedCoins) = (Score, (int)MathF.Round(_usedCoins));
        _record.EndType = endType;
        Shares.EndLevelData = _record;
        AnalyticsManager.LogEndLevel(_record);
        if (endType != EndType.Win && _trackLevel != null)
            AnalyticsManager.LogEvent($"1_{endType}_{Level.ToText()}", _trackLevel.Serialize());
    }

    protected override void OnRestart() => GameController.ShowConfirmRestartLevel(
        () =>
        {
            GameController.OnRestart();
            Restart(isRetry: false);
        },
        ResumePending);

    protected override void OnQuit()
    {
        if (!SettingsEnabled || !GameController.QuitEnabled)
            return;
        MainMenu.Preload();
        GameController.ShowConfirmQuitLevel(
            () =>
            {
                GameController.OnQuit();
                MainMenu.Load();
            },
            ResumePending);
    }

    private void EndInput()
    {
        DropTutorial();
        Board.Paused = true;
        SetInteractable(false);
        SetIdle(false);
        StopHintBoosters();
    }

    /// <summary>Keeps a step for later while the player is busy with a popup.</summary>
    private bool WaitForPopups(Callback step)
    {
        _pending = PoolManager.Instance.IsAnyOpen ? step : null;
        return _pending != null;
    }

    /// <summary>Goes on with what had to wait, unless the popup has led to another one.</summary>
    private void ResumePending()
    {
        if (_pending is not { } step || PoolManager.Instance.IsAnyOpen)
            return;
        _pending = null;
        step();
    }

    /// <summary>Tells how players begin: after one move that they do, after three and five what stands on the board.</summary>
    private void ReportMoves()
    {
        int used = StartMoves - RemainingMoves;
        if (used is 1 or 3 or 5)
            AnalyticsManager.LogEvent($"6_PlayLevel{Level.ToText()}_{used.ToText()}", used == 1 ? "" : LevelData.JoinCells(Board.GetCellJsons()));
        _reportsMoves = used < 5;
    }

    /// <summary>A car was sent that cost a move.</summary>
    private void CountSent(MoveCarData car)
    {
        switch (car.SourceType, car.CarType)
        {
            case (MoveCarSourceType.Garage, CarType.Joker):
                _record.GarageRainbowBuses++;
                break;
            case (MoveCarSourceType.Garage, CarType.Clown):
                _record.GarageTowTrucks++;
                break;
            case (MoveCarSourceType.Garage, CarType.PoliceCar):
                _record.GaragePoliceCars++;
                break;
            case (MoveCarSourceType.Merged, CarType.Joker):
                _record.MergedRainbowBuses++;
                break;
        }
    }

    /// <summary>A special car of the player's own was sent.</summary>
    private void CountUsed(BoosterButton booster)
    {
        AnalyticsServiceEvents.LogEvent($"Use{booster.SpecialCarType}");
        _usedCoins += (float)booster.Offer.Price / booster.Offer.ItemData.Number;
        switch (booster.SpecialCarType)
        {
            case SpecialCarType.Joker:
                _record.UsedRainbowBuses++;
                break;
            case SpecialCarType.Clown:
                _record.UsedTowTrucks++;
                break;
            default:
                _record.UsedPoliceCars++;
                break;
        }
    }

    private void OnPause() => _pauseTime = TimeHelper.CurrentTime;

    /// <summary>The time of play leaves pauses out.</summary>
    private void OnResume() => _startTime += TimeHelper.CurrentTime - _pauseTime;
}
