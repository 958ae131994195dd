namespace Tesmer;

/// <summary>Shows how long it is until a moment. It writes once a second and does nothing in between.</summary>
public class TimeCountdown2 : Component
{
    /// <summary>Seconds that may pass between two looks at the clock.</summary>
    private const int LongestStep = 3;

    /// <summary>Asks who remembers the moment; none when it was told once and for all.</summary>
    private Func<DateTime?>? _moment;

    private DateTime? _finishTime;
    private float _nextChange;
    private int _seconds;

    /// <summary>Shows the time; none for a countdown that only tells others.</summary>
    public SetupText? TextCooldown { get; set; }

    /// <summary>Shown in place of the time when it is over; without one "0s" stays.</summary>
    public TextID FinishTextID { get; set; } = TextID.Blank_Text;

    /// <summary>The clock by which it counts: the device's, if nobody says otherwise.</summary>
    public Func<DateTime> Clock { get; set; } = static () => TimeHelper.CurrentDateTime;

    /// <summary>Called once when the time is over.</summary>
    public Callback? OnFinish { get; set; }

    /// <summary>Given each new text.</summary>
    public Callback<string>? OnCountdown { get; set; }

    /// <summary>The moment for which it waits. None ends the waiting, and calls nobody.</summary>
    public DateTime? FinishTime
    {
        get => _finishTime;
        set => Begin(value, moment: null);
    }

    public bool Finished => _seconds < 1;

    /// <summary>Waits for a moment that somebody remembers, and asks for it anew when somebody has set the clock: a wrong one may have said it.</summary>
    public void Follow(Func<DateTime?> moment) => Begin(moment(), moment);

    /// <summary>Looks at the clock.</summary>
    public void UpdateTime()
    {
        double left = SecondsLeft();
        if (_moment != null && (left > _seconds || left < _seconds - LongestStep))
        {
            _finishTime = _moment();
            left = SecondsLeft();
        }
        int seconds = (int)Math.Ceiling(left);
        _nextChange = (float)(left - seconds + 1);
        if (seconds == _seconds)
            return;
        _seconds = seconds;
        string text = GetText(seconds);
        TextCooldown?.SetText(text);
        OnCountdown?.Invoke(text);
        if (seconds >= 1)
            return;
        ShowFinishText();
        OnFinished();
    }

    protected virtual string GetText(int seconds) => seconds.ToHMSString();

    protected virtual void OnFinished() => OnFinish?.Invoke();

    protected override void OnEnable()
    {
        if (!Finished)
            UpdateTime();
    }

    protected override void OnFrame()
    {
        if (Finished)
            return;
        _nextChange -= Stage.Time.UnscaledDelta;
        if (_nextChange <= 0)
            UpdateTime();
    }

    private void Begin(DateTime? finishTime, Func<DateTime?>? moment)
    {
        (_finishTime, _moment) = (finishTime, moment);
        if (finishTime != null)
        {
            UpdateTime();
            return;
        }
        _seconds = 0;
        ShowFinishText();
    }

    private double SecondsLeft() => Math.Max((_finishTime - Clock())?.TotalSeconds ?? 0, 0);

    private void ShowFinishText()
    {
        if (FinishTextID != TextID.Blank_Text)
            TextCooldown?.SetText(FinishTextID);
    }
}
