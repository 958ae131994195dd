/*
 * Checks how the player's score enters the group of three at a level, and that LevelRivals.Get
 * keeps giving the same group. The first test writes groups as text and reads them back after
 * Place has changed the array; the second goes through stored scores.
 */
using Tesmer;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.Server;

public sealed class LevelRivalTests : PlayerTest
{
    /// <summary>The player is written as 0.</summary>
    [Theory]
    [InlineData("30,20,10", 9, "30,20,10")]
    [InlineData("30,20,10", 10, "30,20,0:10")]
    [InlineData("30,20,10", 25, "30,0:25,20")]
    [InlineData("30,20,10", 30, "0:30,30,20")]
    [InlineData("30,0:20,10", 15, "30,0:20,10")]
    [InlineData("30,0:20,10", 22, "30,0:22,10")]
    [InlineData("30,20,0:10", 35, "0:35,30,20")]
    [InlineData("0:35,30,20", 40, "0:40,30,20")]
    public void APlayerPassesWhomTheyHaveReached(string before, int score, string after)
    {
        OtherScore[] group = [.. before.Split(',').Select(static entry => entry.StartsWith("0:") ? OtherScore.OfPlayer(int.Parse(entry[2..])) : new OtherScore(1, 1, int.Parse(entry)))];
        // Place works in the array itself, whose length stays: 25 in 30,20,10 gives 30,0:25,20 and
        // the 10 drops out. An equal score passes, a lower one than the player's own changes
        // nothing.
        LevelRivals.Place(group, score);
        Assert.Equal(after, string.Join(',', group.Select(static entry => entry.IsPlayer ? $"0:{entry.Score}" : $"{entry.Score}")));
    }

    [Fact]
    public void TheSameDriversStayAtALevel()
    {
        OtherScore[] first = LevelRivals.Get(7);
        // Integer division cuts to tens: 1234 becomes 1230.
        Assert.Equal(LevelHelper.GetScores(7).Select(static score => score / 10 * 10), first.Select(static entry => entry.Score));
        Assert.Equal(first, LevelRivals.Get(7));
        GamePrefs.SetScores(7, first[0].Score + 5);
        OtherScore[] won = [OtherScore.OfPlayer(first[0].Score + 5), first[0], first[1]];
        Assert.Equal(won, LevelRivals.Get(7));
        Assert.Equal([1, 2, 3], LevelRivals.Get(1).Select(static entry => entry.IdAvatar));

        // An unreadable stored group still yields three entries.
        LocalPrefs.SetString("GroupRanking_Level_7", "[a:damaged]");
        Assert.Equal(3, LevelRivals.Get(7).Length);
    }
}
