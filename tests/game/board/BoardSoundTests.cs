using Tesmer;

namespace TootleTown.Tests.Game.Boards;

/// <summary>What the player hears of several things that happen at once.</summary>
public sealed class BoardSoundTests : GameTest
{
    private const float Step = 0.05f;

    /// <summary>The first helicopter lands while the second still flies, the first tram stops while the second still rolls.</summary>
    [Theory]
    [InlineData("HelicopterFly", 1.5f, "a:1,b:2,c:9,g:3,h:5,i:[3||3||||||||21_3||||41]")]
    [InlineData("Tram", 0.9f, "a:7,b:2,c:9,g:3,h:8,i:[|57_1||41||||||57_1||||||41|21_3|||||||41],l:[[0_0,0_7]|[1_0,1_7]]")]
    public void ALoopLastsAsLongAsTheLastOfThem(string sound, float seconds, string cells)
    {
        var level = new ScriptedLevel(LevelData.Deserialize($"[{cells}]"));
        SoundSource source = Stage.Sound.SourceOf(Stage.Sound.Find(sound)!);
        float heard = 0;
        for (int i = 1; i < 100; i++)
            level.Board.DelayCall(i * Step, () => heard += source.Looping ? Step : 0);
        level.Deploy(2, 0, CarType.RedCar);
        Assert.InRange(heard, seconds, 2 * seconds);
        Assert.False(source.Looping);
    }

    /// <summary>Each waits for its turn to wail, but by then they are gone.</summary>
    [Fact]
    public void NobodyWailsWhoHasLeft()
    {
        var level = new ScriptedLevel(LevelData.Deserialize("[a:0,b:3,c:9,g:4,h:4,i:[||46_3||||46_3||||46_3||21_3|||41]]"));
        level.Deploy(3, 0, CarType.RedCar);
        Assert.Equal(0, level.Goal);
        Assert.Single(Stage.Sound.Played, clip => clip.Name == "Ambulance");
    }

    [Fact]
    public void GoalsBeyondTheLastNoteJumpInSilence()
    {
        var level = new ScriptedLevel(LevelData.Deserialize("[a:30,b:1,c:9,g:1,h:3,i:[21_3||109]]"));
        Entity goal = level.Board.Cells[0, 2]!.Object!;
        int notes = Stage.Sound.FindList("_highlightTargets").Count;
        foreach (int index in (int[])[notes - 1, notes, notes + 1])
        {
            goal.OnHighlight(index, isSkip: false);
            Pass(8);
        }
        Assert.Single(Stage.Sound.Played, clip => clip.Name == "_highlightTargets");
    }
}
