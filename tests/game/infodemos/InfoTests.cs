/*
 * Checks the demonstrations that explain goals and helper cars, in two ways. DemoCheck searches
 * single demonstrations for faults, with the colours in several orders. PlayLevel plays a seeded
 * level and writes down its state after each move; the same level is played with and without
 * demonstrations opened in between, and the two logs must be equal. There Send deploys a car,
 * AwaitTurn steps until the next move, and Disturb opens a demonstration through Demonstrate at a
 * chosen frame.
 */
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Tests.Game.InfoDemos;

public sealed class InfoTests : GameTest
{
    private const int LastTurn = 4;

    private static readonly EntityColor[] _colors = [.. Enums.EntityColors];

    /// <summary>
    /// The names come from the files themselves, so a new text in the demos folder is tested
    /// without a change here.
    /// </summary>
    public static TheoryData<string> Names => [.. Assets.Files("demos", "*.txt").Select(file => System.IO.Path.GetFileNameWithoutExtension(file)).Order()];

    /// <summary>Each demonstration reaches what it is about with its last move, in whatever colours the level has, and begins anew.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void EachReachesItsGoalWithItsLastMove(string name)
    {
        for (int turn = 0; turn < _colors.Length; turn++)
        {
            // Turns the list round: at turn 2 the third colour leads and the first two come last.
            // Each colour so takes each place once, without trying all orders.
            EntityColor[] colors = [.. _colors.Skip(turn), .. _colors.Take(turn)];
            Assert.Null(DemoCheck.FindFault(new InfoController(name), colors));
        }
    }

    /// <summary>What a helper car does is shown on what the level asks for.</summary>
    [Fact]
    public void HelperCarsShowTheirSkillOnEveryGoal()
    {
        foreach (SpecialCarType car in new[] { SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar })
            foreach (TargetType goal in Enum.GetValues<TargetType>())
                Assert.Null(DemoCheck.FindFault(Info.CreateInfo(car, goal)!, _colors));
    }

    [Fact]
    public void EveryGoalHasADemonstrationAndWhatExplainsItselfHasNone()
    {
        foreach (TargetType goal in Enum.GetValues<TargetType>())
            Assert.NotNull(Info.CreateInfo(goal));
        int calls = 0;
        // Where there is nothing to show, Play must call back at once, or whoever waits for the
        // end would wait for ever.
        Info.Play(Info.CreateInfo(EntityType.Deployer, isNew: true), () => calls++);
        Assert.Equal((1, false), (calls, Info.Active));
    }

    /// <summary>
    /// Opened at any moment, while cars drive, while a helper car is chosen or on the last move, a demonstration leaves the level as it
    /// was, to the last random number.
    /// </summary>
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
        GamePrefs.AddClowns(1);
        LevelScene.Build();
        AwaitTurn(static _ => { });
        MainGame game = MainGame.Instance!;
        string log = "";
        for (int turn = 0; turn < LastTurn && game.Playing; turn++)
            Send(turn, 15 + 40 * turn);
        // The level may be over before the four turns are; the log up to there is compared all the
        // same.
        if (!game.Playing)
            return log;

        TapAt(game.GetBoosterButton(SpecialCarType.Clown)!.Transform.Position);
        Disturb();
        Assert.Equal(CarType.Clown, game.CurrentCarType);
        Send(1, 30);
        // Makes the next car the last one, so that the demonstration at frame 50 falls into the
        // final move.
        game.RemainingMoves = 1;
        Disturb();
        Send(2, 50);
        return log;

        void Send(int turn, int moment)
        {
            Cell? pad = null;
            // Browsing goes on while the callback returns true, so it stops at the first cell with
            // an Id of at least 8 * turn once a pad is known. Turn 0 takes the first pad, later
            // turns one further on, if there is one.
            game.Board.BrowseCells(cell => (pad = cell.GetDeployDirection() == Direction.None ? pad : cell) == null || cell.Id < 8 * turn);
            game.Deploy(pad!.Row, pad.Column);
            AwaitTurn(frame =>
            {
                if (frame == moment)
                    Disturb();
            });
            // The random value is part of the log, so a demonstration that draws from the level's
            // generator is found out even if the board looks the same.
            log += $"{game.Score} {game.RemainingMoves} {game.CurrentCarType} {Stage.Random.Value}\n";
            log += LevelData.JoinCells(game.Board.GetCellJsons()) + "\n";
        }

        void Disturb()
        {
            if (isDisturbed)
                Demonstrate();
        }
    }

    private static void AwaitTurn(Action<int> disturb)
    {
        int frame = 0;
        // Steps at least once, as the board may still be open right after a car is sent. After the
        // last move it needn't open again, so ten seconds are enough then; 3000 frames are the
        // limit.
        do
        {
            disturb(frame);
            SkipTalk();
            Stage.Step(1 / 60f);
        }
        while (++frame < 3000 && !(MainGame.Instance is { Playing: true } game && (game.Board.Interactable || game.RemainingMoves == 0 && frame > 600)));
    }

    private static void Demonstrate()
    {
        int closed = 0;
        Info.Play(MainGame.Instance!.TargetType, () => closed++);
        // These steps aren't counted in the frames of AwaitTurn, so the level has to stand still
        // during them for both logs to agree.
        for (int frame = 0; closed == 0 && frame < 1200; frame++)
        {
            // The demonstration runs undisturbed for 500 frames. Then Escape is down for one frame
            // in twenty (520, 540 and so on), so that each is a new press.
            Stage.Input.ReportKey(Key.Escape, frame > 500 && frame % 20 == 0);
            Stage.Step(1 / 60f);
        }
        Stage.Input.ReportKey(Key.Escape, false);
        Assert.Equal(1, closed);
    }
}
