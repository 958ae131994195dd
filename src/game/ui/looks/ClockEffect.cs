namespace Tesmer;

/// <summary>Shows pictures one after another, such as those of a clock whose hand goes round. It begins anew when it is shown again.</summary>
public sealed class ClockEffect : Component
{
    private int _currentIndex;
    private int _timer;

    /// <summary>Seconds for which each picture stays.</summary>
    public float Duration { get; set; } = 0.5f;

    public IReadOnlyList<Sprite> Sprites { get; set; } = [];

    protected override void OnEnable() => _timer = Service.AddDelayTime(this, Duration, ShowNext, isOneTime: false);

    protected override void OnDisable()
    {
        _currentIndex = 0;
        Service.StopDelayTime(this, _timer);
    }

    private void ShowNext()
    {
        _currentIndex = (_currentIndex + 1) % Sprites.Count;
        Object.Get<Image>()!.Sprite = Sprites[_currentIndex];
    }
}
