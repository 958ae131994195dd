/*
 * Places a blocker in the middle of a three-cell road, sends a car over it from the left and reads
 * the outcome from the board's description.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Boards;

public sealed class MoveBlockerTests : GameTest
{
    private static readonly Template _bare = new("MoveBlocker", static _ => { });

    /// <summary>It holds what drives its way, although the road goes on; everything else drives over it.</summary>
    [Theory]
    [InlineData(Direction.Right, CarType.RedCar, "21_3|29,42_3_1|")]
    [InlineData(Direction.Left, CarType.RedCar, "21_3|29|")]
    [InlineData(Direction.None, CarType.RedCar, "21_3|29|")]
    [InlineData(Direction.Right, CarType.PoliceCar, "21_3|29|")]
    public void HoldsWhatDrivesItsWay(Direction held, CarType car, string expected)
    {
        var level = new ScriptedLevel(LevelData.Deserialize("[b:9,c:9,g:1,h:3,i:[21_3||]]"));
        level.Board.CreateEntity<MoveBlocker>(_bare, 0, 1, blocker => blocker.Construct(held));
        level.Deploy(0, 0, car);
        // The row of cells is the second line. A held car appears as 42_3_1 beside the blocker's
        // 29; otherwise no car is left.
        Assert.Equal(expected, level.Describe().Split('\n')[1]);
    }
}
