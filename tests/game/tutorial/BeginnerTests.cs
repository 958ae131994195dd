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
        Assert.Equal([2, 5, 9], hints);
        counter.Increase();
        counter.Reset();
        Assert.Equal("0/5", counter.ToString());
    }

    /// <param name="isShown">Whether the second wrong press is answered with a demonstration.</param>
    [Theory]
    [InlineData(3, true)]
    [InlineData(6, false)]
    public void WhoPressesWhereNothingCanBeSentIsShownHowItGoes(int level, bool isShown)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.CurrentLevel = level;
        LevelScene.Build();
        Pass(2);
        MainGame game = MainGame.Instance!;
        for (int i = 0; i < 1800 && !(game is { Playing: true, Tutorial: null } && game.Board.Interactable); i++)
        {
            SkipTalk();
            FollowLesson();
            Stage.Step(1 / 30f);
        }
        Vector3 place = game.Board.GetCell(game.Board.RowCount / 2, game.Board.ColumnCount / 2)!.Position;
        TapAt(place);
        Pass(16);
        Assert.False(Info.Active);
        TapAt(place);
        Pass(8);
        Assert.Equal(isShown, Info.Active);
    }
}
