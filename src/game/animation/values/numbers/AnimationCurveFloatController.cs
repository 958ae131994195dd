namespace Tesmer;

/// <summary>Follows a curve: stretched to a duration, or in the curve's own seconds when the duration is negative.</summary>
public sealed class AnimationCurveFloatController : FloatController
{
    private Curve _curve = null!;
    private float _duration;
    private float _time;

    public override float Duration => _duration < 0 ? _curve.Length : _duration;

    /// <param name="duration">Seconds in which the curve runs from its time 0 to its time 1; less than 0 for its own time.</param>
    public static AnimationCurveFloatController Create(Curve curve, float duration)
    {
        var controller = new AnimationCurveFloatController();
        controller.Construct(curve, duration);
        return controller;
    }

    public static AnimationCurveFloatController Create(AnimationCurveTime curveTime) => Create(curveTime.Curve, curveTime.Time);

    /// <inheritdoc cref="Create(Curve, float)"/>
    public void Construct(Curve curve, float duration)
    {
        Construct(curve.Evaluate(0), duration < 0 && curve.Keys.Length == 1);
        (_curve, _duration, _time) = (curve, duration, 0);
    }

    public override void SetDuration(float duration) => _duration = duration;

    public override bool GetEnd(out float end)
    {
        end = _curve.LastValue;
        return true;
    }

    public override void Reset()
    {
        base.Reset();
        _time = 0;
    }

    protected override void OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        _isFinished = Duration <= _time;
        _value = _curve.Evaluate(_duration < 0 ? _time : _isFinished ? 1 : _time / _duration);
    }
}
