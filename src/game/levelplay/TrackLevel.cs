namespace Tesmer;

/// <summary>Records a level move by move. When players lose one of those that we have asked for, it tells us why.</summary>
public sealed class TrackLevel(int rowCount, int columnCount)
{
    private const int Version = 1;
    private const char BoardSeparator = '#';

    /// <summary>Records that people have looked at may have a line for each board.</summary>
    private static readonly char[] _boardSeparators = [BoardSeparator, '\n', '\r', ' '];

    private readonly List<TrackBoard> _trackBoards = [];

    public int RowCount => rowCount;

    public int ColumnCount => columnCount;

    public IReadOnlyList<TrackBoard> TrackBoards => _trackBoards;

    public static TrackLevel Deserialize(string text)
    {
        KeyValueList record = KeyValueList.Deserialize(text);
        var track = new TrackLevel(record.GetInt("r", 0), record.GetInt("c", 0));
        string boards = record.GetString("l", "");
        if (boards.Length > 2)
            track._trackBoards.AddRange(boards[1..^1].Split(_boardSeparators, StringSplitOptions.RemoveEmptyEntries).Select(board => TrackBoard.Deserialize(board, track.RowCount, track.ColumnCount)));
        return track;
    }

    /// <summary>A car is in hand: a move begins.</summary>
    public void OnShowCarFinished(Board board, int moves, CarType carType) =>
        _trackBoards.Add(new TrackBoard(moves, carType, board.GetCellJsons(static entity => entity.Type != EntityType.Deployer)));

    /// <summary>The car in hand was sent from there.</summary>
    public void OnDeploy(int row, int column)
    {
        if (_trackBoards.Count > 0)
            (_trackBoards[^1].DeployRow, _trackBoards[^1].DeployColumn) = (row, column);
    }

    public string Serialize()
    {
        var record = new KeyValueList();
        record.Add("v", Version);
        record.Add("r", rowCount);
        record.Add("c", columnCount);
        if (_trackBoards.Count > 0)
            record.Add("l", $"[{string.Join(BoardSeparator, _trackBoards.Select(static board => board.Serialize()))}]");
        return record.Serialize();
    }

    public override string ToString() =>
        string.Join('\n', _trackBoards.Select(static board => board.ToString()).Prepend($"rowCount={rowCount.ToText()}, columnCount={columnCount.ToText()}"));
}
