namespace Tesmer;

/// <summary>Counts occasions for a hint. After each hint it takes some more until the next one.</summary>
public sealed class StartStepCounter(StartStep startStep)
{
    private int _next = startStep.Start;
    private int _count;

    /// <summary>It is time for the hint.</summary>
    public bool Over => _count >= _next;

    public void Increase() => _count++;

    /// <summary>The hint was given.</summary>
    public void NextStep()
    {
        _next += startStep.Step;
        _count = 0;
    }

    /// <summary>The player does well.</summary>
    public void Reset() => _count = 0;

    public override string ToString() => $"{_count.ToText()}/{_next.ToText()}";
}
