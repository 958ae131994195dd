namespace Tesmer;

/// <summary>Moves a number at a speed, for ever or up to an end.</summary>
public class SpeedFloatController : FloatController
{
    /// <summary>Units a second; less than 0 leads down.</summary>
    protected float _speed;
    private float _end;
    private bool _checkEnd;
    private bool _fixEnd;

    public static SpeedFloatController Create(float start, float speed)
    {
        var controller = new SpeedFloatController();
        controller.Construct(start, speed);
        return controller;
    }

    /// <param name="speed">Its sign plays no part: it always leads to the end.</param>
    /// <param name="fixEnd">Lands on the end; otherwise wherever the last step leads.</param>
    public static SpeedFloatController Create(float start, float speed, float end, bool fixEnd)
    {
        var controller = new SpeedFloatController();
        controller.Construct(start, speed, end, fixEnd);
        return controller;
    }

    /// <inheritdoc cref="Create(float, float)"/>
    public virtual void Construct(float start, float speed)
    {
        Construct(start, isFinished: false);
        (_speed, _checkEnd) = (speed, false);
    }

    /// <inheritdoc cref="Create(float, float, float, bool)"/>
    public virtual void Construct(float start, float speed, float end, bool fixEnd)
    {
        Construct(start, start.Approximates(end));
        _speed = start < end ? MathF.Abs(speed) : -MathF.Abs(speed);
        (_end, _checkEnd, _fixEnd) = (end, true, fixEnd);
    }

    protected override void OnUpdate(float deltaTime)
    {
        _value += _speed * deltaTime;
        if (!_checkEnd || _speed == 0 || (_speed > 0 ? _value < _end : _value > _end))
            return;
        _isFinished = true;
        if (_fixEnd)
            _value = _end;
    }
}
