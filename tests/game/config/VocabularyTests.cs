/*
 * Checks the conversions between the enums that the game is built on: directions, kinds of
 * entities and their layers, goals, events and cars. They are extension methods that get their
 * answer from the value alone, so no stage or player is set up. Several pairs are checked in both
 * directions, because the mappings must fit each other.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Config;

public sealed class VocabularyTests
{
    [Fact]
    public void DirectionsTurnAndStepOnTheGrid()
    {
        foreach (Direction way in new[] { Direction.Left, Direction.Up, Direction.Right, Direction.Down })
        {
            Assert.Equal(way, way.GetRight().GetLeft());
            Assert.Equal(way.Reverse(), way.GetRight().GetRight());
            (int row, int column) = (5, 5);
            // Moves by reference in rows and columns, while GetDeltaPosition answers in x and y.
            // Rows count downwards and y upwards, hence 5 - row but column - 5.
            way.Move(ref row, ref column);
            Assert.Equal(way.GetDeltaPosition(1), new Vector3(column - 5, 5 - row, 0));
        }
        // The loop above would also pass if left and right were swapped; this line fixes which way
        // a right turn goes.
        Assert.Equal(Direction.Up, Direction.Left.GetRight());
        Assert.Equal(Direction.None, Direction.None.Reverse());
        Assert.Equal(Direction.None, 0.IdToDirection());
    }

    [Theory]
    [InlineData(EntityType.None, EntityLayer.Ground)]
    [InlineData(EntityType.Snow, EntityLayer.GroundAbove)]
    [InlineData(EntityType.Deployer, EntityLayer.ObjectBelow)]
    [InlineData(EntityType.EmptyObject, EntityLayer.Object)]
    [InlineData(EntityType.Mailbox, EntityLayer.Object)]
    [InlineData(EntityType.Locker, EntityLayer.ObjectAbove)]
    [InlineData(EntityType.Ice, EntityLayer.ObjectAbove2)]
    [InlineData(EntityType.Container, EntityLayer.ObjectAbove3)]
    [InlineData(EntityType.RoadBlock, EntityLayer.Object)]
    public void EachKindHasItsLayer(EntityType type, EntityLayer layer) => Assert.Equal(layer, type.GetEntityLayer());

    [Fact]
    public void GoalsKnowWhatTheyCount()
    {
        // A goal of None means ordinary cars: it counts Car and listens to CarRemoved, and Car
        // leads back to None.
        Assert.Equal(EntityType.Car, TargetType.None.GetEntityType());
        Assert.Equal(TargetType.None, EntityType.Car.GetTargetType());
        Assert.Equal(TargetType.HelpAircraft, EntityType.Runway2.GetTargetType());
        Assert.Equal(MainGameEventID.CarRemoved, TargetType.None.GetEventID());
        Assert.Equal(MainGameEventID.TrashCanCollected, TargetType.CollectTrashCan.GetEventID());
        Assert.Equal(CarType.PoliceCar, SpecialCarType.PoliceCar.ToCarType());
        // What has no counterpart on the other side gives None and does not throw.
        Assert.Equal(EntityColor.None, CarType.Joker.GetEntityColor());
        Assert.Equal(SpecialCarType.None, CarType.RedCar.ToSpecialCarType());
    }
}
