namespace Tesmer;

/// <summary>A corner of an outline round cells of a board.</summary>
/// <param name="Outer">The outline turns away from the cells here: the corner of a notch or hole.</param>
public sealed record BorderNode(float X, float Y, CornerType CornerType, bool Outer);
