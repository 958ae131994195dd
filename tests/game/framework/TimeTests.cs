/*
 * Checks TimeHelper against a staged clock: the first start and the days since, the clock's jumps,
 * dates from servers, and comparisons of dates. The constructor sets the clock to _start before
 * each test, and tests move it by assigning Stage.Time.Date. Init reads or stores the first start,
 * so calling it again plays a later start of the game. The count of days is then kept up to date
 * by the manager's frames.
 */
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Tests.Game.Framework;

public sealed class TimeTests : GameTest
{
    private static readonly DateTime _start = new(2026, 3, 5, 14, 0, 0, DateTimeKind.Local);

    public TimeTests() => Stage.Time.Date = _start;

    [Fact]
    public void NotesTheFirstStartOnce()
    {
        TimeHelper.Init();
        Assert.Equal(_start, TimeHelper.GlobalFirstOpenDateTime);
        Assert.Equal(_start, Stage.Preferences.GetText("b2").ToDateTime());

        // Two days and one hour make 2 full days, and the second Init must keep the stored date
        // instead of noting a new one.
        Stage.Time.Date = _start.AddDays(2).AddHours(1);
        TimeHelper.Init();
        Assert.Equal(_start, TimeHelper.GlobalFirstOpenDateTime);
        Assert.Equal(2, TimeHelper.DaysFromFirstOpen);
        Assert.Equal(TimeHelper.CurrentDateTime, TimeHelper.Now);
    }

    [Fact]
    public void TakesTheFirstStartOverFromOldVersions()
    {
        // The old entry puts the month first, so this is the 1st of March. From there to _start
        // are 4 days and 4 hours, which count as 4. The entry is removed once it has been taken
        // over.
        Stage.Preferences.Set("_e8", "03/01/2026 10:00:00");
        TimeHelper.Init();
        Assert.Equal(new DateTime(2026, 3, 1, 10, 0, 0), TimeHelper.GlobalFirstOpenDateTime);
        Assert.Equal(4, TimeHelper.DaysFromFirstOpen);
        Assert.False(Stage.Preferences.Has("_e8"));
    }

    [Fact]
    public void AFirstStartInTheFutureKeepsNobodyWaiting()
    {
        Stage.Time.Date = _start.AddYears(4);
        TimeHelper.Init();
        GamePrefs.Init(new GameData());
        GamePrefs.InstallTime = TimeHelper.GlobalFirstOpenDateTime;
        // The clock goes back four years, which leaves the stored first start in the future. The
        // days must then begin at 0 and reach 1 a day later, rather than stay negative for years.
        Stage.Time.Date = _start;
        GamePrefs.FollowClock();
        TimeHelper.Init();
        Assert.Equal(0, TimeHelper.DaysFromFirstOpen);
        Stage.Time.Date = _start.AddDays(1);
        TimeHelper.Init();
        Assert.Equal(1, TimeHelper.DaysFromFirstOpen);
    }

    [Fact]
    public void DaysGoOnWhileTheMachineSleeps()
    {
        _ = Manager.Instance;
        TimeHelper.Init();
        Pass(8);
        Stage.Time.Date = _start.AddDays(3);
        // The new date alone changes nothing; the count is only renewed by the frame that follows.
        Assert.Equal(0, TimeHelper.DaysFromFirstOpen);
        Pass(1);
        Assert.Equal(3, TimeHelper.DaysFromFirstOpen);
    }

    /// <summary>Once the connection is lost, the device's clock has to be believed: when it is wrong, and when it is right again.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void AClockThatWasWrongForAMomentMovesNoDays(int days)
    {
        // The "r" format prints GMT without converting the time, so the date has to be turned into
        // UTC first.
        var headers = new Dictionary<string, string> { ["date"] = _start.ToUniversalTime().ToString("r") };
        (Stage.Web.Online, Stage.Web.StandIn) = (true, _ => new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Headers = headers });
        _ = Manager.Instance;
        TimeHelper.Init();
        Pass(1);
        // The server's date was right at first. From here on no answer comes, while the device's
        // clock jumps by 20 days and back again.
        Stage.Web.StandIn = static _ => new WebAnswer { Outcome = WebOutcome.NoConnection };
        Stage.Time.Date = _start.AddDays(days);
        Pass(1);
        Stage.Time.Date = _start;
        Pass(2);
        // The second of tolerance leaves room for the four frames passed, half a second in all.
        Assert.Equal(_start, TimeHelper.Now, TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// Only an answer with status 200 and a date in the form of HTTP headers counts; anything else
    /// gives null, not an exception.
    /// </summary>
    [Theory]
    [InlineData(200, "Thu, 05 Mar 2026 13:00:00 GMT", true)]
    [InlineData(200, "2026-03-05 13:00:00", false)]
    [InlineData(200, null, false)]
    [InlineData(503, "Thu, 05 Mar 2026 13:00:00 GMT", false)]
    public void ReadsTheDateOfAServer(int status, string? header, bool readable)
    {
        var headers = new Dictionary<string, string>();
        if (header != null)
            headers["date"] = header;
        DateTime? date = TimeHelper.DateOf(new WebAnswer { Outcome = WebOutcome.Answered, Status = status, Headers = headers });
        // Compared in UTC, so the result does not depend on the time zone of the machine.
        Assert.Equal(readable ? new DateTime(2026, 3, 5, 13, 0, 0) : null, date?.ToUniversalTime());
    }

    /// <summary>
    /// Differences are rounded to whole seconds: 0.4 counts as the same moment, 0.6 as a second
    /// apart. The same moment counts as over by default, but not when the second argument is false.
    /// </summary>
    [Theory]
    [InlineData(-0.6, -1, true, true)]
    [InlineData(-0.4, 0, true, false)]
    [InlineData(0.4, 0, false, false)]
    [InlineData(0.6, 1, false, false)]
    public void TakesCloseDatesForTheSame(double secondsFromNow, int order, bool past, bool clearlyPast)
    {
        DateTime date = _start.AddSeconds(secondsFromNow);
        Assert.Equal(order, TimeHelper.Compare(date, _start));
        Assert.Equal(past, TimeHelper.IsCurrentTimeOver(date));
        Assert.Equal(clearlyPast, TimeHelper.IsCurrentTimeOver(date, false));
    }

    [Fact]
    public void CountsFromNowOrFromWhatStillRuns()
    {
        // A time still ahead is extended from its own end; one that is past or null counts from
        // now.
        Assert.Equal(_start.AddHours(1).AddSeconds(60), TimeHelper.GetNextDateTime(_start.AddHours(1), 60));
        Assert.Equal(_start.AddSeconds(60), TimeHelper.GetNextDateTime(_start.AddHours(-1), 60));
        Assert.Equal(_start.AddSeconds(60), TimeHelper.GetNextDateTime(null, 60));
        Assert.Equal(-3600, TimeHelper.SecondsFromCurrent(_start.AddHours(-1)));
        Assert.Equal(0, TimeHelper.SecondsFromCurrent(null));
        Assert.True(TimeHelper.IsCurrentTimeOver(null, true));
        // Null counts as over, and also as both less and greater than the current time.
        Assert.True(TimeHelper.IsNowOver(null) && TimeHelper.IsNullOrLessThanCurrentTime(null) && TimeHelper.IsNullOrGreaterThanCurrentTime(null));
    }

    /// <summary>
    /// The calendar date decides, not 24 hours: 23:00 of the day before is only 15 hours back and
    /// still a new day, while 01:00 of the same day is not. The year outweighs the larger month and
    /// day of the first case, and a date in the future brings no new day.
    /// </summary>
    [Theory]
    [InlineData("2025-12-31 00:00:00", true)]
    [InlineData("2026-03-05 01:00:00", false)]
    [InlineData("2026-03-04 23:00:00", true)]
    [InlineData("2026-04-20 00:00:00", false)]
    public void TellsANewDay(string old, bool isNew) => Assert.Equal(isNew, TimeHelper.CheckNewDay(old.ToDateTime2()!.Value));
}
