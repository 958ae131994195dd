namespace Tesmer;

/// <summary>Lets something hang and swing.</summary>
public sealed class Swinging : Component
{
    private const float Period = 2.4f;

    private float _time;
    private float _rest;

    /// <summary>How far it swings to each side, in degrees.</summary>
    public float Angle { get; set; }

    protected override void OnCreate() => _rest = Transform.LocalRotation;

    protected override void OnFrame()
    {
        _time = (_time + Stage.Time.UnscaledDelta) % Period;
        Transform.LocalRotation = _rest + Angle * MathF.Sin(_time / Period * MathF.Tau);
    }
}
