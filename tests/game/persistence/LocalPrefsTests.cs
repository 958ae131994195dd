/*
 * Checks LocalPrefs, the values kept on this machine: what is read back after a value was set,
 * taken away or never stored, and the few values with rules of their own, such as losses per level
 * and the time played.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Persistence;

public sealed class LocalPrefsTests : GameTest
{
    [Fact]
    public void ADateThatIsTakenAwayIsGone()
    {
        var date = new DateTime(2026, 3, 5, 14, 0, 0, DateTimeKind.Local);
        LocalPrefs.SetDateTime("day", date);
        Assert.Equal(date, LocalPrefs.GetDateTime("day"));

        LocalPrefs.SetDateTime("day", null);

        Assert.False(LocalPrefs.HasKey("day"));
        Assert.Null(LocalPrefs.GetDateTime("day"));
        // The current time stands in for the missing date. A minute's tolerance allows for the
        // clock going on between the two readings.
        Assert.Equal(TimeHelper.CurrentDateTime, LocalPrefs.GetDateTimeOrCurrentTime("day"), TimeSpan.FromMinutes(1));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void EveryNumberAboveZeroIsYes(int stored, bool value)
    {
        LocalPrefs.SetInt("flag", stored);
        // The default is the opposite of what is expected, so it can't be mistaken for the stored
        // number.
        Assert.Equal(value, LocalPrefs.GetBool("flag", !value));
        Assert.Equal(value, LocalPrefs.GetBool("nothing", value));
    }

    [Fact]
    public void CountsLossesUntilTheLevelIsWon()
    {
        LocalPrefs.SetCountLoseAtLevel(7, isWin: false);
        LocalPrefs.SetCountLoseAtLevel(7, isWin: false);
        Assert.Equal((2, 0), (LocalPrefs.GetCountLoseAtLevel(7), LocalPrefs.GetCountLoseAtLevel(8)));
        // A win clears the count of that level.
        LocalPrefs.SetCountLoseAtLevel(7, isWin: true);
        Assert.Equal(0, LocalPrefs.GetCountLoseAtLevel(7));
    }

    [Fact]
    public void AFullCountOfPlayReadsAsAnHourADay()
    {
        TimeHelper.Init();
        Stage.Time.Date = TimeHelper.CurrentDateTime.AddDays(3).AddHours(1);
        TimeHelper.Init();
        // The clock has moved by three days and an hour. Whole days count, so this far too large
        // number reads as 3 * 3600 = 10,800 seconds, while a small one like 90 comes back
        // unchanged.
        LocalPrefs.TimeFromInstall = 5_000_000_000;
        Assert.Equal(3 * 3600, LocalPrefs.TimeFromInstall);
        LocalPrefs.TimeFromInstall = 90;
        Assert.Equal(90, LocalPrefs.TimeFromInstall);
    }

    [Fact]
    public void RemembersThatThePlayerKnowsTheGame()
    {
        var record = new GameData();
        LocalPrefs.Init(record);
        Assert.Equal((true, false), (LocalPrefs.NewUser, LocalPrefs.PassedLevel1));
        // A new record is at level 1. Level 2 means that the first was passed, and NewUser stays
        // true all the same.
        record.MaxLevel.Value = 2;
        LocalPrefs.Init(record);
        Assert.Equal((true, true), (LocalPrefs.NewUser, LocalPrefs.PassedLevel1));
    }
}
