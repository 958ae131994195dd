/*
 * Tests the help for beginners: how often it comes, and what sets it off. BeginAfterLesson starts
 * a level and plays through its lesson, so that a test begins with a board that takes input. The
 * test then makes useless moves and watches whether Info shows the demonstration. Time runs in
 * steps, and the loops that wait have an upper limit.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Tutorials;

public sealed class BeginnerTests : GameTest
{
    [Fact]
    public void HelpComesLaterEachTime()
    {
        var counter = new StartStepCounter(new StartStep(2, 1));
        var hints = new List<int>();
        for (int i = 1; i <= 12; i++)
        {
            counter.Increase();
            if (!counter.Over)
                continue;
            hints.Add(i);
            counter.NextStep();
        }
        // The first hint takes 2 steps, and each later one takes one more: 2, then 3, then 4.
        Assert.Equal([2, 5, 9], hints);
        counter.Increase();
        counter.Reset();
        // The count stood at 4 of 5. Reset clears the count but keeps the longer wait.
        Assert.Equal("0/5", counter.ToString());
    }

    /// <param name="isShown">Whether the second wrong press is answered with a demonstration.</param>
    [Theory]
    [InlineData(3, true)]
    [InlineData(6, false)]
    public void WhoPressesWhereNothingCanBeSentIsShownHowItGoes(int level, bool isShown)
    {
        MainGame game = BeginAfterLesson(level);
        Vector3 place = game.Board.GetCell(game.Board.RowCount / 2, game.Board.ColumnCount / 2)!.Position;
        TapAt(place);
        Pass(16);
        Assert.False(Info.Active);
        // A single wrong press may be a slip, so only the second one counts, and only on level 3
        // of the two tried.
        TapAt(place);
        Pass(8);
        Assert.Equal(isShown, Info.Active);
    }

    /// <summary>First how the goal is reached, then a move for the car that comes next.</summary>
    [Fact]
    public void WhoSendsCarsWhereTheyMatchNothingIsShownHowItGoes()
    {
        MainGame game = BeginAfterLesson(3);
        for (int turn = 0; turn < 6 && !Info.Active; turn++)
        {
            Cell pad = FindUselessPad(game);
            game.Deploy(pad.Row, pad.Column);
            // Waits ten seconds at most, until the board takes input again or the demonstration
            // appears.
            for (int i = 0; i < 300 && !Info.Active && !game.Board.Interactable; i++)
                Stage.Step(1 / 30f);
        }
        Assert.True(Info.Active);
        // OfType drops the children without the component, and Single demands that exactly one has
        // it.
        HintController hints = game.Board.Transform.Children.Select(static child => child.Object.Get<HintController>()).OfType<HintController>().Single();
        Info.Instance!.Skip();
        for (int i = 0; i < 300 && !game.Board.Interactable; i++)
            Stage.Step(1 / 30f);
        // The hint for the next car comes only after the demonstration was skipped and the board
        // takes input again.
        Assert.True(hints.IsShowing);
    }

    private static MainGame BeginAfterLesson(int level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.CurrentLevel = level;
        LevelScene.Build();
        Pass(2);
        MainGame game = MainGame.Instance!;
        // At 30 steps a second this allows a minute to get past talk and lesson.
        for (int i = 0; i < 1800 && !(game is { Playing: true, Tutorial: null } && game.Board.Interactable); i++)
        {
            SkipTalk();
            FollowLesson();
            Stage.Step(1 / 30f);
        }
        return game;
    }

    private static Cell FindUselessPad(MainGame game)
    {
        Cell? useless = null;
        game.Board.BrowseCells(cell =>
        {
            Direction way = cell.GetDeployDirection();
            if (way == Direction.None)
                return true;
            // A pad is useless if the current car, sent from it, matches nothing at the cell where
            // it comes to a halt.
            Cell end = game.Board.GetEndCell(cell, way, SpecialCarType.None);
            List<Car> matching = [];
            game.Board.GetMatchingCars(game.CurrentCarType.GetEntityColor(), way, end.Row, end.Column, matching);
            useless = matching.Count == 0 ? cell : useless;
            // True goes on to the next cell, so the search ends with the first useless pad.
            return useless == null;
        });
        return useless!;
    }
}
