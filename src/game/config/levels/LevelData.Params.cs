namespace Tesmer;

// What the numbers of a thing mean. The first is its kind; colours and directions are written as their value plus one. A number
// that is needed and missing is a fault of the level.
public sealed partial class LevelData
{
    public static EntityType GetEntityType(int[] parameters) => parameters[0].IdToEntityType();

    public static Direction GetDirection(int[] parameters) => ToDirection(Need(parameters, 1));

    public static EntityColor GetColor(int[] parameters) => ToColor(Need(parameters, 1));

    public static (EntityColor Color, Direction Direction) GetColorDirection(int[] parameters) =>
        (ToColor(Need(parameters, 2)), ToDirection(Need(parameters, 1)));

    public static (int Level, EntityColor Color) GetLevelColor(int[] parameters) => (Need(parameters, 1), ToColor(Need(parameters, 2)));

    /// <summary>The level is 1 when the text leaves it out.</summary>
    public static (EntityColor Color, int Level) GetColorLevel(int[] parameters, int count) =>
        (ToColor(Need(parameters, 1)), count < 3 ? 1 : parameters[2]);

    public static (EntityColor Color1, EntityColor Color2) GetColorColor(int[] parameters) =>
        (ToColor(Need(parameters, 1)), ToColor(Need(parameters, 2)));

    public static EntityColor[] GetColor4(int[] parameters) => [.. Enumerable.Range(1, 4).Select(i => ToColor(Need(parameters, i)))];

    public static int GetInt(int[] parameters, int count, int defaultValue) => count < 2 ? defaultValue : parameters[1];

    public static bool GetBool(int[] parameters, int count, bool defaultValue) => count < 2 ? defaultValue : parameters[1] > 0;

    public static (int Value, bool Flag) GetIntBool(int[] parameters) => (Need(parameters, 1), Need(parameters, 2) > 0);

    public static (int Value1, int Value2) GetIntInt(int[] parameters) => (Need(parameters, 1), Need(parameters, 2));

    public static (int Value1, int Value2, Direction Direction) GetIntIntDirection(int[] parameters) =>
        (Need(parameters, 1), Need(parameters, 2), ToDirection(Need(parameters, 3)));

    public static (int Value1, int Value2, bool Flag) GetIntIntBool(int[] parameters) => (Need(parameters, 1), Need(parameters, 2), Need(parameters, 3) > 0);

    public static (Direction Direction, int Value) GetDirectionInt(int[] parameters) => (ToDirection(Need(parameters, 1)), Need(parameters, 2));

    /// <summary>A direction, and the cell at the other end.</summary>
    public static (Direction Direction, int Row, int Column) GetDirectionLinkCell(int[] parameters) =>
        (ToDirection(Need(parameters, 1)), Need(parameters, 2), Need(parameters, 3));

    /// <summary>A kind and its numbers, as cells hold them.</summary>
    public static string Serialize(EntityType type, params ReadOnlySpan<int> numbers)
    {
        string text = type.ToId().ToText();
        foreach (int number in numbers)
            text += ParamSeparator + number.ToText();
        return text;
    }

    public static string Serialize(EntityType type, Direction direction) => Serialize(type, direction.ToId());

    /// <summary>The direction comes before the colour, as cars are written.</summary>
    public static string Serialize(EntityType type, EntityColor color, Direction direction) =>
        Serialize(type, direction.ToId(), color.ToId());

    /// <exception cref="FormatException">The thing has fewer numbers.</exception>
    private static int Need(int[] parameters, int index) =>
        index < parameters.Length ? parameters[index] : throw new FormatException($"'{JsonHelper.JoinItems(parameters, ParamSeparator)}' has too few numbers");

    /// <exception cref="FormatException">There is no such direction.</exception>
    private static Direction ToDirection(int id) =>
        id.IdToDirection() is >= Direction.None and <= Direction.Down and var direction ? direction : throw new FormatException($"there is no direction {id.ToText()}");

    /// <exception cref="FormatException">There is no such colour.</exception>
    private static EntityColor ToColor(int id) =>
        id.IdToEntityColor() is var color && Enum.IsDefined(color) ? color : throw new FormatException($"there is no colour {id.ToText()}");
}
