/*
 * Looks up the first argument in a table of tasks and hands the arguments on to the one it finds,
 * whose return value is the result of the command. Names of single levels go through Choose, which
 * gives the full name and the type. Tasks in which bots play go on through Find, which reads a
 * level once and returns a function that makes fresh copies of it; Odds calls it too. Words that
 * fit nothing end in a UsageException, while a result of 1 means that a check or a random board
 * has failed.
 */
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Checks levels, and shows them in a line each.</summary>
internal static class LevelCommand
{
    /// <summary>
    /// The last two are asked for by processes that Odds and SecondGame start. Their names are
    /// taken from there, so that both ends use the same word.
    /// </summary>
    private static readonly (string Name, Func<Arguments, int> Run)[] _tasks =
        [("check", Check), ("list", List), ("play", Play), ("stars", SetStars), ("odds", Odds.Write), ("random", PlayRandom),
        (SecondGame.Task, SecondGame.Answer), (Odds.Job, Odds.Answer)];

    /// <summary>
    /// Without a match FirstOrDefault gives a tuple of nulls; its Run is null then, and the
    /// exception is thrown.
    /// </summary>
    public static int Run(Arguments arguments)
    {
        string wanted = arguments.Need("the task");
        return (_tasks.FirstOrDefault(task => task.Name == wanted).Run ?? throw new UsageException($"nobody can '{wanted}' levels"))(arguments);
    }

    private static int Check(Arguments arguments)
    {
        List<string> faults = arguments.Next() is { } name ? CheckOne(name) : [.. LevelCheck.Run()];
        faults.ForEach(Console.WriteLine);
        return faults.Count == 0 ? 0 : 1;
    }

    private static List<string> CheckOne(string wanted)
    {
        var faults = new List<string>();
        (string name, LevelType type) = Choose(wanted);
        // The level itself is dropped here: what counts are the faults that Read adds to the list.
        LevelCheck.Read(name, type, faults);
        return faults;
    }

    private static int List(Arguments arguments)
    {
        string? folder = arguments.Next();
        foreach ((string name, LevelType type) in LevelCheck.Names())
            if (folder == null || name.StartsWith(folder))
                Console.WriteLine(LevelCheck.Read(name, type, []) is { } level ? Describe(name, level) : $"{name,-22} can't be read");
        return 0;
    }

    private static int Play(Arguments arguments)
    {
        int games = (int)arguments.Get("games", 20f);
        int variant = (int)arguments.Get("kinder", 0f);
        string wantedBot = arguments.Get("bot", "");
        Bot[] bots = [.. Bot.All.Where(bot => wantedBot == "" || bot.Name == wantedBot)];
        while (arguments.Next() is { } wanted)
        {
            (string name, Func<LevelData> read, bool hasGarage) = Find(wanted);
            Console.WriteLine($"{name,-22} {string.Join("  ", bots.Select(bot => $"{bot.Name} {Describe(bot.Win(read, hasGarage, games, variant), games, read())}"))}");
        }
        return 0;
    }

    /// <summary>
    /// Average throws on an empty list, so no wins are answered first. The share is of all games,
    /// the averages are of the won ones: 5 wins in 20 games give 0.25, and the moves left are those
    /// of the 5.
    /// </summary>
    private static string Describe(List<(int Score, int MovesLeft)> wins, int games, LevelData level) => wins.Count == 0
        ? "0.00"
        : $"{(float)wins.Count / games:0.00} ({wins.Average(win => win.MovesLeft):0.0} left, {wins.Average(win => win.Score):0} points, {wins.Average(win => StarScores.Count(level, win.Score)):0.0} stars)";

    private static int SetStars(Arguments arguments)
    {
        int games = (int)arguments.Get("games", 20f);
        while (arguments.Next() is { } wanted)
        {
            (string name, Func<LevelData> read, bool hasGarage) = Find(wanted);
            Console.WriteLine($"{name,-22} {StarScores.Set(name, read, hasGarage, games)}");
        }
        return 0;
    }

    /// <summary>A level for bots, by its name; those of the map by their number, too.</summary>
    public static (string Name, Func<LevelData> Read, bool HasGarage) Find(string wanted)
    {
        (string name, LevelType type) = Choose(wanted);
        LevelData level = LevelCheck.Read(name, type, []) ?? throw new UsageException($"'{wanted}' can't be read: workshop levels check {name}");
        string text = level.Serialize();
        // Levels of the map have the garage only from the number on that unlocks it; the other
        // types have it at any number.
        bool hasGarage = type != LevelType.Saga || level.Level >= LevelUnlockFunctionTableAsset.Instance.UnlockGarage;
        return (name, Read, hasGarage);

        // Bots ask for it thousands of times.
        LevelData Read()
        {
            // A new object for each call, so that what one game changes in its level doesn't reach
            // the next. Type and number are set again on each copy, whatever the text says of
            // them.
            LevelData read = LevelData.Deserialize(text);
            (read.LevelType, read.Level) = (type, level.Level);
            return read;
        }
    }

    /// <summary>
    /// The full name fits, or what follows "Levels/": 12 finds Levels/12. No match leaves the name
    /// null.
    /// </summary>
    private static (string Name, LevelType Type) Choose(string wanted)
    {
        (string name, LevelType type) = LevelCheck.Names().FirstOrDefault(level => level.Name == wanted || level.Name == $"Levels/{wanted}");
        return name != null ? (name, type) : throw new UsageException($"there is no level '{wanted}'; write 12 or RewardRush/Level3/1");
    }

    /// <summary>Plays random moves on random boards, to see that every turn ends. Prints the first board on which one fails.</summary>
    private static int PlayRandom(Arguments arguments)
    {
        int turns = (int)arguments.Get("turns", 100_000f);
        int seed = 0;
        // The count is looked at between boards, so the last one is played to its end even if that
        // makes more turns than asked. As the seed goes up by one per board from 0, it is also the
        // number of boards at the end.
        for (int played = 0; played < turns; seed++)
        {
            string[] script = new RandomScript(seed).Create(moves: 30);
            using var output = new StringWriter();
            Stage.Open(seed);
            Stage.Log.Strict = true;
            try
            {
                BoardScript.Play(script, output);
            }
            catch (Exception error) when (error is StageException or InvalidOperationException)
            {
                Console.Error.WriteLine(error);
                Console.WriteLine(string.Join('\n', script));
                return 1;
            }
            // Split gives one piece more than "turn " occurs, so 31 occurrences count as 30 turns.
            played += output.ToString().Split("turn ").Length - 2;
        }
        Console.WriteLine($"{turns} turns on {seed} boards: all of them ended");
        return 0;
    }

    private static string Describe(string name, LevelData level)
    {
        string size = $"{level.Cells.GetRowCount()} x {level.Cells.GetColumnCount()}";
        // The position of a name serves as the index into CarRates, so the colours must be
        // numbered from 0 without gaps.
        string colors = string.Concat(Enum.GetNames<EntityColor>().Where((_, color) => level.CarRates.Get(color, 0) > 0).Select(color => color[0]));
        string remarks = string.Join(", ", new[]
        {
            level.HardLevel ? "hard" : "",
            level.NewEntityType == EntityType.None ? "" : $"new: {level.NewEntityType}",
            level.Tutorial == "" ? "" : "lesson",
            level.VariantDatas.Count == 0 ? "" : $"{level.VariantDatas.Count} kinder boards",
        }.Where(remark => remark != ""));
        return $"{name,-22} {size}  {level.MoveCount,2} moves  {colors,-5} {level.TargetType} x {level.TargetCount}  {remarks}".TrimEnd();
    }
}
