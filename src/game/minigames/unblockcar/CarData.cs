namespace Tesmer.MiniGames.UnblockCar;

/// <summary>A car and the cell of its upper left end. Written as row_column_type.</summary>
public readonly record struct CarData(int Row, int Column, CarType Type)
{
    /// <summary>In cells.</summary>
    public int Length => Type is CarType.Car1x3 or CarType.Car3x1 ? 3 : 2;

    public bool IsHorizontal => Type is not (CarType.Car1x2 or CarType.Car1x3);

    /// <summary>Where it stands on the line on which it can move: its column or its row.</summary>
    public int Place => IsHorizontal ? Column : Row;

    /// <exception cref="FormatException">A car has three numbers.</exception>
    public static CarData Deserialize(string text) => text.Split(JsonHelper.ParamSeparator) is [var row, var column, var type]
        ? new CarData(row.ToInt(0), column.ToInt(0), (CarType)type.ToInt(0))
        : throw new FormatException($"'{text}' is no car of a puzzle");

    public string Serialize() => $"{Row.ToText()}_{Column.ToText()}_{((int)Type).ToText()}";

    public CarData MoveTo(int place) => IsHorizontal ? this with { Column = place } : this with { Row = place };

    public bool Covers(int row, int column) => IsHorizontal
        ? row == Row && column >= Column && column < Column + Length
        : column == Column && row >= Row && row < Row + Length;
}
