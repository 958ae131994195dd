namespace Tesmer;

/// <summary>Leads a place along a curve: x advances as one curve tells, y rises as another tells for that part of the way.</summary>
public sealed class AnimationCurveVector3Controller : TimedVector3Controller
{
    private Vector3 _end;
    private Curve _curve = null!;

    /// <param name="curve">The height for each part of the way.</param>
    /// <param name="timeCurve">The part of the way for each part of the time.</param>
    public static AnimationCurveVector3Controller Create(Vector3 start, Vector3 end, Curve curve, Curve timeCurve, float duration)
    {
        var controller = new AnimationCurveVector3Controller();
        controller.Construct(start, end, curve, timeCurve, duration);
        return controller;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(Vector3 start, Vector3 end, Curve curve, Curve timeCurve, float duration)
    {
        Construct(start, isFinished: false);
        (_end, _curve, _clock) = (end, curve, new TweenClock(duration, timeCurve));
    }

    public override bool GetEnd(out Vector3 end)
    {
        end = _end;
        return true;
    }

    protected override void OnUpdate(float deltaTime)
    {
        _isFinished = _clock.Advance(deltaTime, out float progress);
        Vector3 way = _end - _start;
        _value = _isFinished ? _end : _start + new Vector3(way.X * progress, way.Y * _curve.Evaluate(progress), 0);
    }
}
