namespace Tesmer;

/// <summary>A rail or road over the board, from corner to corner.</summary>
public sealed class Path(List<Point> points)
{
    private const char PointSeparator = ',';

    /// <summary>The corners in the order of travel, with both ends.</summary>
    public List<Point> Points { get; } = points;

    /// <summary>Reads the form of levels, "[0_2,3_2,3_5]"; none for an empty text.</summary>
    /// <exception cref="FormatException">A corner lies where no board can be.</exception>
    public static Path? Deserialize(string text)
    {
        if (text == "")
            return null;
        string[] points = JsonHelper.RemoveOpenClose(text).Split(PointSeparator, StringSplitOptions.RemoveEmptyEntries);
        return new Path([.. points.Select(ReadPoint)]);
    }

    public string Serialize() =>
        $"[{string.Join(PointSeparator, Points.Select(point => $"{point.Row.ToText()}{LevelData.ParamSeparator}{point.Column.ToText()}"))}]";

    /// <summary>Visits every cell in the order of travel, until the visitor answers false.</summary>
    public void BrowseCells(Func<int, int, bool> func)
    {
        if (Points.Count == 0 || !func(Points[0].Row, Points[0].Column))
            return;
        for (int i = 1; i < Points.Count; i++)
        {
            (int row, int column) = Points[i - 1];
            Direction way = Points[i - 1].GetDirectionTo(Points[i]);
            while (!way.IsNone() && new Point(row, column) != Points[i])
            {
                way.Move(ref row, ref column);
                if (!func(row, column))
                    return;
            }
        }
    }

    private static Point ReadPoint(string text)
    {
        List<int> numbers = LevelData.GetNumbers(text, 2);
        return numbers[0] is >= 0 and < Configs.BoardMaxRow && numbers[1] is >= 0 and < Configs.BoardMaxColumn
            ? new Point(numbers[0], numbers[1])
            : throw new FormatException($"no board has a cell {text}");
    }
}
