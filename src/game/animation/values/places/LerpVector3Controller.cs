namespace Tesmer;

/// <summary>Leads a place from its start to an end in so many seconds. z keeps that of the start until the end is reached.</summary>
public sealed class LerpVector3Controller : TimedVector3Controller
{
    private Vector3 _end;

    public static LerpVector3Controller Create(Vector3 start, Vector3 end, float duration, Evaluator? evaluator = null)
    {
        var controller = new LerpVector3Controller();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    public void Construct(Vector3 start, Vector3 end, float duration, Evaluator? evaluator = null)
    {
        Construct(start, duration <= 0);
        _end = end;
        _clock = new TweenClock(duration, evaluator);
    }

    public override bool GetEnd(out Vector3 end)
    {
        end = _end;
        return true;
    }

    protected override void OnUpdate(float deltaTime)
    {
        _isFinished = _clock.Advance(deltaTime, out float progress);
        _value = _isFinished ? _end : (_start + (_end - _start) * progress) with { Z = _start.Z };
    }
}
