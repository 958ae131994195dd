namespace Tesmer;

public static partial class ExtensionMethods
{
    public static bool IsNone(this Direction direction) => direction == Direction.None;

    public static bool IsLeft(this Direction direction) => direction == Direction.Left;

    public static bool IsHorizontal(this Direction direction) => direction is Direction.Left or Direction.Right;

    public static bool IsVertical(this Direction direction) => direction is Direction.Up or Direction.Down;

    /// <summary>The opposite way.</summary>
    public static Direction Reverse(this Direction direction) => direction.Turn(2);

    /// <summary>A quarter turn against the clock.</summary>
    public static Direction GetLeft(this Direction direction) => direction.Turn(3);

    /// <summary>A quarter turn with the clock.</summary>
    public static Direction GetRight(this Direction direction) => direction.Turn(1);

    /// <summary>The way in the world, so many units long.</summary>
    public static Vector3 GetDeltaPosition(this Direction direction, float delta) => direction switch
    {
        Direction.Left => new Vector3(-delta, 0, 0),
        Direction.Up => new Vector3(0, delta, 0),
        Direction.Right => new Vector3(delta, 0, 0),
        Direction.Down => new Vector3(0, -delta, 0),
        _ => Vector3.Zero,
    };

    /// <summary>Degrees that turn a picture drawn towards the right into this direction.</summary>
    public static float GetRotation(this Direction direction) => direction switch
    {
        Direction.Left => Constants.RotateLeft,
        Direction.Up => Constants.RotateUp,
        Direction.Down => Constants.RotateDown,
        _ => Constants.RotateRight,
    };

    /// <summary>Goes one cell on. The result may lie beside the board.</summary>
    public static void Move(this Direction direction, ref int row, ref int column)
    {
        row += direction switch { Direction.Up => -1, Direction.Down => 1, _ => 0 };
        column += direction switch { Direction.Left => -1, Direction.Right => 1, _ => 0 };
    }

    /// <summary>The number in level files.</summary>
    public static int ToId(this Direction direction) => (int)direction + 1;

    public static Direction IdToDirection(this int id) => (Direction)(id - 1);

    private static Direction Turn(this Direction direction, int quarters) =>
        direction == Direction.None ? Direction.None : (Direction)(((int)direction + quarters) % 4);
}
