namespace Tesmer;

/// <summary>Hops for a while, then rests, again and again.</summary>
public sealed class PingPongHip1 : PingPongScale
{
    private float _countTime;
    private float _countTimeJump;
    private bool _isAnimation;

    public PingPongHip1() => Construct(1, 0.9f, 1, 1.1f, 0.5f);

    /// <summary>Seconds from the beginning of one burst to the next.</summary>
    public float TimeAnimation { get; set; } = 20;

    /// <summary>Seconds that a burst lasts.</summary>
    public float TimeJump { get; set; } = 3;

    protected override void OnFrame()
    {
        if (_countTime <= TimeAnimation)
            _countTime += Stage.Time.Delta;
        else
            (_countTime, _isAnimation) = (0, true);
        if (!_isAnimation)
            return;
        if (_countTimeJump > TimeJump)
        {
            (_countTimeJump, _isAnimation) = (0, false);
            return;
        }
        _countTimeJump += Stage.Time.Delta;
        Pulse();
    }
}
