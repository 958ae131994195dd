namespace Tesmer;

/// <summary>The pauses between attempts at something that keeps failing: each is longer than the one before.</summary>
public sealed class Countdown(float firstDelay, float delay, float delayStep, float maxDelay)
{
    private const float Stopped = -1;

    private float _currentDelay = firstDelay;

    public Countdown(float delay, float delayStep, float maxDelay) : this(delay, delay, delayStep, maxDelay)
    {
    }

    public float RemainingTime { get; private set; } = firstDelay;

    public bool Running => RemainingTime > 0;

    /// <summary>The time that is left, as players read it.</summary>
    public string RemainingTimeString => ((int)MathF.Round(RemainingTime)).ToHMSString();

    /// <summary>Begins the next pause.</summary>
    public void Next() => Next(delayStep, maxDelay);

    /// <summary>Begins a pause that is longer than the last one by another step, up to another limit.</summary>
    public void Next(float delayStep, float maxDelay)
    {
        _currentDelay = MathF.Min(_currentDelay < 0 ? delay : _currentDelay + delayStep, maxDelay);
        RemainingTime = _currentDelay;
    }

    /// <summary>It worked: the next pause is a short one again.</summary>
    public void Stop() => (_currentDelay, RemainingTime) = (Stopped, 0);

    /// <summary>Lets a frame pass.</summary>
    public void Update() => RemainingTime -= Stage.Time.Delta;
}
