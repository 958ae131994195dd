namespace Tesmer;

/// <summary>
/// Plays a board from a text: its first line is a level, each further one "deploy ROW COLUMN CAR". Empty lines and those that
/// begin with "#" say nothing.
/// </summary>
public static class BoardScript
{
    private static readonly Dictionary<string, CarType> _cars =
        new(Enums.EntityColors.Select(static color => KeyValuePair.Create(color.ToPicture(), color.ToCarType())))
    {
        ["rainbow-bus"] = CarType.Joker,
        ["tow-truck"] = CarType.Clown,
        ["police-car"] = CarType.PoliceCar,
    };

    /// <summary>What can be sent.</summary>
    public static IReadOnlyList<string> CarNames { get; } = [.. _cars.Keys];

    /// <exception cref="KeyNotFoundException">There is none of that name.</exception>
    public static CarType GetCar(string name) => _cars[name];

    /// <summary>Writes a block for the board as it was loaded, and one for each turn. Stops when the level is over.</summary>
    /// <param name="framesPerSecond">As for <see cref="ScriptedLevel"/>.</param>
    /// <exception cref="FormatException">A line is wrong; the message names it.</exception>
    public static void Play(IEnumerable<string> lines, TextWriter output, int framesPerSecond = 60)
    {
        ScriptedLevel? level = null;
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            if (level == null)
            {
                level = Read(line, framesPerSecond);
            }
            else
            {
                if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#'))
                    continue;
                (int row, int column, CarType car) = Command(line, number);
                if (level.Deploy(row, column, car) is { } reason)
                {
                    output.Write($"refused: {reason}\n");
                    continue;
                }
            }
            output.Write(level.Describe() + "\n");
            if (level.State != LevelState.Playing)
                return;
        }
        if (level == null)
            throw new FormatException("line 1: there is no level");
    }

    private static ScriptedLevel Read(string line, int framesPerSecond)
    {
        try
        {
            LevelData level = LevelData.Deserialize(line);
            return level.Cells.Length > 0 ? new ScriptedLevel(level, framesPerSecond: framesPerSecond) : throw new FormatException("it has no board");
        }
        catch (FormatException error)
        {
            throw new FormatException($"line 1: that is no level: {error.Message}", error);
        }
    }

    private static (int Row, int Column, CarType Car) Command(string line, int number)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words is not ["deploy", var row, var column, var car])
            throw new FormatException($"line {number.ToText()}: '{line}' is no command: write deploy ROW COLUMN CAR");
        if (!int.TryParse(row, out int atRow) || !int.TryParse(column, out int atColumn))
            throw new FormatException($"line {number.ToText()}: '{row} {column}' is no place: write two numbers");
        if (!_cars.TryGetValue(car, out CarType type))
            throw new FormatException($"line {number.ToText()}: there is no car '{car}': write {string.Join(", ", _cars.Keys)}");
        return (atRow, atColumn, type);
    }
}
