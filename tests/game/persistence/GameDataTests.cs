/*
 * Checks GameData, the player's record, mostly without the running cloud. Records are filled from
 * short texts of keys and values, then read, written, or brought together with a copy that is
 * itself a KeyValueList. SyncCloud merges both sides, CheckWriteCloud brings later changes into
 * the copy, and ReadCloud takes a copy over.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

public sealed class GameDataTests : GameTest
{
    [Fact]
    public void ANewPlayersRecordHasEveryValueOnce()
    {
        string text = new GameData().Serialize();
        Assert.StartsWith($"[v:24,v2:0,fiav:{Stage.Device.AppVersion},fidv:24,a5:0,_a5:0,a3:0,a32:0,_a32:0,a33:0,a4:,a6:0,", text);
        Assert.Contains(",f2:3,", text);
        var keys = new List<string>();
        KeyValueList.Deserialize(text).Traverse((key, _) => keys.Add(key));
        // Traverse reports the keys one by one, so a key written twice would make the list longer
        // than its distinct values.
        Assert.Equal(keys.Distinct(), keys);
        Assert.DoesNotContain("c1", keys);
    }

    /// <summary>Ten levels share a group. The stars of the fourth group, and how far the player is.</summary>
    [Theory]
    [InlineData(30, "[3,3,3,3,3,3,3,3,3,2]", 41)]
    [InlineData(30, "[3,3,3,3,3,3,3,3,3,0]", 40)]
    [InlineData(30, "[3,2,-1,3]", 33)]
    [InlineData(30, "[3,0]", 32)]
    [InlineData(35, "[3,0]", 35)]
    [InlineData(45, "[3,3,3,3,3,3,3,3,3,2]", 45)]
    public void StarsKnowHowFarThePlayerIs(int maxLevel, string stars, int expected)
    {
        var record = new GameData();
        // Group c4 holds levels 31 to 40. The player stands at the first level without stars:
        // [3,2,-1,3] leads to 33, although 34 has three. A higher stored level, such as 35 with
        // [3,0], is not lowered.
        record.Deserialize($"[v:24,e2:{maxLevel},h4:3,c4:{stars}]");
        Assert.Equal(expected, record.MaxLevel.Value);
        // The three losses belong to the stored level, and are forgotten when the stars move the
        // player on.
        Assert.Equal(expected == maxLevel ? 3 : 0, record.MaxLevelLoseCount.Value);
    }

    [Fact]
    public void KnowsTheStarsOfEveryLevel()
    {
        var record = new GameData();
        (record.LevelStars[15], record.LevelStars[2], record.LevelStars[3]) = (3, 1, 0);
        // Level 15 is the fifth of group c2. Levels not played are -1, and the end of a group is
        // left out. Level 3 with 0 stars is written, but is missing from GetLevelStars.
        Assert.Contains(",c1:[-1,1,0],c2:[-1,-1,-1,-1,3],", record.Serialize());
        Assert.Equal(4, record.GetTotalStars());
        Assert.Equal(new Dictionary<int, int> { [2] = 1, [15] = 3 }, record.GetLevelStars());
    }

    /// <summary>Who saw the later change names the player. Each change of the copy has a number of its own: the time when it was made.</summary>
    [Theory]
    [InlineData(7, 5, "here")]
    [InlineData(5, 7, "there")]
    public void TheLatestRecordNamesThePlayer(int here, int there, string name)
    {
        var record = new GameData();
        record.Deserialize($"[v:24,v2:{here},i1:here,f1:1]");
        var copy = KeyValueList.Deserialize($"[v:24,v2:{there},i1:there,f1:2]");
        Assert.True(record.SyncCloud(copy));
        // The name comes from the side with the higher v2, but the flags of both are joined: 1 and
        // 2 make 3.
        Assert.Equal((name, name, 3), (record.UserName.Value, copy.GetString("i1", ""), record.Flags.Value));
        long version = copy.GetLong("v2", 0);
        Assert.Equal(Stage.Time.Date.Ticks / TimeSpan.TicksPerMillisecond, version);
        Assert.False(record.SyncCloud(copy));

        record.Flags.Value = 7;
        record.CheckWriteCloud(copy);
        // The second call finds nothing new and leaves the number alone. The clock has not moved
        // since the merge, so the first had to count one up for the copy to be newer.
        record.CheckWriteCloud(copy);
        Assert.Equal((7, version + 1), (copy.GetInt("f1", 0), copy.GetLong("v2", 0)));
    }

    [Fact]
    public void APlayerWhoComesFromElsewhereHasAllLives()
    {
        var record = new GameData();
        record.Deserialize("[a3:1,e1:3,h4:2]");
        record.ReadCloud(KeyValueList.Deserialize("[v:24,e2:60,a33:2,a32:1]"));
        // The losses of the old record are gone. Dirty is false, since what was just read from the
        // copy needs no writing.
        Assert.Equal((6, 60, 0, false), (record.FreeLives.Value, record.CurrentLevel.Value, record.MaxLevelLoseCount.Value, record.Dirty));
    }
}
