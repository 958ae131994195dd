/*
 * Draws many cars from one fixed board and compares the set of their types with the colours its
 * cells name.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Boards;

public sealed class ColorTests : GameTest
{
    private const string Level = "[a:-1,b:9,c:9,e:1_1_1_1_1,f:0_0_0,g:2,h:5,i:[21_3|42_3_1|42_3_3|49_1_2|41|21_3||||41],o:15]";

    [Fact]
    public void OnlyColoursThatTheBoardAsksForAreGiven()
    {
        var level = new ScriptedLevel(LevelData.Deserialize(Level));

        // Sixty draws make a missing colour very unlikely.
        var given = Enumerable.Range(0, 60).Select(_ => level.TakeNextCar()).ToHashSet();

        Assert.Equal([CarType.RedCar, CarType.GreenCar, CarType.BlueCar], given.Order());
    }
}
