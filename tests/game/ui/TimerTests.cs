/*
 * Checks delayed calls and the counting of play time on a clock the tests move themselves. Pass
 * advances in eighths of a second, so Pass(8) is one second, while Stage.Step takes one frame of
 * any length. Timers belong to an owner and are stopped by the number they were given. What fires
 * is written to a log, fresh for each test because xUnit builds a new instance.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class TimerTests : GameTest
{
    private readonly List<string> _log = [];
    private readonly SetupText _owner;

    public TimerTests() => _owner = new StageObject("owner").Add<SetupText>();

    [Fact]
    public void TimersFireOnceOrUntilTheyAreStopped()
    {
        Assert.Equal(2, Service.AddDelayTime(_owner, 0.25f, () => _log.Add("once"), isOneTime: true));
        int again = Service.AddDelayTime(_owner, 0.5f, () => _log.Add("again"), isOneTime: false);
        Pass(8);
        Assert.Equal(["once", "again", "again"], _log);
        Service.StopDelayTime(_owner, again);
        Pass(8);
        Assert.Equal(3, _log.Count);
    }

    [Fact]
    public void AfterALongFrameTheMissedTurnsFollowOneByOne()
    {
        Service.AddDelayTime(_owner, 0.5f, () => _log.Add("turn"), isOneTime: false);
        // Two seconds hold four turns of 0.5, but one frame fires only one. Three of the tiny
        // steps below bring the missed turns, and the other two bring nothing.
        Stage.Step(2);
        Assert.Single(_log);
        for (int i = 0; i < 5; i++)
            Stage.Step(0.001f);
        Assert.Equal(4, _log.Count);
    }

    [Fact]
    public void ATimerCanStopTheNextOneInTheSameFrame()
    {
        // Declared ahead because the first timer's action needs it. The variable is captured, not
        // its value, so the action sees the number assigned afterwards.
        int second = 0;
        Service.AddDelayTime(_owner, 0.1f, () => Service.StopDelayTime(_owner, second), isOneTime: true);
        second = Service.AddDelayTime(_owner, 0.1f, () => _log.Add("second"), isOneTime: true);
        Pass(4);
        Assert.Empty(_log);
    }

    [Fact]
    public void NothingFiresForWhoIsGoneOrInTheNextScene()
    {
        Service.AddDelayTime(_owner, 0.2f, () => _log.Add("gone"), isOneTime: true);
        _owner.Object.Destroy();
        Pass(4);
        SetupText other = new StageObject("other").Add<SetupText>();
        Service.AddDelayTime(other, 0.1f, () => _log.Add("old scene"), isOneTime: true);
        // The owner still exists here, so the scene change alone must drop the timer.
        EventID.StartLoadScene.Broadcast();
        Pass(4);
        Assert.Empty(_log);
    }

    [Fact]
    public void TimesAwayFromTheGameAreNoTimesOfPlay()
    {
        Stage.Time.Date = new DateTime(2026, 5, 4, 12, 0, 0);
        Manager.Instance.Init(isPassedLevel1: true);
        TimerCounter.Begin();
        Pass(8 * 10);
        Stage.Pause(true);
        Assert.Equal((10, 10), (LocalPrefs.EndTimestamp, LocalPrefs.TimeFromInstall));
        // The calendar jumps by 90.6 seconds during the pause, yet both counters must resume from
        // 10.
        Stage.Time.Date = TimeHelper.CurrentDateTime.AddSeconds(90.6);
        Stage.Pause(false);
        Assert.Equal((10, 10), (TimerCounter.TimeFromStart, TimerCounter.TimeFromFirstOpen));

        Pass(8 * 5);
        Assert.Equal((15, 15), (TimerCounter.TimeFromStart, TimerCounter.TimeFromFirstOpen));
        Stage.Quit();
        // EndTimestamp holds only the 5 seconds since the return, TimeFromInstall the whole 15.
        Assert.Equal((5, 15), (LocalPrefs.EndTimestamp, LocalPrefs.TimeFromInstall));
    }
}
