namespace Tesmer;

/// <summary>Comes nearer to an end by a part of the rest in every step, and lands when it is close enough.</summary>
public sealed class MathLerpFloatController : FloatController
{
    private float _timeFactor;
    private float _epsilon;

    /// <summary>Where it goes; may change on the way.</summary>
    public float End { get; set; }

    /// <summary>The time it needs from here, tried out in fixed steps; less than 0 when it never arrives.</summary>
    public override float Duration
    {
        get
        {
            float seconds = 0;
            for (float value = _value; MathF.Abs(End - value) > _epsilon; seconds += Clock.FixedDelta)
            {
                float next = Approach(value, Clock.FixedDelta);
                if (next == value)
                    return -1;
                value = next;
            }
            return seconds;
        }
    }

    /// <param name="timeFactor">The part of the rest that it would go in a second, were it always that far away.</param>
    /// <param name="epsilon">How close is close enough.</param>
    public static MathLerpFloatController Create(float start, float end, float timeFactor, float epsilon)
    {
        var controller = new MathLerpFloatController();
        controller.Construct(start, end, timeFactor, epsilon);
        return controller;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(float start, float end, float timeFactor, float epsilon)
    {
        Construct(start, isFinished: false);
        (End, _timeFactor, _epsilon) = (end, timeFactor, epsilon);
    }

    public override bool GetEnd(out float end)
    {
        end = End;
        return true;
    }

    protected override void OnUpdate(float deltaTime)
    {
        _value = Approach(_value, deltaTime);
        _isFinished = MathF.Abs(End - _value) <= _epsilon;
        if (_isFinished)
            _value = End;
    }

    private float Approach(float value, float seconds) => value + (End - value) * Math.Clamp(_timeFactor * seconds, 0, 1);
}
