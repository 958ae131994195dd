/*
 * Turns the bracketed text of a level into a LevelData and back again. Deserialize splits the
 * record into keys once, and its two local readers take number lists and item lists out of that
 * same set; the goal is read first because it decides which rail or track key is looked at. Faults
 * leave as FormatException, which Load catches and logs, giving no level. Load sets LevelType and
 * Level only after reading, and Serialize asks LevelType whether the scores belong in the text.
 */
namespace Tesmer;

public sealed partial class LevelData
{
    /// <summary>Every level has a number for the colours and special cars up to these; for later ones only where they come.</summary>
    private const int ToldColors = (int)EntityColor.Purple + 1, ToldSpecialCars = (int)SpecialCarType.PoliceCar + 1;

    /// <exception cref="FormatException">The text is no level; the message says why.</exception>
    public static LevelData Deserialize(string text)
    {
        KeyValueList values = KeyValueList.Deserialize(text);
        int[] scores = ReadNumbers("d", 3);
        (int rows, int columns) = (values.GetInt("g", 0), values.GetInt("h", 0));
        // The size is checked before a grid is made from it. Zero passes, also when g or h is
        // missing, and Load then refuses the level because its Cells are empty.
        if (rows is < 0 or > Configs.BoardMaxRow || columns is < 0 or > Configs.BoardMaxColumn)
            throw new FormatException($"a board can't have {rows} x {columns} cells");
        // A goal number that is not in the enum becomes None instead of a fault, so no rails are
        // read for it. A negative s is raised to 0 before it is turned into a type.
        var level = new LevelData
        {
            TargetType = (TargetType)values.GetInt("a", (int)TargetType.None) is var goal && Enum.IsDefined(goal) ? goal : TargetType.None,
            TargetCount = values.GetInt("b", 0),
            MoveCount = values.GetInt("c", 0),
            Score1 = scores[0],
            Score2 = scores[1],
            Score3 = scores[2],
            CarRates = ReadNumbers("e", Enums.EntityColorCount),
            SpecialCarRates = ReadNumbers("f", Enums.SpecialCarTypes.Length),
            Cells = SplitCells(JsonHelper.RemoveOpenClose(values.GetString("i", "")), rows, columns),
            HardLevel = values.GetInt("k", 0) > 0,
            GarageMana = values.GetInt("o", Configs.GarageMana),
            VariantDatas = ReadList("p", variant => new VariantData([.. variant.Split(EntitySeparator).Select(VariantItemData.Deserialize)])),
            Tutorial = values.GetString("r", ""),
            NewEntityType = Math.Max(values.GetInt("s", 0), 0).IdToEntityType(),
            Version = values.GetInt("v", 0),
            RequiredMinLevel = values.GetInt("q", 0),
            RequiredMaxLevel = values.GetInt("q2", 0),
            IntValue = values.GetInt("ci", 0),
        };
        // Without kinder boards p2 is ignored and the count stays 0, which stands for the usual
        // number. Serialize keeps the same rule.
        if (level.VariantDatas.Count > 0)
            level.VariantLoseCount = values.GetInt("p2", 0);
        // Only the key that belongs to the goal is read. A text with l but another goal leaves
        // TramPaths empty, and writing that level again leaves l out.
        switch (level.TargetType)
        {
            case TargetType.HelpTrain:
                level.TrainPath = Path.Deserialize(values.GetString("j", ""));
                break;
            case TargetType.HelpTram:
                // ReadList drops empty pieces first, so Path.Deserialize gets at least one
                // character here.
                level.TramPaths = ReadList("l", path => Path.Deserialize(path)!);
                break;
            case TargetType.HelpRaceCar:
                level.RaceCarPaths = ReadList("m", path => Path.Deserialize(path)!);
                break;
        }
        return level;

        // Gives exactly count numbers: missing ones stay 0 and surplus ones are dropped. With a
        // count of 3, the numbers 500 and 900 become 500, 900, 0.
        int[] ReadNumbers(string key, int count)
        {
            var numbers = new int[count];
            List<int> found = JsonHelper.GetInts(values.GetString(key, ""), ParamSeparator);
            found.CopyTo(0, numbers, 0, Math.Min(found.Count, count));
            return numbers;
        }

        // The spread runs read at once for each piece, so its faults surface inside Deserialize
        // and not later in play.
        List<T> ReadList<T>(string key, Func<string, T> read) =>
            [.. JsonHelper.RemoveOpenClose(values.GetString(key, "")).Split(CellSeparator, StringSplitOptions.RemoveEmptyEntries).Select(read)];
    }

    public string Serialize()
    {
        var values = new KeyValueList();
        values.Add("a", (int)TargetType);
        values.Add("b", TargetCount);
        values.Add("c", MoveCount);
        // A new record counts as Saga, so LevelType has to be right before this call. Where d is
        // left out, reading gives three zeros.
        if (LevelType.HasScore())
            values.Add("d", JsonHelper.Join([Score1, Score2, Score3]));
        values.Add("e", JoinRates(CarRates, ToldColors));
        values.Add("f", JoinRates(SpecialCarRates, ToldSpecialCars));
        // Both sizes come from the grid itself, so they can't disagree with the cells written
        // under i.
        values.Add("g", Cells.GetRowCount());
        values.Add("h", Cells.GetColumnCount());
        values.Add("i", $"[{JoinCells(Cells)}]");
        values.CheckAdd("j", TrainPath?.Serialize());
        values.CheckAdd("k", HardLevel.ToInt());
        AddList("l", TramPaths.Select(path => path.Serialize()));
        AddList("m", RaceCarPaths.Select(path => path.Serialize()));
        values.Add("o", GarageMana);
        // Boards without items are left out here, so the test for p2 below counts only those that
        // are really written.
        string[] variants = [.. VariantDatas.Where(variant => variant.ItemDatas.Count > 0)
            .Select(variant => string.Join(EntitySeparator, variant.ItemDatas.Select(item => item.Serialize())))];
        AddList("p", variants);
        if (variants.Length > 0 && VariantLoseCount > 0)
            values.Add("p2", VariantLoseCount);
        values.CheckAdd("q", RequiredMinLevel);
        values.CheckAdd("q2", RequiredMaxLevel);
        values.CheckAdd("r", Tutorial);
        values.CheckAdd("s", NewEntityType.ToId());
        values.CheckAdd("v", Version);
        values.CheckAdd("ci", IntValue);
        return values.Serialize();

        void AddList(string key, IEnumerable<string> items)
        {
            // An empty list writes no key at all; Deserialize reads that as an empty list.
            if (items.Any())
                values.Add(key, $"[{string.Join(CellSeparator, items)}]");
        }

        // Cuts the zeros at the end but keeps at least told numbers. With told at 5, the rates
        // 3,0,0,0,0,2,0 keep six, since the last one above zero has index 5; all zeros give -1 + 1
        // = 0, so five are kept. The array must be at least told long, which the setters see to by
        // fitting it to the full count.
        static string JoinRates(int[] rates, int told) => JsonHelper.Join(rates[..Math.Max(Array.FindLastIndex(rates, static rate => rate != 0) + 1, told)]);
    }
}
