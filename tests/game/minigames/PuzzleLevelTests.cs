/*
 * Checks the puzzle levels as data, without a scene: PuzzleSolver must find a way out of each,
 * with a known number of drags for the first ones, and the text form must survive reading and
 * writing.
 */
using Tesmer.MiniGames.UnblockCar;
using TootleTown.Workshop.Levels;

namespace TootleTown.Tests.Game.MiniGames;

public class PuzzleLevelTests
{
    /// <summary>Those of the first ones; of later ones it is enough that they can be solved.</summary>
    private static readonly int[] _drags =
        [10, 11, 12, 12, 7, 10, 11, 10, 11, 11, 14, 9, 10, 11, 11, 11, 11, 12, 14, 14, 14, 10, 10, 12, 12, 12, 14, 12, 14, 14];

    [Fact]
    public void EachCanBeSolvedButNotInFewerDrags()
    {
        // A level without a solution gives null here, and reading its Count fails the test.
        int[] drags = [.. Enumerable.Range(1, LevelData.Count).Select(static level => PuzzleSolver.Solve(LevelData.Load(level))!.Count)];
        Assert.Equal(_drags, drags[.._drags.Length]);
    }

    [Fact]
    public void LevelsAreReadAsTheyAreWritten()
    {
        const string first = "[c:[2_0_0|0_4_2|1_3_2|1_2_3|2_3_3|3_1_3|3_0_1|4_5_1|3_4_2|5_2_2]]";
        Assert.Equal(first, LevelData.Load(1).Serialize());
        // Numbers outside the range lead to the nearest level: 0 to the first, Count + 1 to the
        // last.
        Assert.Equal(first, LevelData.Load(0).Serialize());
        Assert.Equal(LevelData.Load(LevelData.Count).Serialize(), LevelData.Load(LevelData.Count + 1).Serialize());
        LevelData tall = LevelData.Deserialize("[a:7,c:[4_0_0]]");
        // Missing sizes count as six and are not written back. The target row follows the height:
        // 2 for six rows, 4 for seven.
        Assert.Equal((7, 6, 4, "[a:7,c:[4_0_0]]"), (tall.RowCount, tall.ColumnCount, tall.TargetRow, tall.Serialize()));
        LevelData empty = LevelData.Deserialize("[b:5]");
        Assert.Equal((6, 5, 2, "[b:5,c:[]]"), (empty.RowCount, empty.ColumnCount, empty.TargetRow, empty.Serialize()));
    }
}
