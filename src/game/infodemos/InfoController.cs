namespace Tesmer;

/// <summary>
/// A demonstration as its file in "assets/demos" says it: a board, what is said below it, and the moves that a hand makes on it. The
/// text beside the files explains them.
/// </summary>
/// <param name="goal">What a helper car shows its skill on, where the file has stand-ins for that.</param>
public sealed class InfoController(string name, TargetType goal = TargetType.None)
{
    private readonly List<InfoStep> _steps = [];

    /// <summary>The order in which a file takes the colours of the level that is played.</summary>
    public static IReadOnlyList<EntityColor> Order { get; } = [EntityColor.Yellow, .. Enums.EntityColors.Where(static color => color != EntityColor.Yellow)];

    /// <summary>What is said.</summary>
    public string Text { get; private set; } = "";

    public IReadOnlyList<InfoStep> Steps => _steps;

    /// <summary>What each colour of the file stands for.</summary>
    public EntityColor[] Colors { get; } = [.. Enums.EntityColors];

    /// <summary>Reads the file. A board is changed by being played: each round reads it anew.</summary>
    /// <param name="wanted">Colours that the player knows from the level, the best known first.</param>
    /// <exception cref="FormatException">A line is none of a demonstration.</exception>
    public LevelData Load(IReadOnlyList<EntityColor> wanted)
    {
        string[] lines = [.. Assets.Text($"demos/{name}.txt").Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(static line => !line.StartsWith('#'))];
        LevelData level = LevelData.Deserialize(lines[0]);
        Choose(level, wanted);
        _steps.Clear();
        float delay = 0;
        foreach (string line in lines.Skip(1))
        {
            switch (line.Split(' '))
            {
                case ["say", var text]:
                    Text = GetText(text);
                    break;
                case ["say", var text, var value]:
                    Text = TextManager2.GetText(Enum.Parse<InfoTextID>(text), TextManager.GetText(Enum.Parse<TextID>(value)));
                    break;
                case ["wait", var seconds]:
                    delay = seconds.ToFloat(0);
                    break;
                case ["deploy", var row, var column, var car]:
                    _steps.Add(new InfoStep(row.ToInt(0), column.ToInt(0), Swap(BoardScript.GetCar(car)), delay));
                    delay = 0;
                    break;
                default:
                    throw new FormatException($"demos/{name}.txt: '{line}' is no line of a demonstration");
            }
        }
        return level;
    }

    private static string GetText(string id) =>
        Enum.TryParse(id, out InfoTextID explanation) ? TextManager2.GetText(explanation) : TextManager.GetText(Enum.Parse<TextID>(id));

    private CarType Swap(CarType car) => car.IsColorCar() ? Colors[(int)car.GetEntityColor()].ToCarType() : car;

    /// <summary>Gives the colours of the file, and its goal, their places. A colour that never comes by chance stays what it is.</summary>
    private void Choose(LevelData level, IReadOnlyList<EntityColor> wanted)
    {
        Dictionary<EntityColor, EntityColor> kept = Order.Where(color => level.CarRates[(int)color] == 0).ToDictionary(static color => color);
        if (level.TargetType.GetEntityColor() is var own and not EntityColor.None && goal.GetEntityColor() is var goalColor and not EntityColor.None)
        {
            kept.Remove(goalColor);
            kept[own] = goalColor;
        }
        var left = new Queue<EntityColor>(wanted.Where(color => !kept.ContainsValue(color)));
        foreach (EntityColor color in Order)
            Colors[(int)color] = kept.TryGetValue(color, out EntityColor given) ? given : left.Dequeue();
        if (goal == TargetType.None)
            return;
        EntityType standIn = level.TargetType.GetEntityType();
        level.TargetType = goal;
        level.Replace(type => type == standIn, (_, _) => goal.GetEntityType().ToId().ToText());
    }
}
