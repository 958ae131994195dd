/*
 * Circles at a distance of 0.2 about the position stored by OnCreate, once in about 3.1 seconds,
 * and tilts by up to 10 either way.
 */
namespace TootleTown.Workshop.Measures;

/// <summary>Swings about the place where it began, and turns.</summary>
internal sealed class Wobble : Component
{
    private Vector3 _place;

    protected override void OnCreate() => _place = Transform.LocalPosition;

    /// <summary>
    /// The place shifts the phase, so neighbours can swing out of step.
    /// </summary>
    protected override void OnFrame()
    {
        (float sin, float cos) = MathF.SinCos(Stage.Time.Now * 2 + _place.X + _place.Y);
        Transform.LocalPosition = _place + new Vector3(cos, sin, 0) * 0.2f;
        Transform.LocalRotation = sin * 10;
    }
}
