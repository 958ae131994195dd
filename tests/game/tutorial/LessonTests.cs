/*
 * Plays real levels to see that their lessons can be followed to the end, interrupted and left,
 * and checks that lesson texts survive reading and writing. Begin stores the progress and builds
 * the level, so it has to run before Level is used. The tests then step frame by frame, skipping
 * talks and following the lesson, until Level.Tutorial is gone or asks for a cell.
 */
using Brenvik;
using Tesmer;
using Tesmer.Tutorials;

namespace TootleTown.Tests.Game.Tutorials;

public sealed class LessonTests : GameTest
{
    private static MainGame Level => MainGame.Instance!;

    /// <param name="said">Words of the bubbles, in their order.</param>
    [Theory]
    [InlineData(1, "3 cars", "yellow car", "other boxes")]
    [InlineData(2, "4 cars", "turns into")]
    [InlineData(3, "up and down")]
    [InlineData(4, "clear the way", "other ambulances")]
    [InlineData(5)]
    [InlineData(8, "Click the Rainbow Bus", "Now send the Rainbow Bus")]
    [InlineData(20, "your garage", "garage is full")]
    [InlineData(26, "Click the Tow Truck", "clears what’s ahead")]
    [InlineData(43, "Click the Police Car", "whole lane")]
    public void ALessonIsPlayedByWhatItShowsAndThenLeavesTheLevelToThePlayer(int level, params string[] said)
    {
        List<string> heard = [];
        Begin(level);
        Journal.Written += line =>
        {
            if (line.StartsWith("say Lesson"))
                heard.Add(line);
        };
        int frames = 0;
        // The lesson is over when the level plays, has no tutorial and its board takes input. 1800
        // frames of 1/30 second allow one minute: a count of 0 would mean that no lesson held the
        // level back, 1800 that it did not end in time.
        for (; frames < 1800 && !(Level is { Playing: true, Tutorial: null } && Level.Board.Interactable); frames++)
        {
            SkipTalk();
            FollowLesson();
            Stage.Step(1 / 30f);
        }
        Assert.InRange(frames, 1, 1799);
        Assert.Equal(said.Length, heard.Count);
        for (int i = 0; i < said.Length; i++)
            Assert.Contains(said[i], TextWithoutMarks(heard[i]));
        Assert.False(TutorialPopup.Showing);
        Assert.True(Level.SettingsEnabled);

        // Any pad can be used again.
        int moves = Level.RemainingMoves;
        Cell? pad = null;
        // Returning true goes on to the next cell. A cell with Direction.None leaves pad null and
        // the browse goes on; the first one with a direction is kept and stops it.
        Level.Board.BrowseCells(cell => (pad = cell.GetDeployDirection() == Direction.None ? null : cell) == null);
        TapAt(pad!.Position);
        for (int i = 0; i < 150; i++)
            Stage.Step(1 / 30f);
        Assert.Equal(moves - 1, Level.RemainingMoves);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(8)]
    public void ALessonGoesOnInAWindowOfAnotherShape(int level)
    {
        Begin(level);
        int moves = Level.RemainingMoves;
        for (int frame = 0; frame < 1800 && Level.Tutorial?.Asked == null; frame++)
        {
            SkipTalk();
            Stage.Step(1 / 30f);
        }
        // The window changes while the lesson waits for a tap, so the asked cell has to be found
        // at its new place.
        Stage.Screen.Resize(531, 1832);
        for (int frame = 0; frame < 900 && Level.Tutorial != null; frame++)
        {
            FollowLesson();
            Stage.Step(1 / 30f);
        }
        Assert.Null(Level.Tutorial);
    }

    [Fact]
    public void OnlyTheLitPadSendsTheCarOfALesson()
    {
        Begin(3);
        Tesmer.Tutorial lesson = AwaitFirstTap();
        Level.Board.BrowseCells(cell =>
        {
            if (cell.Position != lesson.Asked)
                TapAt(cell.Position);
            return true;
        });
        // A tap that sends a car takes Interactable away at once, as the last line shows, so true
        // here means that none of the other taps counted.
        Assert.True(Level.Board.Interactable);
        Assert.True(Level.PlayingTutorial);
        TapAt(lesson.Asked!.Value);
        Assert.False(Level.Board.Interactable);
    }

    [Fact]
    public void ALevelThatIsWonInTheMiddleOfItsLessonLeavesNothingOfIt()
    {
        Begin(3);
        AwaitFirstTap();
        Level.Win(3);
        Pass(24);
        Assert.Null(Level.Tutorial);
        Assert.False(TutorialPopup.Showing);
        Assert.True(PoolManager.Instance.IsAnyOpen);
    }

    [Fact]
    public void AWordOnAHardLevelHoldsTheInputNoLongerThanTheLevelLives()
    {
        Begin(Enumerable.Range(1, 30).First(static level => LevelData.LoadSaga(level)!.HardLevel));
        // autoSpawn is off so that merely asking for the panel does not bring it about.
        for (int i = 0; i < 300 && PanelHelper.GetPopup<IDialogue>(autoSpawn: false) is not { IsOpened: true }; i++)
            Stage.Step(1 / 30f);
        Pass(4);
        Assert.True(Stage.Pointers.Locked);
        MainMenu.Load();
        Pass(40);
        Assert.False(Stage.Pointers.Locked);
    }

    /// <summary>
    /// Missing or unreadable numbers become 0, as in "2_3_6_7" and "2_x_6_7_1". A lone seventh
    /// number is dropped, and 7 as the first number gives null.
    /// </summary>
    [Theory]
    [InlineData("0_4", "0_4")]
    [InlineData("1_3_5_0_0_0", "1_3_5_0_0_0")]
    [InlineData("1_0_5_0_0_1_4_2_4_3", "1_0_5_0_0_1_4_2_4_3")]
    [InlineData("1_0_5_0_0_1_4", "1_0_5_0_0_1")]
    [InlineData("2_3_6_7", "2_3_6_7_0")]
    [InlineData("2_x_6_7_1", "2_0_6_7_1")]
    [InlineData("7_1", null)]
    public void ActionsAreReadAndWritten(string text, string? written) => Assert.Equal(written, TutorialAction.Deserialize(text)?.Serialize());

    [Fact]
    public void LessonsOfLevelsAreWrittenAsTheyWereRead()
    {
        foreach (int level in new[] { 1, 2, 5, 8, 26 })
        {
            string text = LevelData.LoadSaga(level)!.Tutorial;
            Assert.Equal(text, TutorialParams.Deserialize(text).Serialize());
        }
        TutorialParams lesson = TutorialParams.Deserialize("[a:3,b:1_2_0_3_0_0|0_2,c:2.5_7]");
        // The value of c is split at the underscore: 2.5 is the row and 7 the number of
        // Pivot.Bottom. No second place is given, so PopupPosition2 stays null.
        Assert.Equal((TutorialType.MatchCarVertical, new PopupPosition(2.5f, Pivot.Bottom), null), (lesson.TutorialType, lesson.PopupPosition, lesson.PopupPosition2));
    }

    /// <summary>
    /// Takes out everything from "&lt;" to the next "&gt;", so that "&lt;b&gt;3&lt;/b&gt; cars" is
    /// compared as "3 cars".
    /// </summary>
    private static string TextWithoutMarks(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<[^>]*>", "");

    private static void Begin(int level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        MainMenu.OpenFeatures(level);
        GamePrefs.CurrentLevel = level;
        LevelScene.Build();
        Pass(2);
    }

    private static Tesmer.Tutorial AwaitFirstTap()
    {
        // Only an asked cell on an interactable board ends this loop, so the level must have a
        // lesson that asks for a tap.
        while (Level.Tutorial?.Asked == null || !Level.Board.Interactable)
        {
            SkipTalk();
            Stage.Step(1 / 30f);
        }
        return Level.Tutorial;
    }
}
