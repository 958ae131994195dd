namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Car

    /// <summary>By colour number plus one.</summary>
    private static readonly Color[] _entityColors =
        [Color.White, new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 1, 0), new(1, 0, 1)];

    public static EntityColor ToEntityColor(this int value) => (EntityColor)value;

    public static Color ToColor(this EntityColor color) => _entityColors[(int)color + 1];

    public static bool IsNone(this CarType car) => car == CarType.None;

    // Direction

    public static bool IsUp(this Direction direction) => direction == Direction.Up;

    public static bool IsRight(this Direction direction) => direction == Direction.Right;

    public static bool IsDown(this Direction direction) => direction == Direction.Down;

    public static int ToInt(this Direction direction) => (int)direction;

    public static Direction ToDirection(this int value) => (Direction)value;

    // Entity

    /// <summary>Puts an entity back where its cell is, whatever has moved it.</summary>
    public static void ResetPosition(this Entity entity) => entity.Transform.Position = entity.Cell!.Position;

    public static bool IsIn(this MoveType move) => move is MoveType.In or MoveType.InBack;

    public static bool IsOut(this MoveType move) => move == MoveType.Out;
}
