namespace Calvenor.Remote;

/// <summary>A file of a player, and the address from which its content can be had, or to which it has to be sent.</summary>
public sealed record RemoteFile(string Name, string Address);
