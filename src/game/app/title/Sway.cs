namespace Tesmer;

/// <summary>Lets an object rise, sink and tilt a little, as things do in the air.</summary>
internal sealed class Sway : Component
{
    private const float Height = 0.12f;
    private const float Tilt = 2.5f;
    private const float Period = 5;

    private float _phase;
    private float _last;

    protected override void OnCreate() => _phase = Stage.Random.Range(0f, MathF.Tau);

    protected override void OnFrame()
    {
        _phase += Stage.Time.Delta * MathF.Tau / Period;
        float height = MathF.Sin(_phase) * Height;
        Transform.LocalPosition += new Vector3(0, height - _last, 0);
        Transform.LocalRotation = MathF.Sin(_phase * 0.7f) * Tilt;
        _last = height;
    }
}
