namespace Brenvik.Server;

/// <summary>Something that we do to a player's game from afar, and what they are told about it.</summary>
public sealed record RemoteCommandData(string CommandID, string Command, string Title, string Message);
