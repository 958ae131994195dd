namespace Tesmer;

/// <summary>The time of a value that is on its way for so many seconds.</summary>
internal struct TweenClock(float duration, Evaluator? evaluator)
{
    private readonly Evaluator _evaluator = evaluator ?? Evaluator.Default;
    private float _time;

    public float Duration { get; set; } = duration;

    /// <summary>Lets time pass. Answers whether it is up; until then, tells how much of the way is done.</summary>
    public bool Advance(float deltaTime, out float progress)
    {
        _time += deltaTime;
        if (Duration <= _time)
        {
            progress = 1;
            return true;
        }
        progress = _evaluator.Evaluate(_time / Duration);
        return false;
    }

    /// <summary>How much of the way is done after a part of the time.</summary>
    public readonly float Evaluate(float part) => _evaluator.Evaluate(part);

    public void Reset() => _time = 0;
}
