using Tesmer;

namespace TootleTown.Tests.Game.LevelPlay;

/// <summary>From the map to the first move of a level.</summary>
public sealed class OpeningTests : GameTest
{
    private const float Frame = 1 / 60f;

    /// <param name="clicks">When the player clicks, in seconds from the map on: at the board that slides in, and at the card with the goal.</param>
    /// <param name="longest">The card on the map has taken a fifth of a second before.</param>
    [Theory]
    [InlineData(52, new float[0], 3.8f)]
    [InlineData(200, new float[0], 3.8f)]
    [InlineData(360, new float[0], 3.8f)]
    [InlineData(52, new[] { 0.6f, 1 }, 1.8f)]
    [InlineData(200, new[] { 0.6f, 1 }, 1.8f)]
    [InlineData(200, new[] { 1.8f }, 3.2f)] // the goals show themselves
    [InlineData(640, new[] { 1.6f }, 3)]
    public void ALevelBeginsSoonAndSoonerForWhoClicks(int level, float[] clicks, float longest)
    {
        Start(level);
        Assert.InRange(PassUntilFree(clicks, new Vector2(0, -7)), longest / 2, longest);
    }

    [Fact]
    public void ClicksThatSkipTheOpeningSendNoCar()
    {
        Start(120);
        PassUntilFree([.. Enumerable.Range(1, 40).Select(static i => i * 0.15f)], null);
        int moves = MainGame.Instance!.RemainingMoves;
        // The next click of the same row comes when the board is free already.
        Click(FindPad());
        Wait(1);
        Assert.Equal(moves, MainGame.Instance.RemainingMoves);
        Click(FindPad());
        Wait(1);
        Assert.Equal(moves - 1, MainGame.Instance.RemainingMoves);
    }

    private static void Start(int level)
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(level);
        GamePrefs.CurrentLevel = level;
        Stage.Scenes.Register(Scenes.MainMenu, static () => new StageObject("menu").Add<Camera>());
        TransitionManager.LoadMainMenu();
        Wait(1);
        TransitionManager.LoadMainGame();
    }

    /// <summary>Answers how long it takes until the player can send a car.</summary>
    /// <param name="place">Where the player clicks; none for a launch pad, as soon as there is one.</param>
    private static float PassUntilFree(float[] clicks, Vector2? place)
    {
        int clicked = 0;
        float time = 0;
        for (; time < 10 && MainGame.Instance is not { AwaitsPlayer: true }; time += Frame)
        {
            if (clicked < clicks.Length && time >= clicks[clicked])
            {
                clicked++;
                Click(place ?? FindPad());
                time += 2 * Frame;
            }
            Stage.Step(Frame);
        }
        return time;
    }

    private static Vector2 FindPad()
    {
        Vector3 place = default;
        Board.Instance?.BrowseCells(cell =>
        {
            if (cell.GetDeployDirection() == Direction.None)
                return true;
            place = cell.Position;
            return false;
        });
        return new Vector2(place.X, place.Y);
    }

    private static void Click(Vector2 place)
    {
        foreach (TouchPhase phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
        {
            Touch(new Vector3(place, 0), phase);
            Stage.Step(Frame);
        }
    }

    private static void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame)
            Stage.Step(Frame);
    }
}
