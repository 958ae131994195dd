using System.Numerics;

namespace TootleTown.Engine;

/// <summary>One finger on the screen, or the left mouse button as finger 0.</summary>
/// <param name="Id">Tells the fingers apart while they are down.</param>
/// <param name="Position">In pixels of the view, from its lower left corner.</param>
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase);
