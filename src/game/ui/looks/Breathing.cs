namespace Tesmer;

/// <summary>Lets a picture breathe: what a popup is about looks alive.</summary>
public sealed class Breathing : Component
{
    private const float Period = 1.6f;

    private float _time;

    /// <summary>How much larger it becomes, in parts of its size.</summary>
    public float Depth { get; set; }

    protected override void OnFrame()
    {
        _time = (_time + Stage.Time.UnscaledDelta) % Period;
        float size = 1 + Depth * (1 - MathF.Cos(_time / Period * MathF.Tau)) / 2;
        Transform.LocalScale = new Vector3(size, size, 1);
    }
}
