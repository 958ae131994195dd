namespace Tesmer;

/// <summary>How planes come down on their runway, in units of the world.</summary>
/// <param name="PadOffset">Is added to the length of the drawn strip.</param>
/// <param name="CrossOffsetY">Lifts the cross where two strips meet.</param>
/// <param name="PlaneAngle">Of the approach, in degrees.</param>
/// <param name="PlaneEndExtra">How far the plane first rolls past its end.</param>
/// <param name="PlaneScreenOffsetX">How far outside the screen it begins.</param>
/// <param name="PlaneControlOffsetX">How far before a level strip its bow begins.</param>
/// <param name="PlaneControlOffsetY">The same for an upright strip.</param>
public sealed record RunwayParams(
    float PadOffset,
    float CrossOffsetY,
    float PlaneAngle,
    float PlaneEndExtra,
    float PlaneScreenOffsetX,
    float PlaneControlOffsetX,
    float PlaneControlOffsetY,
    SpeedData PlaneSpeed)
{
    public RunwayParams() : this(0.02f, 0.02f, 30, 0.2f, 1, 4.4f, 8.8f, new SpeedData(10, 0.5f, 1.5f))
    {
    }
}
