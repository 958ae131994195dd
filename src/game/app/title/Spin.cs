namespace Tesmer;

/// <summary>Turns an object evenly.</summary>
internal sealed class Spin : Component
{
    /// <summary>Degrees a second, anticlockwise.</summary>
    public float Speed { get; set; }

    protected override void OnFrame() => Transform.LocalRotation += Speed * Stage.Time.Delta;
}
