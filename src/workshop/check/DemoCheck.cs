/*
 * Plays the game's short demonstrations without a player and reports those whose data or outcome
 * is wrong. Run gathers them, drops repeats and hands each to FindFault, which looks at the
 * board's text and the launch pads first and only then lets Play run a round on a newly opened
 * stage. Play answers with one sign for each finished turn, and FindFault compares these with the
 * signs it expects. Files that no demonstration uses are reported last.
 */
using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Checks;

/// <summary>Plays every demonstration that the game can show: the hand presses launch pads, and what it is about is reached with its last move.</summary>
internal static class DemoCheck
{
    /// <summary>
    /// A round gets at most 120 seconds of game time, about 7200 frames, so one that never finishes
    /// still ends and is judged by the signs it has so far.
    /// </summary>
    private const float Frame = 1f / 60, LongestRound = 120;

    /// <summary>Whatever the game shows of an element, a goal or a helper car.</summary>
    private static IEnumerable<InfoController> Shown =>
    [
        .. Enum.GetValues<EntityType>().SelectMany(static type => new[] { Info.CreateInfo(type, isNew: false), Info.CreateInfo(type, isNew: true) })
            .OfType<InfoController>(),
        .. from car in Enum.GetValues<SpecialCarType>()
           from goal in Enum.GetValues<TargetType>()
           select Info.CreateInfo(car, goal) into skill
           where skill != null
           select skill,
    ];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        // The same file with another goal counts as another demonstration and is played too.
        InfoController[] shown = [.. Shown.DistinctBy(static demo => (demo.File, demo.Goal))];
        foreach (InfoController demo in shown)
            proof.Try(() =>
            {
                // What stands before the fault's first colon serves to find its place in the file:
                // for "deploy 3 2: there is no launch pad" that is "deploy 3 2".
                if (FindFault(demo, InfoController.Order) is { } fault)
                    proof.Faults.Add($"{Reading.PlaceOf(demo.File, fault.Split(':')[0])}: {fault}");
            }, demo.File);
        foreach (string file in Assets.Files("demos", "*.txt").Except(shown.Select(static demo => demo.File)))
            proof.Holds(false, $"{file}: explains nothing: see Info.Choosing.cs");
        return proof.Faults.Distinct();
    }

    /// <summary>What is wrong with a demonstration in some colours; none when nothing is.</summary>
    public static string? FindFault(InfoController demo, IReadOnlyList<EntityColor> colors)
    {
        LevelData level = demo.Load(colors);
        string board = Assets.Text(demo.File).Split('\n').First(static line => line != "" && !line.StartsWith('#'));
        if (!board.EndsWith(JsonHelper.Close) || board.Count('[') != board.Count(']'))
            return "a bracket of its board is missing";
        // The board is read, written again and compared with its own text; only the first
        // difference is told.
        if (LevelCheck.FindMisread(board, LevelData.Deserialize(board).Serialize()) is [var misread, ..])
            return misread;
        // The signs expected below need at least one step: with none, new string would get a
        // length of -1 and throw.
        if (demo.Text == "" || demo.Steps.Count == 0)
            return "says or shows nothing";
        foreach (InfoStep step in demo.Steps)
            if (!IsPad(level, step))
                return $"deploy {step.Row} {step.Column}: there is no launch pad";
        string done = Play(demo, colors);
        // With three steps only "--+" passes. "-+" lacks a turn, and "-++" has the goal reached
        // one move early.
        return done == new string('-', demo.Steps.Count - 1) + "+" ? null
            : done.Length < demo.Steps.Count ? "doesn't come to its end" : "reaches what it is about, but not with its last move alone";
    }

    /// <summary>
    /// Rows and columns count from 0. The bounds come first, so that HasEntity is asked only about
    /// cells on the board.
    /// </summary>
    private static bool IsPad(LevelData level, InfoStep step) =>
        step.Row >= 0 && step.Row < level.Cells.GetRowCount() && step.Column >= 0 && step.Column < level.Cells.GetColumnCount()
        && level.HasEntity(step.Row, step.Column, EntityType.Deployer);

    /// <summary>Plays one round and writes for each move whether the goal is reached.</summary>
    private static string Play(InfoController demo, IReadOnlyList<EntityColor> colors)
    {
        Stage.Open(seed: 1);
        (Stage.Log.Quiet, Stage.Log.Strict) = (true, true);
        new StageObject("Camera").Add<Camera>();
        StageObject canvas = new StageObject("Canvas").Add<Canvas>().Object;
        InfoBoard board = new StageObject("Scene").Add<InfoBoard>();
        board.Construct(demo, colors, Layout.Get("screen-element-introduction").Build(canvas.Transform));
        string done = "";
        // Listens before the round starts, so that no turn goes unwritten.
        board.Board.Events.AddListener(MainGameEventID.TurnFinished, () => done += IsReached(board.Board) ? "+" : "-");
        Routine round = board.StartRoutine(board.Play());
        for (float time = 0; time < LongestRound && !round.Finished; time += Frame)
            Stage.Step(Frame);
        return done;
    }

    /// <summary>
    /// Without a target type, the goal is that no cars are left.
    /// </summary>
    private static bool IsReached(Board board) => board.TargetType == TargetType.None ? board.Cars.Count == 0 : board.TargetController.Finished;
}
