namespace Tesmer;

/// <summary>Moves a number between two bounds at a speed: one way, or to and fro for ever.</summary>
public sealed class PingPongFloatController : FloatController
{
    private float _end;
    private float _speed = 1;
    private bool _isToEnd;
    private bool _isLoop;

    /// <summary>Where it goes: to the end or back to the start. One that has arrived runs again when it is turned round.</summary>
    public bool ToEnd
    {
        get => _isToEnd;
        set
        {
            _isToEnd = value;
            if (!_isLoop)
                _isFinished = _value == Bound;
        }
    }

    /// <summary>The time from one bound to the other.</summary>
    public override float Duration => _isLoop ? -1 : MathF.Abs(_end - _start) / _speed;

    private float Bound => _isToEnd ? _end : _start;

    public static PingPongFloatController Create(float start, float end, float speed, bool isToEnd, bool isLoop)
    {
        var controller = new PingPongFloatController();
        controller.Construct(start, end, speed, isToEnd, isLoop);
        return controller;
    }

    public static PingPongFloatController CreateLoop(float start, float end, float speed) => Create(start, end, speed, isToEnd: true, isLoop: true);

    public void Construct(float start, float end, float speed, bool isToEnd, bool isLoop)
    {
        Construct(start, isFinished: !isToEnd && !isLoop);
        _end = end;
        _speed = speed;
        _isToEnd = isToEnd;
        _isLoop = isLoop;
    }

    public override bool GetEnd(out float end)
    {
        end = Bound;
        return !_isLoop;
    }

    // What would lead past a bound is dropped: the way back begins with the next step.
    protected override void OnUpdate(float deltaTime)
    {
        float step = _speed * deltaTime;
        float bound = Bound;
        if (MathF.Abs(bound - _value) > step)
        {
            _value += bound > _value ? step : -step;
            return;
        }
        _value = bound;
        if (_isLoop)
            _isToEnd = !_isToEnd;
        else
            _isFinished = true;
    }
}
