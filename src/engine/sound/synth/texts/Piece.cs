namespace TootleTown.Engine.Synthesis;

/// <summary>All notes of a sound or a piece of music, ready to be rendered.</summary>
/// <param name="Loop">The seconds after which it starts again, or nothing when it ends by itself.</param>
/// <param name="Room">How much of the room is heard around layers that do not say so themselves.</param>
internal sealed record Piece(List<Note> Notes, double? Loop, double Room);
