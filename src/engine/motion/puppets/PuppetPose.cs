using System.Numerics;

namespace TootleTown.Engine;

/// <summary>How a figure stands, as the art tells it: degrees with the clock, ways in units of its picture, y down.</summary>
/// <param name="Parts">The parts from back to front, each perhaps with a place or turn of its own.</param>
internal sealed record PuppetPose(float BodyTurn, float BodyHeight, float HeadTurn, Vector2 HeadMove, float HatTurn, float HatDrop, string[] Parts);
