/*
 * Plays the program from its start as a player would, by tapping launch pads and pressing Enter,
 * and checks what remains when it is left or disturbed. Begin opens a stage on the test's own
 * folder, so a second Begin in one test is the next start of the program with the same saved data.
 * PlayUntil taps the pads that FindPad chooses until a condition holds, while AwaitTurn and Wait
 * only let time pass for tests that act themselves.
 */
using Brenvik;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.LevelPlay;

/// <summary>Whole levels, played with a finger and Enter, and left at odd moments.</summary>
public sealed class LevelTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    private static MainGame Level => MainGame.Instance!;

    public override void Dispose()
    {
        // The folder is deleted last, as the stage may still be using it until the base has
        // finished.
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void TheFirstLevelsFollowOneAnotherAndLeadToTheMap()
    {
        Begin();
        PlayUntil(static () => GamePrefs.MaxLevel == 3 && MainGame.Instance?.Level == 3, seconds: 200);
        PlayUntil(static () => MainMenu.ShowSaga, seconds: 100);
        Assert.Equal(4, GamePrefs.MaxLevel);
        // Three levels are won by now, and a win brings at least one star.
        Assert.True(GamePrefs.TotalStars >= 3);
        Assert.Equal(GamePrefs.MaxLives, GamePrefs.Lives);
        Assert.Equal(EndType.Win, Shares.EndLevelData!.EndType);
    }

    /// <param name="seconds">From the moment at which the goal is reached.</param>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(2)]
    [InlineData(4.3f)]
    [InlineData(6)]
    public void AWonLevelStaysWonWheneverTheWindowIsClosed(float seconds)
    {
        Begin();
        PlayUntil(static () => GamePrefs.MaxLevel == 2, seconds: 100);
        int moves = Level.RemainingMoves;
        (int used, int worth) = (Level.UsedMoves, Level.Scores);
        // Makes sure that moves are left over at the goal, so that the window is closed while
        // there is still something to celebrate.
        Assert.True(moves > 5);
        // The condition never holds, so this simply plays on for the given time, 3 frames for 0.1
        // s, and expects not to be finished.
        PlayUntil(static () => false, seconds, isFinished: false);
        Stage.Quit();
        // The report must keep the moves and scores of the moment at which the goal was reached,
        // however far the celebration has got.
        Assert.Equal((used, worth), (Shares.EndLevelData!.UsedMoves, Shares.EndLevelData.Scores));

        Begin();
        Assert.Equal(2, GamePrefs.MaxLevel);
        Assert.True(GamePrefs.GetScores(1) >= worth);
        Assert.InRange(GamePrefs.GetStar(1), 1, 3);
    }

    [Fact]
    public void AWonLevelStaysWonWhenTheProgramIsKilledDuringTheCelebration()
    {
        Begin();
        PlayUntil(static () => GamePrefs.MaxLevel == 2, seconds: 100);
        // The disk may take its time; the game's doesn't pass meanwhile.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            // A step of no length lets pending work go on while the celebration stands still, for
            // at most ten seconds of real time.
            Stage.Step(0);
            return Stage.PlayerFolder.Read(GameDataManager.Filename) is { } file && System.Text.Encoding.UTF8.GetString(file).Contains("e2:2");
        }, 10_000));

        // Nobody is told that it ends.
        Begin();
        Assert.Equal(2, GamePrefs.MaxLevel);
    }

    [Fact]
    public void LaunchPadSwellsWhileTheMouseIsOverIt()
    {
        Begin();
        AwaitTurn();
        Cell pad = FindPad(Board.Instance!)!;
        Transform face = pad.GetDeployer()!.Object.GetChild("Pad")!.Transform;
        foreach ((float right, bool swells) in new[] { (0f, true), (-2f, false) })
        {
            Stage.Input.ReportPointer(Context.MainCamera!.WorldToScreen(new Vector2(pad.Position.X + right, pad.Position.Y)));
            // A third of a second, enough for the pad to swell and, in the second round, to shrink
            // again.
            for (int frame = 0; frame < 10; frame++)
                Stage.Step(1 / 30f);
            Assert.Equal(swells, face.LocalScale.X > 1);
        }
    }

    [Fact]
    public void LaunchPadsThatBeckonComeBackToTheirPlaces()
    {
        Begin();
        AwaitTurn();
        Board board = Board.Instance!;
        Cell pad = FindPad(board)!;
        // Who taps in vain twice, or sends a car meanwhile, must not push them about.
        board.PlayHighlightDeployers();
        Wait(0.1f);
        // Shows that the pad is really on its way. The next call so begins from a displaced pad,
        // and would push it off for good if it took that for its place.
        Assert.NotEqual(pad.Position, pad.GetDeployer()!.Transform.Position);
        board.PlayHighlightDeployers();
        Wait(0.1f);
        TapAt(pad.Position);
        Wait(1);
        board.BrowseCells(cell =>
        {
            if (cell.GetDeployer() is { } deployer)
                Assert.Equal(0, Vector3.Distance(cell.Position, deployer.Transform.Position), 0.001f);
            return true;
        });
    }

    [Fact]
    public void ACarIsNotSentByAFingerThatIsLiftedOverAPopup()
    {
        Begin();
        AwaitTurn();
        int moves = Level.RemainingMoves;
        Vector3 pad = FindPad(Board.Instance!)!.Position;
        Touch(pad, TouchPhase.Began);
        Stage.Step(1 / 30f);
        Stage.Input.ReportKey(Key.Escape, true);
        Wait(1);
        Assert.True(PoolManager.Instance.IsAnyOpen);
        // The finger comes up over the same pad, so only the open popup can keep the car back.
        Touch(pad, TouchPhase.Ended);
        Wait(4);
        Assert.Equal(moves, Level.RemainingMoves);
    }

    [Fact]
    public void ASpecialCarThatABoosterLeftBehindIsFollowedByAnotherCar()
    {
        Begin();
        AwaitTurn();
        Level.OnSpecialCarMerged(SpecialCarType.PoliceCar);
        TapAt(FindPad(Board.Instance!)!.Position);
        // Proves that the tap sent the car. If the board were still open, AwaitTurn would return
        // at once and the last check would say nothing.
        Assert.False(Board.Instance!.Interactable);
        AwaitTurn();
        Assert.NotEqual(CarType.None, Level.CurrentCarType);
    }

    private static void AwaitTurn()
    {
        // Returns without a step if it is the player's turn already, and gives up silently after
        // 40 seconds; a lesson has to be over as well.
        for (int frame = 0; frame < 1200 && !(MainGame.Instance is { Playing: true, Tutorial: null } && Board.Instance!.Interactable); frame++)
        {
            SkipTalk();
            FollowLesson();
            Stage.Step(1 / 30f);
        }
    }

    private static void Wait(float seconds)
    {
        for (int frame = 0; frame < seconds * 30; frame++)
            Stage.Step(1 / 30f);
    }

    private void Begin()
    {
        Stage.Open(seed: 1, _folder);
        Stage.Log.Strict = true;
        GameStart.Begin();
    }

    /// <summary>Presses the launch pads that a hint would show, and goes on with Enter where a popup waits.</summary>
    private static void PlayUntil(Func<bool> isOver, float seconds, bool isFinished = true)
    {
        bool isPressed = false;
        for (int frame = 0; frame < seconds * 30 && !isOver(); frame++)
        {
            Stage.Step(1 / 30f);
            // Enter goes down in one frame and up in the next, even if the popup has closed
            // meanwhile, so that each popup gets a fresh press.
            if (isPressed || PoolManager.Instance.IsAnyOpen)
                Stage.Input.ReportKey(Key.Return, isPressed = !isPressed);
            else if (!FollowLesson() && Board.Instance is { Interactable: true, IsSettled: true } board && FindPad(board) is { } pad)
                TapAt(pad.Position);
        }
        Assert.Equal(isFinished, isOver());
    }

    private static Cell? FindPad(Board board)
    {
        // Where no hint is found, the first pad will do, so that play goes on; null means that the
        // board has none.
        if (new HintFinder(board).Find(Level.CurrentCarType, isSmart: true) is { } hint)
            return hint.StartCell;
        Cell? pad = null;
        board.BrowseCells(cell =>
        {
            if (cell.GetDeployDirection() != Direction.None)
                pad = cell;
            return pad == null;
        });
        return pad;
    }
}
