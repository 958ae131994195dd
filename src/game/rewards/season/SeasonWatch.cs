namespace Tesmer;

/// <summary>
/// Notices when the season begins or ends before the player's eyes, and lets everything follow that shows what it lends: lives, the frame,
/// the name's colour, points.
/// </summary>
internal sealed class SeasonWatch : Component
{
    /// <summary>From one look at the clock to the next.</summary>
    private const float ClockTime = 0.5f;

    private bool _isOn;
    private bool _isDouble;

    /// <summary>What the player wore when that last changed.</summary>
    private int _border;

    private float _sinceClock;

    static SeasonWatch() => Stage.Closed += static () => Changed = null;

    /// <summary>The season has begun or ended, or its points count double from now on.</summary>
    public static event Callback? Changed;

    protected override void OnCreate() => Look();

    protected override void OnFrame()
    {
        _sinceClock += Stage.Time.UnscaledDelta;
        if (_sinceClock < ClockTime)
            return;
        _sinceClock = 0;
        (bool wasOn, bool wasDouble) = (_isOn, _isDouble);
        Look();
        if (_isOn != wasOn)
            TellWhatIsLent();
        if (_isOn != wasOn || _isDouble != wasDouble)
            Changed?.Invoke();
    }

    private void Look() => (_isOn, _isDouble) = (SpecialEventManager.DuringEvent, SpecialEventManager.DoubleSeasonPoints);

    private void TellWhatIsLent()
    {
        // A clock that was wrong for a moment doesn't take off the frame for good.
        if (_isOn && _border is (int)UserAvatarBorderType.Silver or (int)UserAvatarBorderType.Golden)
            GamePrefs.AvatarBorderID = _border;
        _border = GamePrefs.AvatarBorderID;
        Messenger.Broadcast(EventID.ChangeAvatarBorder);
        Messenger.Broadcast(EventID.ChangeUserName, GamePrefs.UserName);
        Messenger.Broadcast(EventID.LivesChanged, GamePrefs.Lives);
    }
}
