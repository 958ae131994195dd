namespace Tesmer;

/// <summary>A strip of road on which one drives only along it. Who stands across it when the game begins never moves.</summary>
public sealed class Highway : EntityGroup
{
    private int _length;

    public override EntityType Type => EntityType.Highway;

    public bool Horizontal { get; private set; }

    /// <summary>Takes its cells.</summary>
    public void Construct(int length, bool isHorizontal)
    {
        (_length, Horizontal) = (length, isHorizontal);
        CoverLine(isHorizontal ? Direction.Right : Direction.Down, length - 1);
        if (Board.IsFirst(Type))
            Board.Events.AddListener(MainGameEventID.BoardLoaded, OnBoardLoaded);
        Board.All<Highway>().Add(this);
    }

    /// <summary>The strip on a cell; none beside all of them.</summary>
    public static Highway? Find(Board board, int row, int column) => board.All<Highway>().Find(strip => strip.Contains(row, column));

    public override string Serialize() => LevelData.Serialize(Type, _length, Horizontal.ToInt());

    public override bool EnableToEnter(EntityType type, Direction direction) => direction == Direction.None || direction.IsHorizontal() == Horizontal;

    private void OnBoardLoaded()
    {
        HighwayPicture.Draw(Board);
        foreach (Highway strip in Board.All<Highway>())
            foreach (Cell cell in strip.Cells)
                if (cell.GetVehicle() is { } vehicle && vehicle.Direction.IsHorizontal() != strip.Horizontal)
                    vehicle.IncreaseMoveDisabled();
    }

    private bool Contains(int row, int column) =>
        Horizontal ? row == Row && column >= Column && column < Column + _length : column == Column && row >= Row && row < Row + _length;
}
