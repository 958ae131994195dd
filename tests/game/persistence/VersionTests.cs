using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

/// <summary>Records of older versions, and what is left of them today.</summary>
public sealed class VersionTests : PlayerTest
{
    private static readonly string _inTwoDays = Start.AddDays(2).ToSaveString();
    private static readonly string _now = Start.ToSaveString();

    /// <summary>Old values, new values. "-" stands for a value that is gone, "now" and "2 days" for dates.</summary>
    [Theory]
    // Boosters had other names. Who once had them has them unlocked.
    [InlineData("v:0,b1:3", "b4:3,b1:-,f1:4194305,g1:32,v:24")]
    [InlineData("v:0,b1:0", "b4:-,b1:-,f1:4194305")]
    [InlineData("v:0,b1:-1", "b4:-,b1:-,f1:4194304")]
    [InlineData("v:0,a1:30,a2:1,e3:4", "a5:30,a6:4,a1:-,a2:-,e3:-")]
    // One offer follows the other through several versions.
    [InlineData("v:8,e11:10", "e11:9,e74:now")]
    [InlineData("v:8,e11:10,e64:now", "e11:9,e64:2 days")]
    [InlineData("v:14,e11:6", "e11:7,e74:-")]
    [InlineData("v:20,e11:12", "e11:5")]
    [InlineData("v:20,e11:12,e64:now", "e11:9")]
    // Spending was counted to the cent.
    [InlineData("v:15,h9:4.99", "h9:5,h12:5")]
    [InlineData("v:14,e70:x,e69:-1", "e72:1")]
    [InlineData("v:14,e70:x,e69:20", "e72:10")]
    [InlineData("v:22,e2:30,h10:1000", "h16:-")]
    [InlineData("v:22,e2:70", "h16:1")]
    // Damaged dates stop nobody.
    [InlineData("v:7,f2:1027,e8:3,e9:x", "f2:3,e8:-")]
    [InlineData("v:23,e5:x", "e5:-,e51:-")]
    // What is up to date stays as it is, and what is newer too.
    [InlineData("v:24,b1:3", "b1:3,b4:-")]
    [InlineData("v:25,b1:3", "b1:3,v:25")]
    [InlineData("x:1", "x:1,v:24,f1:-")]
    public void OldRecordsAreBroughtUpToDate(string old, string expected)
    {
        KeyValueList record = Read(old);
        bool changed = VersionHandler.UpdateLocalData(record);
        Assert.Equal(!old.StartsWith("v:24") && !old.StartsWith("v:25"), changed);
        Read(expected).Traverse((key, value) => Assert.Equal((key, value == "-" ? null : value), (key, record.GetValue(key))));
    }

    [Fact]
    public void TheOldRushLivesOnInTheNewRecord()
    {
        KeyValueList record = Read($"v:9,e92:[b:[1,3,x],d:2,e:3,f:129,c:{_inTwoDays}],e10:4");
        VersionHandler.UpdateLocalData(record);
        var player = new GameData();
        player.Deserialize(record);
        ChallengeSaveData rush = player.RushSaveData;
        Assert.Equal([1, 3, 1], rush.Sublevels.Value);
        Assert.Equal((2, 3, 3, 4, Start.AddDays(2)), (rush.CurrentLevel.Value, rush.NextLevel.Value, rush.Flags.Value, rush.WinCount.Value, rush.EndTime.Value));
        Assert.False(record.HasKey("e92") || record.HasKey("e10"));
    }

    /// <summary>An unfinished rush of old: its stage, the hours until its end, and what the player gets for it.</summary>
    [Theory]
    [InlineData(1, 20, false, false)]
    [InlineData(3, 10, false, false)]
    [InlineData(3, 12, false, true)]
    [InlineData(6, 1, true, false)]
    public void AnUnfinishedRushIsMadeGood(int stage, int hours, bool reward, bool another)
    {
        (GamePrefs.HasOldRush, GamePrefs.HasFreeRush) = (false, false);
        KeyValueList record = Read($"v:7,f2:1027,e8:{stage},e9:{Start.AddHours(hours).ToSaveString()}");
        VersionHandler.UpdateLocalData(record);
        Assert.Equal((reward, another, "3"), (GamePrefs.HasOldRush, GamePrefs.HasFreeRush, record.GetValue("f2")));
    }

    [Fact]
    public void PreferencesOfOldVersionsMoveIntoTheRecord()
    {
        LocalPrefs.SetString("KeyFBName", "a]b");
        LocalPrefs.SetInt("c3", 2);
        LocalPrefs.SetBool("c0", true);
        LocalPrefs.SetInt("_c", 5);
        KeyValueList record = Read("v:4,f2:3");
        VersionHandler.UpdateLocalData(record);
        Assert.Equal(("a]b", "2", "19", "5"), (record.GetValue("h5"), record.GetValue("h3"), record.GetValue("f2"), record.GetValue("h14")));
        Assert.False(LocalPrefs.HasKey("KeyFBName") || LocalPrefs.HasKey("_c"));
    }

    [Fact]
    public void ACopyTakesNothingFromThisMachine()
    {
        LocalPrefs.SetInt("c3", 2);
        KeyValueList copy = Read("v:4,e2:50,h6:bundle_3999");
        Assert.True(VersionHandler.UpdateCloudData(copy));
        Assert.Equal((null, "1000", null), (copy.GetValue("h3"), copy.GetValue("h10"), copy.GetValue("h6")));
        Assert.True(FlagHelper.IsFunctionUnlocked(copy.GetLong("g1", 0), UnlockFunctionType.PiggyPack));
        Assert.True(VersionHandler.IsUnknownVersion(Read("v:25")));
    }

    private static KeyValueList Read(string values) =>
        KeyValueList.Deserialize($"[{values.Replace("2 days", _inTwoDays).Replace("now", _now)}]");
}
