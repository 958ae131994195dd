namespace Tesmer;

/// <summary>Holds a place that a template chose.</summary>
public sealed class PositionCacher : Component, IPositionCacher
{
    public Transform? TransformPosition { get; set; }
}
