namespace Tesmer;

/// <summary>Notes how a level is played, and tells it to whoever counts such things.</summary>
internal sealed class LevelReport
{
    private TrackLevel? _trackLevel;
    private bool _tellsMoves = MainGameConfig.Instance.TrackMoves;
    private float _usedCoins;
    private float _startTime;
    private float _pauseTime;

    /// <summary>What is told in the end. Until then the level looks up here what the player has taken along and bought.</summary>
    public EndLevelData Data { get; } = new();

    public void Begin() => _startTime = TimeHelper.CurrentTime;

    public void Pause() => _pauseTime = TimeHelper.CurrentTime;

    /// <summary>The time of play leaves pauses out.</summary>
    public void Resume() => _startTime += TimeHelper.CurrentTime - _pauseTime;

    /// <summary>Notes each move with its board, too.</summary>
    public void TrackMoves(Board board) => _trackLevel = new TrackLevel(board.RowCount, board.ColumnCount);

    public void NoteBeginItems(bool hasNextCar, bool hasAddMoves, bool hasDoubleMana)
    {
        (Data.HasNextCar, Data.HasAddMoves, Data.HasDoubleMana) = (hasNextCar, hasAddMoves, hasDoubleMana);
        _usedCoins += (hasNextCar ? Configs.CoinsPerNextCar : 0) + (hasAddMoves ? Configs.CoinsPerAddMoves : 0) + (hasDoubleMana ? Configs.CoinsPerDoubleMana : 0);
    }

    public void NoteBoughtMoves()
    {
        _usedCoins += Configs.GetNoMoreMovesCoins(Data.BuyMoreMoves);
        Data.BuyMoreMoves++;
    }

    /// <summary>The car in hand was exchanged.</summary>
    public void NoteExchange()
    {
        _usedCoins += Configs.CoinsPerChangeCar;
        Data.UsedChangeCars++;
        AnalyticsServiceEvents.LogEvent("Use_ChangeCar");
    }

    /// <summary>A car is in hand: a move begins.</summary>
    public void NoteMove(Board board, int moves, CarType car) => _trackLevel?.OnShowCarFinished(board, moves, car);

    /// <summary>The car in hand was sent from there.</summary>
    public void NoteDeploy(int row, int column) => _trackLevel?.OnDeploy(row, column);

    /// <summary>A car was sent that cost a move.</summary>
    public void NoteSent(MoveCarData car)
    {
        switch (car.SourceType, car.CarType)
        {
            case (MoveCarSourceType.Garage, CarType.Joker):
                Data.GarageRainbowBuses++;
                break;
            case (MoveCarSourceType.Garage, CarType.Clown):
                Data.GarageTowTrucks++;
                break;
            case (MoveCarSourceType.Garage, CarType.PoliceCar):
                Data.GaragePoliceCars++;
                break;
            case (MoveCarSourceType.Merged, CarType.Joker):
                Data.MergedRainbowBuses++;
                break;
        }
    }

    /// <summary>A special car of the player's own was sent.</summary>
    public void NoteUsed(BoosterButton booster)
    {
        AnalyticsServiceEvents.LogEvent($"Use{booster.SpecialCarType}");
        _usedCoins += (float)booster.Offer.Price / booster.Offer.ItemData.Number;
        switch (booster.SpecialCarType)
        {
            case SpecialCarType.Joker:
                Data.UsedRainbowBuses++;
                break;
            case SpecialCarType.Clown:
                Data.UsedTowTrucks++;
                break;
            default:
                Data.UsedPoliceCars++;
                break;
        }
    }

    /// <summary>Tells how players begin: after one move that they do, after three and five what stands on the board.</summary>
    public void TellFirstMoves(int level, int used, Board board)
    {
        if (!_tellsMoves)
            return;
        if (used is 1 or 3 or 5)
            AnalyticsManager.LogEvent($"6_PlayLevel{level.ToText()}_{used.ToText()}", used == 1 ? "" : LevelData.JoinCells(board.GetCellJsons()));
        _tellsMoves = used < 5;
    }

    public void TellEnd(EndType endType)
    {
        (Data.EndType, Data.PlayTime) = (endType, (int)MathF.Round(TimeHelper.CurrentTime - _startTime));
        Data.UsedCoins = (int)MathF.Round(_usedCoins);
        Shares.EndLevelData = Data;
        AnalyticsManager.LogEndLevel(Data);
        if (endType != EndType.Win && _trackLevel != null)
            AnalyticsManager.LogEvent($"1_{endType}_{Data.Level.ToText()}", _trackLevel.Serialize());
    }
}
