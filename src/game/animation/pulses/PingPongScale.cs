namespace Tesmer;

/// <summary>Lets an object swell and shrink for ever, in real time: also while the game stands still.</summary>
public abstract class PingPongScale : Component
{
    private float _startScaleX;
    private float _endScaleX;
    private float _startScaleY;
    private float _endScaleY;
    private float _duration;
    private PingPongFloatController _scaleXController = null!;
    private PingPongFloatController _scaleYController = null!;

    /// <summary>What is pulsed.</summary>
    protected virtual Transform Target => Transform;

    /// <summary>Call it before the first frame.</summary>
    /// <param name="duration">Seconds from the start to the end.</param>
    public void Construct(float startScaleX, float endScaleX, float startScaleY, float endScaleY, float duration)
    {
        (_startScaleX, _endScaleX) = (startScaleX, endScaleX);
        (_startScaleY, _endScaleY) = (startScaleY, endScaleY);
        _duration = duration;
    }

    protected override void OnFirstFrame()
    {
        Begin();
        Target.LocalScale = new Vector3(_startScaleX, _startScaleY, 1);
    }

    /// <summary>Starts both axes anew.</summary>
    protected void Begin()
    {
        _scaleXController = CreateController(_startScaleX, _endScaleX);
        _scaleYController = CreateController(_startScaleY, _endScaleY);
    }

    protected void Pulse()
    {
        float deltaTime = Stage.Time.UnscaledDelta;
        Target.LocalScale = new Vector3(_scaleXController.Update(deltaTime), _scaleYController.Update(deltaTime), 1);
    }

    private PingPongFloatController CreateController(float start, float end) =>
        PingPongFloatController.CreateLoop(start, end, MathF.Abs(end - start) / _duration);
}
