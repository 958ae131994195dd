using Tesmer;

namespace TootleTown.Tests.Game.InfoDemos;

public sealed class InfoTests : GameTest
{
    private static readonly EntityColor[] _colors = [EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Yellow, EntityColor.Purple];

    public static TheoryData<string> Names => [.. Assets.Files("demos", "*.txt").Select(file => System.IO.Path.GetFileNameWithoutExtension(file)).Order()];

    /// <summary>Each demonstration reaches what it is about with its last move, in whatever colours the level has, and begins anew.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void EachReachesItsGoalWithItsLastMove(string name)
    {
        for (int turn = 0; turn < _colors.Length; turn++)
        {
            EntityColor[] colors = [.. _colors.Skip(turn), .. _colors.Take(turn)];
            Assert.Equal(Expected(new InfoController(name), colors), Play(new InfoController(name), colors));
        }
    }

    /// <summary>What a helper car does is shown on what the level asks for.</summary>
    [Fact]
    public void HelperCarsShowTheirSkillOnEveryGoal()
    {
        foreach (SpecialCarType car in new[] { SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar })
            foreach (TargetType goal in Enum.GetValues<TargetType>())
            {
                InfoController demo = Info.CreateInfo(car, goal)!;
                Assert.Equal(Expected(demo, _colors), Play(demo, _colors));
            }
    }

    [Fact]
    public void EveryGoalHasADemonstrationAndWhatExplainsItselfHasNone()
    {
        foreach (TargetType goal in Enum.GetValues<TargetType>())
            Assert.NotNull(Info.CreateInfo(goal));
        int calls = 0;
        Info.Play(Info.CreateInfo(EntityType.Deployer, isNew: true), () => calls++);
        Assert.Equal((1, false), (calls, Info.Active));
    }

    /// <summary>Opened at any moment, also while cars drive, a demonstration leaves the level as it was, to the last random number.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(12)]
    [InlineData(25)]
    [InlineData(40)]
    [InlineData(58)]
    [InlineData(77)]
    [InlineData(101)]
    [InlineData(130)]
    [InlineData(166)]
    [InlineData(209)]
    public void TheLevelNoticesNothingOfIt(int level) => Assert.Equal(PlayLevel(level, isDisturbed: false), PlayLevel(level, isDisturbed: true));

    private static string PlayLevel(int level, bool isDisturbed)
    {
        Stage.Open(seed: 1);
        Stage.Log.Strict = true;
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.CurrentLevel = level;
        LevelScene.Build();
        AwaitTurn(static _ => { });
        string log = "";
        for (int turn = 0; turn < 4 && MainGame.Instance!.Playing; turn++)
        {
            Board board = MainGame.Instance.Board;
            Cell? pad = null;
            board.BrowseCells(cell => (pad = cell.GetDeployDirection() == Direction.None ? pad : cell) == null || cell.Id < 8 * turn);
            MainGame.Instance.Deploy(pad!.Row, pad.Column);
            int moment = 15 + 40 * turn;
            AwaitTurn(frame =>
            {
                if (isDisturbed && frame == moment)
                    Demonstrate();
            });
            log += $"{MainGame.Instance.Score} {MainGame.Instance.RemainingMoves} {MainGame.Instance.CurrentCarType} {Stage.Random.Value}\n";
            log += LevelData.JoinCells(board.GetCellJsons()) + "\n";
        }
        return log;
    }

    private static void AwaitTurn(Action<int> disturb)
    {
        int frame = 0;
        do
        {
            disturb(frame);
            SkipTalk();
            Stage.Step(1 / 60f);
        }
        while (++frame < 3000 && !(MainGame.Instance is { Playing: true } game && game.Board.Interactable));
    }

    private static void Demonstrate()
    {
        int closed = 0;
        Info.Play(MainGame.Instance!.TargetType, () => closed++);
        for (int frame = 0; frame < 600 || closed == 0 && frame < 1200; frame++)
        {
            Stage.Input.ReportKey(Key.Escape, frame > 500 && frame % 20 == 0);
            Stage.Step(1 / 60f);
        }
        Assert.Equal(1, closed);
    }

    private static bool IsReached(Board board) => board.TargetType == TargetType.None ? board.Cars.Count == 0 : board.TargetController.Finished;

    private static string Expected(InfoController demo, EntityColor[] colors)
    {
        demo.Load(colors);
        return new string('-', demo.Steps.Count - 1) + "+";
    }

    /// <summary>Plays one round and writes for each move whether the goal is reached.</summary>
    private static string Play(InfoController demo, EntityColor[] colors)
    {
        Stage.Open(seed: 1);
        Stage.Log.Strict = true;
        new StageObject("Camera").Add<Camera>();
        StageObject canvas = new StageObject("Canvas").Add<Canvas>().Object;
        InfoBoard board = new StageObject("Scene").Add<InfoBoard>();
        board.Construct(demo, colors, Layout.Get("screen-element-introduction").Build(canvas.Transform));
        string done = "";
        board.Board.Events.AddListener(MainGameEventID.TurnFinished, () => done += IsReached(board.Board) ? "+" : "-");
        Routine round = board.StartRoutine(board.Play());
        for (int frame = 0; frame < 60 * 120 && !round.Finished; frame++)
            Stage.Step(1 / 60f);
        return done;
    }
}
