using Tesmer.MiniGames.UnblockCar;

namespace TootleTown.Tests.Game.MiniGames;

/// <summary>The built-in puzzles, solved by trying all ways at once.</summary>
public class PuzzleLevelTests
{
    private static readonly int[] _drags =
        [10, 11, 12, 12, 7, 10, 11, 10, 11, 11, 14, 9, 10, 11, 11, 11, 11, 12, 14, 14, 14, 10, 10, 12, 12, 12, 14, 12, 14, 14];

    [Fact]
    public void EachCanBeSolvedButNotInFewerDrags() =>
        Assert.Equal(_drags, Enumerable.Range(1, LevelData.Count).Select(static level => CountDrags(LevelData.Load(level))));

    [Fact]
    public void LevelsAreReadAsTheyAreWritten()
    {
        const string first = "[c:[2_0_0|0_4_2|1_3_2|1_2_3|2_3_3|3_1_3|3_0_1|4_5_1|3_4_2|5_2_2]]";
        Assert.Equal(first, LevelData.Load(1).Serialize());
        Assert.Equal(first, LevelData.Load(0).Serialize());
        Assert.Equal(LevelData.Load(30).Serialize(), LevelData.Load(31).Serialize());
        LevelData tall = LevelData.Deserialize("[a:7,c:[4_0_0]]");
        Assert.Equal((7, 6, 4, "[a:7,c:[4_0_0]]"), (tall.RowCount, tall.ColumnCount, tall.TargetRow, tall.Serialize()));
        LevelData empty = LevelData.Deserialize("[b:5]");
        Assert.Equal((6, 5, 2, "[b:5,c:[]]"), (empty.RowCount, empty.ColumnCount, empty.TargetRow, empty.Serialize()));
    }

    private static int CountDrags(LevelData level)
    {
        var seen = new HashSet<string>();
        List<CarData[]> boards = [[.. level.CarDatas]];
        for (int drags = 0; boards.Count > 0; drags++)
        {
            List<CarData[]> next = [];
            foreach (CarData[] board in boards)
            {
                var now = new LevelData { CarDatas = [.. board] };
                if (now.IsSolved)
                    return drags;
                for (int car = 0; car < board.Length; car++)
                {
                    (int first, int last) = now.GetReach(car);
                    for (int place = first; place <= last; place++)
                    {
                        CarData[] moved = [.. board];
                        moved[car] = moved[car].MoveTo(place);
                        if (seen.Add(string.Concat(moved.Select(static it => (char)('0' + it.Place)))))
                            next.Add(moved);
                    }
                }
            }
            boards = next;
        }
        return -1;
    }
}
