using System.Numerics;

namespace TootleTown.Engine;

/// <summary>How a figure stands, as the art tells it: degrees with the clock, ways in units of its picture, y down.</summary>
/// <param name="Parts">From back to front.</param>
internal sealed record PuppetPose(float BodyTurn, float BodyHeight, float HeadTurn, Vector2 HeadMove, float HatTurn, float HatDrop, PuppetPart[] Parts);
