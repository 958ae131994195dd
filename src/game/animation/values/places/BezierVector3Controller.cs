/*
 * Runs a clock and asks the derived class for x and y at its progress. The evaluator changes how
 * far along the curve the place is at a given time, not the curve's shape.
 */
namespace Tesmer;

/// <summary>Leads a place along a Bezier curve.</summary>
public abstract class BezierVector3Controller : TimedVector3Controller
{
    protected Vector3 _end;

    public override Vector3 Start => GetValue(_clock.Evaluate(0));

    /// <summary>The place after a part of the way.</summary>
    public Vector3 GetValue(float t) => t < 1 ? new Vector3(GetPoint(t), 0) : _end;

    public override bool GetEnd(out Vector3 end)
    {
        end = GetValue(_clock.Evaluate(1));
        return true;
    }

    protected void Construct(Vector3 start, Vector3 end, float duration, Evaluator? evaluator)
    {
        Construct(start, duration <= 0);
        (_end, _clock) = (end, new TweenClock(duration, evaluator));
    }

    protected override void OnUpdate(float deltaTime)
    {
        _isFinished = _clock.Advance(deltaTime, out float progress);
        // The clock reports 1 when time is up, whatever the evaluator says, so the evaluator is
        // asked again: one that ends at 0 finishes at the start.
        _value = new Vector3(GetPoint(_isFinished ? _clock.Evaluate(1) : progress), _start.Z);
    }

    protected abstract Vector2 GetPoint(float t);
}
