namespace Tesmer.Tutorials;

/// <summary>Something that happens in a lesson. In level files it is a row of numbers: "1_3_5_0_0_0".</summary>
/// <param name="CarType">The car that comes, or the special car that has come out of a group by then.</param>
public abstract record TutorialAction(CarType CarType)
{
    protected const char Separator = LevelData.ParamSeparator;

    /// <summary>More numbers than any action has are left out.</summary>
    private const int MaxParams = 20;

    private const char ActionSeparator = '|';

    public abstract ActionType ActionType { get; }

    /// <summary>Reads one action; none for an unknown kind. Numbers that are missing or can't be read are 0.</summary>
    public static TutorialAction? Deserialize(string text)
    {
        int[] numbers = [.. JsonHelper.GetInts(text, Separator).Take(MaxParams)];
        var car = (CarType)numbers.Get(1, 0);
        (int row, int column) = (numbers.Get(2, 0), numbers.Get(3, 0));
        return (ActionType)numbers.Get(0, 0) switch
        {
            ActionType.PushCar => new PushCar(car),
            ActionType.DeployCar => new DeployCar(car, row, column, (Direction)(numbers.Get(4, 0) - 1), numbers.Get(5, 0) > 0, ReadCells()),
            ActionType.HintCar => new HintCar(car, row, column, numbers.Get(4, 0) > 0),
            _ => null,
        };

        List<Point> ReadCells()
        {
            var cells = new List<Point>();
            for (int i = 6; i + 1 < numbers.Length; i += 2)
                cells.Add(new Point(numbers[i], numbers[i + 1]));
            return cells;
        }
    }

    /// <summary>Reads the actions of a lesson, those that are none left out.</summary>
    public static List<TutorialAction> CreateActions(string text) =>
        [.. text.Split(ActionSeparator, StringSplitOptions.RemoveEmptyEntries).Select(Deserialize).OfType<TutorialAction>()];

    public string Serialize() => string.Join(Separator, GetNumbers().Prepend((int)CarType).Prepend((int)ActionType).Select(static number => number.ToText()));

    /// <summary>What stands behind kind and car.</summary>
    protected virtual IEnumerable<int> GetNumbers() => [];
}
