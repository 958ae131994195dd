/*
 * Plays the first puzzle level with simulated touches in the real scene. The constructor loads the
 * game, chooses the level, starts the scene and finds the board that the tests share. Drag is a
 * whole gesture, while Hold leaves the finger down, so that a test can let something happen before
 * the touch ends. PuzzleSolver supplies the moves where a test has to reach the exit.
 */
using Tesmer;
using Tesmer.MiniGames.UnblockCar;
using TootleTown.Workshop.Levels;
using Car = Tesmer.MiniGames.UnblockCar.Car;
using LevelData = Tesmer.MiniGames.UnblockCar.LevelData;

namespace TootleTown.Tests.Game.MiniGames;

/// <summary>The puzzle as it is played: with a finger.</summary>
public class PuzzleTests : GameTest
{
    private const float Cell = Configs.BoardCellSize;

    private readonly UnblockCarBoard _board;

    public PuzzleTests()
    {
        GameStart.Load();
        GamePrefs.SetMaxLevel(20);
        // The level has to be chosen before the scene begins, since the board is built from it.
        UnblockCarController.Level = 1;
        Stage.Scenes.Begin(Scenes.UnblockCar);
        Pass(80);
        _board = UnblockCarController.Instance!.Transform.Object.Scene.Roots.Select(static root => root.Get<UnblockCarBoard>()).First(static board => board != null)!;
        Assert.True(UnblockCarController.Instance.AwaitsPlayer);
    }

    /// <summary>The car in the first row can drive to its beginning, the long one in the third column is caught between two others.</summary>
    [Theory]
    [InlineData(1, -0.4f, 4)]
    [InlineData(1, -0.6f, 3)]
    [InlineData(1, -100, 0)]
    [InlineData(1, 100, 4)]
    [InlineData(0, 100, 0)]
    public void ACarClicksIntoTheNearestCellAndPassesNobody(int car, float way, int place)
    {
        // Car 1 starts at place 4. A way of -0.4 leads to 3.6 and back to 4, -0.6 leads to 3.4 and
        // on to 3, and -100 ends at the edge, 0.
        Drag(_board.Cars[car], way);
        Assert.Equal(place, _board.Level.CarDatas[car].Place);
        Assert.Equal(place, _board.Cars[car].Place);
    }

    [Fact]
    public void TheWayOutBringsOneReward()
    {
        int lives = GamePrefs.TotalLives;
        foreach ((int car, int place) in PuzzleSolver.Solve(_board.Level)!)
        {
            Assert.Equal((false, lives), (GamePrefs.IsWonMiniGame, GamePrefs.TotalLives));
            // The solver names the place to reach, but Drag wants the way there, hence the
            // difference.
            Drag(_board.Cars[car], place - _board.Cars[car].Place);
        }
        Assert.Equal((true, lives + 1, false), (GamePrefs.IsWonMiniGame, GamePrefs.TotalLives, UnblockCarController.Instance!.AwaitsPlayer));
        // The reward is booked as soon as the last drag ends. These frames give what follows the
        // chance to book it twice, which the last check would notice.
        Pass(200);
        Assert.Equal(lives + 1, GamePrefs.TotalLives);
    }

    /// <summary>A wide window shows what is behind the gate, too.</summary>
    [Fact]
    public void TheGateHidesTheWholeAmbulanceAtItsEnd()
    {
        bool isThere = false;
        _board.Ambulance.MoveOut(() => isThere = true);
        Pass(200);
        Bounds gate = _board.Object.GetChild("Gate")!.Get<SpriteRenderer>()!.Bounds;
        Bounds ambulance = _board.Ambulance.Object.GetChild("Body")!.Get<SpriteRenderer>()!.Bounds;
        Assert.True(isThere && gate.Left <= ambulance.Left && ambulance.Right <= gate.Right, $"{ambulance} is not within {gate}");
    }

    [Fact]
    public void ANewBeginningTakesTheCarOutOfTheHand()
    {
        Car car = _board.Cars[1];
        Vector3 place = car.Transform.Position;
        Touch(place, TouchPhase.Began);
        Pass(1);
        Touch(place - new Vector3(2 * Cell, 0, 0), TouchPhase.Moved);
        Pass(1);
        // While it is held the car follows the finger without snapping: 4 - 2 = 2, within a small
        // tolerance.
        Assert.Equal(2, car.Place, 0.01f);
        _board.Object.Get<UnblockCarBoardController>()!.Restart();
        // The same touch goes on after the restart. It must no longer move the car, which is back
        // at place 4.
        Touch(place - new Vector3(3 * Cell, 0, 0), TouchPhase.Moved);
        Pass(1);
        Touch(place - new Vector3(3 * Cell, 0, 0), TouchPhase.Ended);
        Pass(1);
        Assert.Equal((4f, LevelData.Load(1).Serialize()), (car.Place, _board.Level.Serialize()));
    }

    [Theory]
    [InlineData(EventID.SettingRestart)]
    [InlineData(EventID.SettingQuit)]
    public void AQuestionOverTheLastMoveLeavesTheWayOutOpen(EventID question)
    {
        List<(int Car, int Place)> moves = [.. PuzzleSolver.Solve(_board.Level)!];
        foreach ((int car, int place) in moves[..^1])
            Drag(_board.Cars[car], place - _board.Cars[car].Place);
        // The last move is made but the finger stays down, so the question comes before the touch
        // has ended.
        Vector3 end = Hold(_board.Cars[moves[^1].Car], moves[^1].Place - _board.Cars[moves[^1].Car].Place);
        Messenger.Broadcast(question);
        // The win has to count already, before the finger is lifted. The question must then stay
        // closed, and the late end of the touch must not keep the reward away.
        Assert.True(GamePrefs.IsWonMiniGame);
        Pass(8);
        Assert.False(PanelHelper.GetPopup<IPopupConfirmOption>()!.IsOpened);
        Touch(end, TouchPhase.Ended);
        Pass(100);
        Assert.True(PanelHelper.GetPopup<IReward>()!.IsOpened);
    }

    /// <param name="way">In cells.</param>
    private static void Drag(Car car, float way)
    {
        Touch(Hold(car, way), TouchPhase.Ended);
        Pass(1);
    }

    /// <returns>Where the finger is then.</returns>
    private static Vector3 Hold(Car car, float way)
    {
        Vector3 place = car.Transform.Position;
        Touch(place, TouchPhase.Began);
        // Each phase of the touch gets a frame of its own, so that the game sees the beginning
        // before the move.
        Pass(1);
        // Places in a column count downwards while y grows upwards, hence the minus sign for cars
        // that stand upright.
        Vector3 end = place + (car.Data.IsHorizontal ? new Vector3(way, 0, 0) : new Vector3(0, -way, 0)) * Cell;
        Touch(end, TouchPhase.Moved);
        Pass(1);
        return end;
    }
}
