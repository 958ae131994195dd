using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Proves every level: its form, and that it can be played and won.</summary>
internal static partial class LevelCheck
{
    private const string Root = "levels/Classic/";

    /// <summary>Levels so near to each other must not look the same.</summary>
    private const int Memory = 15;

    private static readonly (string Folder, LevelType Type)[] _folders =
        [("Levels", LevelType.Saga), ("RewardRush", LevelType.Rush), ("Adventure", LevelType.Adventure), ("BrainOut", LevelType.BrainOut)];

    /// <summary>Every level with its name, such as "Levels/12", in the order in which they are played.</summary>
    public static IEnumerable<(string Name, LevelType Type)> Names() =>
        from folder in _folders
        from file in Assets.Files(Root + folder.Folder, "*.txt")
        let name = file[Root.Length..^".txt".Length]
        // The game would never look for another name.
        where NumberedName().IsMatch(name)
        orderby Array.IndexOf(_folders, folder), NumbersIn(name).First(), NumbersIn(name).Last()
        select (name, folder.Type);

    public static string FileOf(string name) => $"{Root}{name}.txt";

    public static IEnumerable<string> Run()
    {
        var faults = new List<string>();
        Dictionary<string, LevelData> levels = [];
        foreach ((string name, LevelType type) in Names())
            if (Read(name, type, faults) is { } level)
                levels.Add(name, level);
        if (faults.Count == 0)
            CheckWays(levels, faults);
        CheckNotes(levels, faults);
        return faults;
    }

    /// <summary>No way through the levels has a hole.</summary>
    private static void CheckWays(Dictionary<string, LevelData> levels, List<string> faults)
    {
        // The other set of some levels lies in a folder of its own.
        LevelData[] saga = [.. levels.Where(level => level.Key == $"Levels/{level.Value.Level}").Select(level => level.Value)];
        CheckOrder(saga, faults);
        foreach (string name in Missing(levels))
            faults.Add($"{Root}{name}.txt: is missing");
    }

    /// <summary>Reads a level and adds what is wrong with it.</summary>
    public static LevelData? Read(string name, LevelType type, List<string> faults)
    {
        string file = FileOf(name);
        try
        {
            string text = Assets.Text(file);
            LevelData level = LevelData.Deserialize(text);
            (level.LevelType, level.Level) = (type, NumbersIn(name).First());
            faults.AddRange(Check(text, level).Select(fault => $"{file}: {fault}"));
            return level;
        }
        catch (FormatException error)
        {
            faults.Add($"{file}: {error.Message}");
            return null;
        }
    }

    /// <summary>What is wrong with a level.</summary>
    private static IEnumerable<string> Check(string text, LevelData level)
    {
        // The game forgives much: what it doesn't understand it would silently leave out.
        if (FindMisunderstanding(text, level.Serialize()) is { } misunderstanding)
        {
            yield return misunderstanding;
            yield break;
        }
        List<string> faults = CheckBoard(level);
        foreach (string fault in faults)
            yield return fault;
        for (int i = 0; i < level.VariantDatas.Count && faults.Count == 0; i++)
            foreach (string fault in CheckVariant(LevelData.Deserialize(text), i))
                yield return $"kinder board {i + 1}: {fault}";
    }

    /// <summary>Where a text says something else than what the game reads in it; none when it doesn't.</summary>
    private static string? FindMisunderstanding(string text, string understood)
    {
        if (text == understood)
            return null;
        if (!text.EndsWith(JsonHelper.Close) || text.Any(char.IsControl))
            return "is no single line that ends with ']'";
        List<string> faults = FindMisread(text, understood);
        KeyValueList said = KeyValueList.Deserialize(text);
        KeyValueList.Deserialize(understood).Traverse((key, _) =>
        {
            if (!said.HasKey(key))
                faults.Add($"'{key}' is missing");
        });
        return faults.FirstOrDefault("a key stands there twice, in another place than usual, or with an open bracket");
    }

    /// <summary>What a text says, and the game reads otherwise.</summary>
    public static List<string> FindMisread(string text, string understood)
    {
        KeyValueList read = KeyValueList.Deserialize(understood);
        var faults = new List<string>();
        KeyValueList.Deserialize(text).Traverse((key, value) =>
        {
            if (!read.HasKey(key))
                faults.Add($"'{key}:{value}' means nothing here");
            else if (key == "i" && value != read.GetValue(key))
                faults.Add($"a board of {read.GetValue("g")} x {read.GetValue("h")} has {value!.Split(LevelData.CellSeparator).Length} cells");
            else if (value != read.GetValue(key))
                faults.Add($"the game reads '{key}:{value}' as '{key}:{read.GetValue(key)}'");
        });
        return faults;
    }

    private static List<string> CheckBoard(LevelData level)
    {
        var board = new LevelBoard(level);
        // What follows would stumble over things that are missing.
        if (board.Faults.Count > 0)
            return board.Faults;
        BoardRules.Check(board);
        GoalRules.Check(board);
        LaneRules.Check(board);
        LessonRules.Check(board);
        return board.Faults;
    }

    /// <summary>Puts the cars of a kinder board in place of the level's own.</summary>
    private static IEnumerable<string> CheckVariant(LevelData level, int variant)
    {
        foreach (VariantItemData item in level.VariantDatas[variant].ItemDatas)
        {
            if (!level.HasEntity(item.Row, item.Column, EntityType.Car))
                return [$"row {item.Row}, column {item.Column}: changes a car that is not there"];
            string[] things = level.Cells[item.Row, item.Column].Split(LevelData.EntitySeparator);
            int car = Array.FindIndex(things, thing => thing.StartsWith(LevelData.Serialize(EntityType.Car, Direction.None)[..^1]));
            things[car] = LevelData.Serialize(EntityType.Car, item.Color, item.Direction);
            level.Cells[item.Row, item.Column] = string.Join(LevelData.EntitySeparator, things);
        }
        return CheckBoard(level);
    }

    private static void CheckOrder(LevelData[] saga, List<string> faults)
    {
        string[] boards = Array.ConvertAll(saga, level => LevelData.JoinCells(level.Cells));
        for (int i = 0; i < saga.Length; i++)
        {
            string file = $"{Root}Levels/{saga[i].Level}.txt";
            if (saga[i].Level != i + 1)
            {
                faults.Add($"{Root}Levels/{i + 1}.txt: is missing: levels are numbered from 1 without gaps");
                return;
            }
            if (saga[i].HardLevel != LevelConfig.IsHardLevel(i + 1))
                faults.Add($"{file}: {(i + 1 < LevelConfig.StartHardLevel ? "tables/hard-levels.csv" : "the rule in LevelConfig.cs")} says that it is{(saga[i].HardLevel ? "n't hard: leave out k:1" : " hard: write k:1")}");
            if (Array.LastIndexOf(boards, boards[i], Math.Max(i - 1, 0), Math.Min(i, Memory)) is var other and >= 0)
                faults.Add($"{file}: looks like level {other + 1}");
        }
        if (saga.Length % Configs.AMOUNTLEVEL_PERMAP != 0)
            faults.Add($"{Root}Levels/{saga.Length + 1}.txt: is missing: the last area is not complete");
    }

    /// <summary>The levels without which a ladder has a hole.</summary>
    private static IEnumerable<string> Missing(Dictionary<string, LevelData> levels) => Enumerable.Range(1, RushConfig.MaxLevel)
        .Select(level => $"RewardRush/Level{level}/1")
        .Concat(Enumerable.Range(1, AdventureConfig.MaxLevel).Select(level => $"Adventure/Level{level}/1"))
        .Concat(Enumerable.Range(1, BrainOutConfig.Instance.LevelCount).Select(level => $"BrainOut/{level}"))
        .Where(name => !levels.ContainsKey(name));

    /// <summary>The notes on all levels, how bots fared with them, must speak of the levels that there are.</summary>
    private static void CheckNotes(Dictionary<string, LevelData> levels, List<string> faults)
    {
        Dictionary<string, TableRow> notes = Assets.Table(Odds.Notes).DistinctBy(row => row["level"]).ToDictionary(row => row["level"]);
        foreach ((string name, LevelData level) in levels)
            if (!notes.Remove(Odds.NameIn(name), out TableRow? note))
                faults.Add($"{Odds.Notes}: says nothing of {name}");
            else if (note["moves"] != level.MoveCount.ToText())
                faults.Add(note.Fault($"level {note["level"]} has {level.MoveCount} moves").Message);
        // Levels that can't be read have been told of.
        faults.AddRange(notes.Values.ExceptBy(Names().Select(static level => Odds.NameIn(level.Name)), static note => note["level"]).Select(static note => note.Fault($"there is no level {note["level"]}").Message));
    }

    [GeneratedRegex("/[1-9][0-9]*$")]
    private static partial Regex NumberedName();

    private static IEnumerable<int> NumbersIn(string name) =>
        name.Split('/').Select(part => part.Replace("Level", "").ToInt(0)).Where(number => number > 0);
}
