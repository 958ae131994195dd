/*
 * Runs a countdown against a clock that the tests set themselves. The constructor sends each shown
 * text to _shown and counts the ends in _ends; the tests then set FinishTime or Follow and let
 * time pass, eight passes to the second. Setting a time shows its first text at once, so some
 * tests need no Pass at all.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class CountdownTests : GameTest
{
    private readonly List<string> _shown = [];
    private readonly TimeCountdown2 _countdown;
    private int _ends;

    public CountdownTests()
    {
        Stage.Time.Date = new DateTime(2026, 5, 4, 12, 0, 0);
        _countdown = new StageObject("countdown").Add<TimeCountdown2>();
        _countdown.OnCountdown = _shown.Add;
        _countdown.OnFinish = () => _ends++;
    }

    [Fact]
    public void ItShowsEachSecondOnceAndThenEndsOnce()
    {
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(61);
        Pass(8 * 3);
        // Four texts for three seconds, as the first one is shown when the time is set.
        Assert.Equal(["1m 1s", "1m", "59s", "58s"], _shown);
        Pass(8 * 60);
        // One text for each second from 61 down to 0 makes 62; the two seconds left over add
        // nothing.
        Assert.Equal(62, _shown.Count);
        Assert.Equal(("0s", 1), (_shown[^1], _ends));
    }

    [Fact]
    public void ItSpeaksThePlayersLanguage()
    {
        TextManager.SetCurrentLanguage(LanguageType.Korean);
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddHours(27);
        Assert.Equal(["1일 3시간"], _shown);
    }

    [Fact]
    public void TimeGoesOnWhileNobodyLooks()
    {
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(90);
        _countdown.Object.SetActive(false);
        Pass(8 * 30);
        _countdown.Object.SetActive(true);
        // The half minute in the dark left no texts behind: the countdown takes up the time that
        // is really left.
        Assert.Equal(["1m 30s", "1m"], _shown);
        _countdown.Object.SetActive(false);
        Pass(8 * 90);
        // The time ran out in the dark, but the end is told only when the object is active again,
        // and then at once.
        Assert.Equal(0, _ends);
        _countdown.Object.SetActive(true);
        Assert.Equal(1, _ends);
    }

    [Fact]
    public void AMomentThatIsOverOnlyEndsWhatRuns()
    {
        // Nothing was running, so a moment in the past shows nothing and ends nothing.
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(-5);
        Assert.Empty(_shown);
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(5);
        // Null stops the countdown without an end, while a past moment given to a running one
        // shows "0s" and ends it.
        _countdown.FinishTime = null;
        Assert.Equal("5s, 0", $"{string.Join(' ', _shown)}, {_ends}");
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(5);
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(-5);
        Assert.Equal("5s 5s 0s, 1", $"{string.Join(' ', _shown)}, {_ends}");
    }

    [Fact]
    public void ItAsksAnewWhenTheClockWasPutBack()
    {
        DateTime today = TimeHelper.CurrentDateTime;
        DateTime? end = today.AddYears(1).AddHours(1);
        Stage.Time.Date = today.AddYears(1);
        // The end is given as a question that can be asked again. With the clock a year back, the
        // old answer would leave a year and an hour; the new one leaves 30 minutes, of which a
        // second has passed.
        _countdown.Follow(() => end);
        (Stage.Time.Date, end) = (today, today.AddMinutes(30));
        Pass(9);
        Assert.Equal(["1h", "29m 59s"], _shown);
        (Stage.Time.Date, end) = (today.AddDays(-1), null);
        Pass(9);
        // No answer at all ends the running countdown like one that ran out.
        Assert.Equal(("0s", 1), (_shown[^1], _ends));
    }

    [Fact]
    public void WordsMayTakeThePlaceOfTheTime()
    {
        StageObject text = new("text");
        text.Add<TextRenderer>();
        (_countdown.TextCooldown, _countdown.FinishTextID) = (text.Add<SetupText>(), TextID.Full);
        _countdown.FinishTime = TimeHelper.CurrentDateTime.AddSeconds(1);
        Assert.Equal("1s", _countdown.TextCooldown.Text);
        Pass(9);
        Assert.Equal(TextManager.GetText(TextID.Full), _countdown.TextCooldown.Text);
    }

    [Fact]
    public void PausesGrowUntilItWorks()
    {
        var pause = new Countdown(0, 60, 60, 600);
        Assert.False(pause.Running);
        pause.Next();
        Assert.Equal("1m", pause.RemainingTimeString);
        // Twelve calls in all bring the pause to 600, the last argument, where it stays. After
        // Stop it begins again at 60.
        for (int i = 0; i < 11; i++)
            pause.Next();
        Assert.Equal(600, pause.RemainingTime);
        pause.Stop();
        Assert.False(pause.Running);
        pause.Next();
        Assert.Equal(60, pause.RemainingTime);
    }
}
