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

    public string File { get; } = $"demos/{name}.txt";

    /// <summary>What a helper car shows its skill on; none without such a wish.</summary>
    public TargetType Goal => goal;

    /// <summary>What is said.</summary>
    public string Text { get; private set; } = "";

    public IReadOnlyList<InfoStep> Steps => _steps;

    /// <summary>What each colour of the file stands for.</summary>
    public EntityColor[] Colors { get; } = [.. Enums.EntityColors];

    /// <summary>Reads the file. A board is changed by being played: each round reads it anew.</summary>
    /// <param name="wanted">Colours that the player knows from the level, the best known first.</param>
    /// <exception cref="FormatException">A line is none of a demonstration; the message names it.</exception>
    public LevelData Load(IReadOnlyList<EntityColor> wanted)
    {
        string[] lines = Assets.Text(File).Split('\n');
        LevelData? level = null;
        _steps.Clear();
        float delay = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] is "" or ['#', ..])
                continue;
            if (level != null && !Read(lines[i], ref delay))
                throw new FormatException($"{File}:{(i + 1).ToText()}: '{lines[i]}' is no line of a demonstration");
            if (level == null)
                Choose(level = LevelData.Deserialize(lines[i]), wanted);
        }
        return level ?? throw new FormatException($"{File}: there is no board");
    }

    /// <summary>The text of an id; none when there is no such one.</summary>
    private static string? GetText(string id) =>
        Enum.TryParse(id, out InfoTextID explanation) ? TextManager2.GetText(explanation)
        : Enum.TryParse(id, out TextID text) ? TextManager.GetText(text)
        : null;

    /// <summary>Takes over what a line says. Answers whether it says anything.</summary>
    private bool Read(string line, ref float delay)
    {
        switch (line.Split(' '))
        {
            case ["say", var id] when GetText(id) is { } text:
                Text = text;
                return true;
            case ["say", var id, var value] when GetText(id) is { } text && GetText(value) is { } word:
                Text = TextHelper.Fill(text, word);
                return true;
            case ["wait", var seconds] when ExtensionMethods.TryParse(seconds, out delay):
                return true;
            case ["deploy", var row, var column, var car]
                when ExtensionMethods.TryParse(row, out int atRow) && ExtensionMethods.TryParse(column, out int atColumn) && BoardScript.CarNames.Contains(car):
                _steps.Add(new InfoStep(atRow, atColumn, Swap(BoardScript.GetCar(car)), delay));
                delay = 0;
                return true;
            default:
                return false;
        }
    }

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
