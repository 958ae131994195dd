/*
 * Checks the text format of levels and the rules for choosing and rating them. Deserialize turns
 * bracketed keys into LevelData and Serialize writes them back; cells remain strings that are
 * split into entities by commas and into numbers by underscores. The later tests cover the loaders
 * for each kind of level, with their fallbacks, and the choice of sublevels for challenges.
 */
using QuillmoorServer.Shared.Enum;
using Tesmer;
using Path = Tesmer.Path;

namespace TootleTown.Tests.Game.Config;

public sealed class LevelTests : GameTest
{
    [Fact]
    public void EveryLevelIsWrittenAsItWasRead()
    {
        // Reading and writing must not depend on the number format of the current culture.
        using var foreign = new ForeignCulture();
        IReadOnlyList<string> names = Assets.Files("levels/Classic", "*.txt");
        // Without this an empty file list would let the loop pass without checking anything.
        Assert.True(names.Count > 1000);
        foreach (string name in names)
        {
            string text = Assets.Text(name);
            LevelData level = LevelData.Deserialize(text);
            // Deserialize sees only the text, so the type is taken from the folder.
            level.LevelType = name.Contains("/Levels/") ? LevelType.Saga : LevelType.Rush;
            Assert.Equal(text, level.Serialize());
        }
    }

    [Fact]
    public void MissingKeysLeaveTheirDefaults()
    {
        // The key o is missing, so GarageMana falls back to 15; zero rows and columns allow the
        // cells to be missing too.
        LevelData level = LevelData.Deserialize("[a:3,b:5,c:20,g:0,h:0]");
        Assert.Equal((TargetType.ClearSnow, 5, 20, 0, 15), (level.TargetType, level.TargetCount, level.MoveCount, level.Score3, level.GarageMana));
        Assert.Equal((0, EntityType.None, "", false), (level.Cells.Length, level.NewEntityType, level.Tutorial, level.HardLevel));
        Assert.Equal(EntityType.None, LevelData.Deserialize("[s:0]").NewEntityType);
        Assert.Equal(EntityType.Car, LevelData.Deserialize("[s:42]").NewEntityType);
        // Rates beyond the number of colours are cut off, and a single rate leaves nothing to add
        // for the other colours.
        Assert.Equal(Enumerable.Range(1, Enums.EntityColorCount), LevelData.Deserialize("[e:1_2_3_4_5_6_7_8_9]").CarRates);
        Assert.Equal(3, LevelData.Deserialize("[e:3]").CarRates.Sum());
    }

    [Fact]
    public void NumbersOfToolsAreHandedOn()
    {
        LevelData level = LevelData.Deserialize("[g:1,h:1,i:[],q:5,q2:90,r:1_2,v:3,ci:-7]");
        Assert.Equal((5, 90, -7), (level.RequiredMinLevel, level.RequiredMaxLevel, level.IntValue));
        // The keys r and v must survive the round trip as well, at their place between q2 and ci.
        Assert.EndsWith(",o:15,q:5,q2:90,r:1_2,v:3,ci:-7]", level.Serialize());
    }

    /// <summary>
    /// The 20 cells run row by row. The corners are x, and the edges hold a 21 whose second number
    /// is the direction into the board: 4 in the first row, 3 in the first column, 1 in the last
    /// column and 2 in the last row. The inner two by three cells stay empty.
    /// </summary>
    [Fact]
    public void ABlankLevelHasDeployersAroundIt() => Assert.Equal(
        "[a:0,b:1,c:20,d:1000_2000_3000,e:1_1_1_1_1,f:3_2_1,g:4,h:5,i:[x|21_4|21_4|21_4|x|21_3||||21_1|21_3||||21_1|x|21_2|21_2|21_2|x],o:15]",
        LevelData.Create(rows: 4, columns: 5).Serialize());

    [Fact]
    public void PathsBelongToTheirGoals()
    {
        // The key j counts only with a goal it belongs to: the same kind of path yields a
        // TrainPath for a:2 and null for a:7.
        Assert.Equal("[0_2,3_2,3_5]", LevelData.Deserialize("[a:2,j:[0_2,3_2,3_5]]").TrainPath!.Serialize());
        Assert.Null(LevelData.Deserialize("[a:7,j:[0_2,3_2]]").TrainPath);
        Assert.Equal(["[0_0,0_3]", "[1_1]", "[]"], LevelData.Deserialize("[a:7,l:[[0_0,0_3]|[1_1]|[]]]").TramPaths.Select(path => path.Serialize()));

        var visited = new List<Point>();
        // The text names only the corners; browsing fills in the cells between them and visits the
        // corner 2_2 once. The callback returns false only at the last cell.
        Path.Deserialize("[0_2,2_2,2_0]")!.BrowseCells((row, column) =>
        {
            visited.Add(new Point(row, column));
            return column > 0;
        });
        Assert.Equal([new(0, 2), new(1, 2), new(2, 2), new(2, 1), new(2, 0)], visited);
    }

    [Fact]
    public void KinderBoardsComeBack()
    {
        // Bars part the variants and commas their items. The item 0_1_5_1 is row 0, column 1,
        // colour 5 (Purple) and direction 1 (Left).
        LevelData level = LevelData.Deserialize("[g:1,h:2,i:[|],p:[0_0_1_4,0_1_5_1|0_0_2_2],p2:3]");
        Assert.Equal(new VariantItemData(0, 1, EntityColor.Purple, Direction.Left), level.VariantDatas[0].ItemDatas[1]);
        // A variant without items is not written, so the text ends as it was read.
        level.VariantDatas.Add(new VariantData([]));
        Assert.Contains(",p:[0_0_1_4,0_1_5_1|0_0_2_2],p2:3]", level.Serialize());
        // A lose count without any variants is read as zero.
        Assert.Equal(0, LevelData.Deserialize("[p2:3]").VariantLoseCount);
    }

    /// <summary>
    /// The first two have fewer cells than the four they announce. The third announces more cells
    /// than an int can count, and the fourth a negative number of rows. The last two lack a number
    /// in a path point and in a variant item.
    /// </summary>
    [Theory]
    [InlineData("[g:2,h:2,i:[|]]")]
    [InlineData("[g:2,h:2]")]
    [InlineData("[g:99999,h:99999]")]
    [InlineData("[g:-1,h:1]")]
    [InlineData("[a:2,j:[1]]")]
    [InlineData("[p:[1_2_3]]")]
    public void DamagedTextsAreRefused(string text) => Assert.Throws<FormatException>(() => LevelData.Deserialize(text));

    [Fact]
    public void CellsAreReadAndChanged()
    {
        LevelData level = LevelData.Deserialize("[e:1_2_0_0_0,g:1,h:5,i:[x||42_2_1,49_3_2|71_1_2,83_2_3|1,60,60]]");
        // Places outside the board count as empty, as do an x and a blank cell.
        Assert.True(level.IsNullOrEmptyCell(0, 5) && level.IsNullOrEmptyCell(-1, 0) && level.IsNullOrEmptyCell(0, 0) && level.IsNullOrEmptyCell(0, 1));
        Assert.True(level.HasEntity(0, 2, EntityType.TrafficCone) && !level.HasEntity(0, 1, EntityType.None));

        level.SwapColor(EntityColor.Red, EntityColor.Green);
        // Where the colour stands depends on the entity: the last number for 42 and 49, both
        // numbers for 71, the first for 83. So 71_1_2 becomes 71_2_1, and 83_2_3 becomes 83_1_3
        // with its 3 untouched. The car rates of both colours change places too.
        Assert.Equal("x||42_2_2,49_3_1|71_2_1,83_1_3|1,60,60", LevelData.JoinCells(level.Cells));
        Assert.Equal([2, 1, 0], level.CarRates[..3]);

        // The callback gets the numbers of the entity, its type first, and how many there are. A
        // plain 60 thus gives 72_60_1, and the second 60 in the cell stays.
        level.Replace(type => type == EntityType.PhoneBox, (numbers, count) => $"72_{numbers[0]}_{count}");
        Assert.Equal("1,72_60_1,60", level.Cells[0, 4]);
    }

    [Fact]
    public void ACellWithTooManyThingsHarmsNothing()
    {
        var entities = new string[LevelData.MaxParts];
        // A trailing comma yields a second, empty entity, whereas an empty cell yields none.
        Assert.Equal(2, LevelData.SplitEntities("42_2_1,", entities));
        Assert.Equal(0, LevelData.SplitEntities("", entities));
        // Fifty commas would make 51 parts; splitting stops when the array is full.
        Assert.Equal(LevelData.MaxParts, LevelData.SplitEntities(new string(',', 50), entities));
        var numbers = new int[LevelData.MaxParts];
        // A part that is no number reads as 0 and keeps its place, so the parts behind it do not
        // shift.
        Assert.Equal(3, LevelData.SplitParams("42_x_5", numbers));
        Assert.Equal([42, 0, 5], numbers[..3]);
    }

    [Fact]
    public void LevelsAreFoundWithTheirSubstitutes()
    {
        LevelData level = LevelData.LoadSaga(575)!;
        Assert.Equal((LevelType.Saga, 575, 0), (level.LevelType, level.Level, level.Sublevel));
        Assert.Equal(12, LevelData.LoadSaga(12, DifficultyType.Hard)!.Level);
        // There is no sublevel 99, so the first one is loaded and reports its own number.
        level = LevelData.LoadChallenge(ChallengeType.Rush, 3, 99)!;
        Assert.Equal((LevelType.Rush, 3, 1), (level.LevelType, level.Level, level.Sublevel));
        Assert.Equal(2, LevelData.LoadChallenge(ChallengeType.Adventure, 3, 2)!.Sublevel);
        Assert.Equal(LevelType.BrainOut, LevelData.LoadBrainOut(30)!.LevelType);
        Assert.Null(LevelData.LoadBrainOut(31));
        Assert.Null(LevelData.LoadLaneDefense(1));
        Assert.Null(LevelData.LoadSaga(LevelConfig.MaxLevel + 1));
        Assert.True(LevelConfig.MaxLevel >= 1000);

        foreach (int number in (int[])[7, 575])
        {
            level = LevelData.LoadSaga(number)!;
            // Scores come highest first. For a number without a level, 3000, 2000 and 1000 take
            // their place.
            Assert.Equal([level.Score3, level.Score2, level.Score1], LevelHelper.GetScores(number));
        }
        Assert.Equal([3000, 2000, 1000], LevelHelper.GetScores(99999));
    }

    [Theory]
    [InlineData(15, true)]
    [InlineData(14, false)]
    [InlineData(0, false)]
    [InlineData(945, true)]
    [InlineData(946, false)]
    [InlineData(948, true)]
    [InlineData(1004, false)]
    [InlineData(1005, true)]
    public void HardLevelsFollowTheTableAndThenTheRule(int level, bool hard) => Assert.Equal(hard, LevelConfig.IsHardLevel(level));

    [Fact]
    public void ChallengesChooseOtherLevelsThatFit()
    {
        Assert.Equal((3, 0, 0), (RushConfig.GetSublevelCount(15), RushConfig.GetSublevelCount(16), RushConfig.GetSublevelCount(0)));
        // The choice is random, so it is repeated to give a wrong pick many chances to show.
        for (int i = 0; i < 50; i++)
        {
            // The first set ends at level 200, the third begins at 100.
            Assert.All(RushConfig.GetRandomSublevels([], sagaMaxLevel: 50), sublevel => Assert.InRange(sublevel, 1, 2));
            // The list holds the sublevels of the run before. Where another one fits it is
            // preferred, so fifteen times 2 leads to 1 throughout.
            Assert.All(RushConfig.GetRandomSublevels([.. Enumerable.Repeat(2, 15)], sagaMaxLevel: 50), sublevel => Assert.Equal(1, sublevel));
            int[] run = AdventureConfig.GetRandomSublevels([2, 2, 2, 3, 3, 3], sagaMaxLevel: 500);
            // At level 500 only sets 2 and 3 remain, so each stage gets the one it did not have
            // before. The three levels of a stage share a set, which is why entries 6 and 8 agree.
            Assert.Equal([3, 3, 3, 2, 2, 2], run[..6]);
            Assert.Equal(run[6], run[8]);
        }
    }

    [Fact]
    public void EachKindOfLevelHasItsRules()
    {
        Assert.True(LevelType.None.RestartEnabled() && !LevelType.Rush.RestartEnabled());
        Assert.Equal((EntryType.None, 0, "None"), (LevelType.Rush.GetEntryType(), LevelType.LaneDefense.GetMaxLevel(), LevelType.None.GetLogEventName()));
        // Types without a counterpart fall back: Saga becomes the challenge Rush, and the
        // undefined challenge 7 becomes Saga, with one level per stage and one sublevel.
        Assert.Equal((ChallengeType.Rush, LevelType.Saga), (LevelType.Saga.ToChallengeType(), ((ChallengeType)7).ToLevelType()));
        Assert.Equal((1, 1), (((ChallengeType)7).GetLevelsPerStage(), ((ChallengeType)7).GetSublevelCountFunc()(99)));
        Assert.Equal(ChallengeFlags.WinLevel15, 15.ToChallengeWinLevelFlag());
        Assert.Equal((LevelTypeProto.BrainOut, LevelTypeProto.Saga), (LevelType.BrainOut.ToLevelTypeProto(), LevelType.LaneDefense.ToLevelTypeProto()));
    }
}
