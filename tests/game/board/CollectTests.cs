using Tesmer;

namespace TootleTown.Tests.Game.Boards;

public sealed class CollectTests : GameTest
{
    /// <summary>Not everything that players collect is asked for somewhere: it goes all the same, and the turn ends.</summary>
    [Fact]
    public void WhatNoGoalCountsIsCollectedAllTheSame()
    {
        const EntityType Uncounted = EntityType.TrafficCone;
        Assert.Equal(TargetType.None, Uncounted.GetTargetType());
        var level = new ScriptedLevel(LevelData.Deserialize("[a:29,b:1,c:9,e:1_1_0_0_0,g:2,h:5,i:[21_3||42_3_1|42_3_1|41|x|x||x|x]]"));
        level.Board.CreateEntity<Target1Hit>(EntityFactory.CreateTarget("board/box"), 1, 2, thing => thing.Construct(Uncounted, EntityColor.None));
        level.Deploy(0, 0, CarType.RedCar);
        Assert.False(level.Board.Cells[1, 2]!.HasObject());
        Assert.Equal(1, level.Goal);
    }

    /// <summary>Nobody is given cars of a colour for which nothing on the board waits any more.</summary>
    [Fact]
    public void TheColourOfABombLeavesWithIt()
    {
        var level = new ScriptedLevel(LevelData.Deserialize("[b:9,c:9,e:0_1_9_0_0,g:2,h:5,i:[21_3|42_3_1|42_3_1|105_3|41|42_3_2|41|x|x|x]]"));
        level.Deploy(0, 0, CarType.RedCar);
        Assert.Equal(CarType.GreenCar, level.TakeNextCar());
    }
}
