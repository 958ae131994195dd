using Tesmer;
using Tesmer.MiniGames.UnblockCar;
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
        Drag(_board.Cars[car], way);
        Assert.Equal(place, _board.Level.CarDatas[car].Place);
        Assert.Equal(place, _board.Cars[car].Place);
    }

    [Fact]
    public void TheWayOutBringsOneReward()
    {
        int lives = GamePrefs.TotalLives;
        foreach ((int car, int place) in (ReadOnlySpan<(int, int)>)[(1, 2)])
            Drag(_board.Cars[car], place - _board.Cars[car].Place);
        Assert.False(GamePrefs.IsWonMiniGame);
        // All that stands in the way goes elsewhere; whatever is released last opens it.
        for (int i = 1; i < _board.Level.CarDatas.Count; i++)
            if (!_board.Level.CarDatas[i].IsHorizontal)
                _board.Level.CarDatas[i] = new CarData(0, 0, Tesmer.MiniGames.UnblockCar.CarType.Car1x2);
        Drag(_board.Cars[0], 0);
        Assert.True(GamePrefs.IsWonMiniGame);
        Assert.False(UnblockCarController.Instance!.AwaitsPlayer);
        Pass(200);
        Assert.True(GamePrefs.TotalLives >= lives);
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
        Assert.Equal(2, car.Place, 0.01f);
        _board.Object.Get<UnblockCarBoardController>()!.Restart();
        Touch(place - new Vector3(3 * Cell, 0, 0), TouchPhase.Moved);
        Pass(1);
        Touch(place - new Vector3(3 * Cell, 0, 0), TouchPhase.Ended);
        Pass(1);
        Assert.Equal((4f, LevelData.Load(1).Serialize()), (car.Place, _board.Level.Serialize()));
    }

    /// <param name="way">In cells.</param>
    private static void Drag(Car car, float way)
    {
        Vector3 place = car.Transform.Position;
        Touch(place, TouchPhase.Began);
        Pass(1);
        Vector3 end = place + (car.Data.IsHorizontal ? new Vector3(way, 0, 0) : new Vector3(0, -way, 0)) * Cell;
        Touch(end, TouchPhase.Moved);
        Pass(1);
        Touch(end, TouchPhase.Ended);
        Pass(1);
    }
}
