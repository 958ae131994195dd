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
        board.Board.Events.AddListener(MainGameEventID.TurnFinished, () => done += board.IsDone ? "+" : "-");
        Routine round = board.StartRoutine(board.Play());
        for (int frame = 0; frame < 60 * 120 && !round.Finished; frame++)
            Stage.Step(1 / 60f);
        return done;
    }
}
