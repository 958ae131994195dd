using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A shape of a font at its place.</summary>
/// <param name="Place">Seen from the start of its cluster on the baseline, in parts of the size, y up.</param>
internal readonly record struct Glyph(ushort Id, Vector2 Place);
