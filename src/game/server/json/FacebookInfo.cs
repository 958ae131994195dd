namespace Brenvik.Server;

/// <summary>A player in their social network.</summary>
public sealed record FacebookInfo(string ID, string Name, string AvatarURL);
