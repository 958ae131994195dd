namespace Tesmer;

/// <summary>A place on the board. Rows grow downwards, columns to the right.</summary>
public readonly record struct Point(int Row, int Column)
{
    /// <summary>The way to a point in the same row or column; none for any other.</summary>
    public Direction GetDirectionTo(Point other) => (Math.Sign(other.Row - Row), Math.Sign(other.Column - Column)) switch
    {
        (0, -1) => Direction.Left,
        (0, 1) => Direction.Right,
        (-1, 0) => Direction.Up,
        (1, 0) => Direction.Down,
        _ => Direction.None,
    };
}
