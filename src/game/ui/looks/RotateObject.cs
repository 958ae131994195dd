namespace Tesmer;

/// <summary>Turns its object on and on.</summary>
public sealed class RotateObject : Component
{
    /// <summary>Degrees in a second, against the clock.</summary>
    public float Speed { get; set; }

    /// <summary>Goes on while the game stands still.</summary>
    public bool IsUnscaledTime { get; set; }

    protected override void OnFrame() => Transform.LocalRotation += Speed * (IsUnscaledTime ? Stage.Time.UnscaledDelta : Stage.Time.Delta);
}
