namespace Tesmer;

/// <summary>Follows a diagram: stretched to a duration, or in the diagram's own seconds when the duration is negative.</summary>
public sealed class DiagramFloatController : FloatController
{
    private FloatDiagram _diagram = null!;
    private float _duration;
    private float _time;
    private int _currentSegmentIndex;

    /// <param name="duration">Seconds in which the diagram runs from its time 0 to its time 1; less than 0 for its own time.</param>
    public static DiagramFloatController Create(FloatDiagram diagram, float duration)
    {
        var controller = new DiagramFloatController();
        controller.Construct(diagram, duration);
        return controller;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(FloatDiagram diagram, float duration)
    {
        Construct(diagram.GetValue(0), isFinished: false);
        (_diagram, _duration) = (diagram, duration);
        (_time, _currentSegmentIndex) = (0, 0);
    }

    public override bool GetEnd(out float end)
    {
        end = _diagram.EndValue;
        return true;
    }

    public override void Reset()
    {
        base.Reset();
        (_time, _currentSegmentIndex) = (0, 0);
    }

    protected override void OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        _isFinished = _time >= (_duration < 0 ? _diagram.EndTime : _duration);
        _value = _isFinished ? _diagram.EndValue : _diagram.GetValue(ref _currentSegmentIndex, _duration < 0 ? _time : _time / _duration);
    }
}
