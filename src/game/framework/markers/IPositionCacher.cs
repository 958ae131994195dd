namespace Tesmer;

/// <summary>Knows the place at which others put something, such as the character beside a popup.</summary>
public interface IPositionCacher
{
    Transform? TransformPosition { get; }
}
