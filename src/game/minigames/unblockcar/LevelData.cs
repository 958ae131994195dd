namespace Tesmer.MiniGames.UnblockCar;

/// <summary>
/// A puzzle: cars on a grid, each of which can only drive forwards and backwards. The ambulance leaves to the right as soon as
/// nothing stands before it. Written as "[c:[2_0_0|0_4_2]]", with a and b for other numbers of rows and columns than 6.
/// </summary>
public sealed class LevelData
{
    public const int DefaultRowCount = 6;
    public const int DefaultColumnCount = 6;
    public const int DefaultTargetRow = 2;

    internal const string File = "levels/UnblockCar/levels.txt";

    private static readonly Lazy<List<string>> _all = new(ReadAll);

    public static int Count => _all.Value.Count;

    public int RowCount { get; init; } = DefaultRowCount;

    public int ColumnCount { get; init; } = DefaultColumnCount;

    /// <summary>The cars where they stand now.</summary>
    public List<CarData> CarDatas { get; init; } = [];

    /// <summary>The row of the way out.</summary>
    public int TargetRow => CarDatas.FindIndex(static car => car.Type == CarType.Ambulance) is var index and >= 0 ? CarDatas[index].Row : DefaultTargetRow;

    /// <summary>Whether there is one ambulance, and no car outside.</summary>
    private bool IsWhole => CarDatas.Count(static car => car.Type == CarType.Ambulance) == 1 && CarDatas.TrueForAll(car =>
        car.Row >= 0 && car.Column >= 0 && car.Place + car.Length <= (car.IsHorizontal ? ColumnCount : RowCount) && (car.IsHorizontal ? car.Row < RowCount : car.Column < ColumnCount));

    /// <summary>Whether nothing stands between the ambulance and the way out.</summary>
    public bool IsSolved => CarDatas.FindIndex(static car => car.Type == CarType.Ambulance) is var index and >= 0
        && GetReach(index).Last + CarDatas[index].Length == ColumnCount;

    /// <summary>A level by its number, from 1 on. Beyond the last one it is the last.</summary>
    public static LevelData Load(int level) => Deserialize(_all.Value[Math.Clamp(level, 1, Count) - 1]);

    public static LevelData Deserialize(string text)
    {
        KeyValueList values = KeyValueList.Deserialize(text);
        return new LevelData
        {
            RowCount = values.GetInt("a", DefaultRowCount),
            ColumnCount = values.GetInt("b", DefaultColumnCount),
            CarDatas = JsonHelper.SplitItems(JsonHelper.RemoveOpenClose(values.GetString("c", "")), JsonHelper.ItemSeparator).ConvertAll(CarData.Deserialize),
        };
    }

    public string Serialize()
    {
        var values = new KeyValueList();
        if (RowCount != DefaultRowCount)
            values.Add("a", RowCount);
        if (ColumnCount != DefaultColumnCount)
            values.Add("b", ColumnCount);
        values.Add("c", $"[{string.Join(JsonHelper.ItemSeparator, CarDatas.Select(static car => car.Serialize()))}]");
        return values.Serialize();
    }

    /// <summary>The first and the last place to which a car can drive without touching another.</summary>
    public (int First, int Last) GetReach(int index)
    {
        CarData car = CarDatas[index];
        (int first, int last) = (car.Place, car.Place);
        while (first > 0 && IsFree(first - 1))
            first--;
        while (last + car.Length < (car.IsHorizontal ? ColumnCount : RowCount) && IsFree(last + car.Length))
            last++;
        return (first, last);

        bool IsFree(int place) => Find(car.IsHorizontal ? car.Row : place, car.IsHorizontal ? place : car.Column) < 0;
    }

    /// <summary>The index of the car on a cell; less than 0 for none.</summary>
    public int Find(int row, int column) => CarDatas.FindIndex(car => car.Covers(row, column));

    /// <summary>A puzzle that nobody could begin is left out.</summary>
    private static List<string> ReadAll()
    {
        var all = new List<string>();
        string[] lines = Stage.Try(static () => Assets.Text(File).Split('\n'), []);
        for (int i = 0; i < lines.Length; i++)
            if (lines[i] is { Length: > 0 } line && Stage.Try(() => Check(line, i + 1)))
                all.Add(line);
        return all;
    }

    private static void Check(string text, int line)
    {
        if (!Deserialize(text).IsWhole)
            throw new FormatException($"{File}:{line.ToText()}: is no puzzle that can be played");
    }
}
