namespace Tesmer.Server;

/// <summary>Says where the messages of a handler go.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class APIHandlerAttribute(string endpoint, Server server) : Attribute
{
    /// <summary>Stands behind the server's address and a slash.</summary>
    public string Endpoint { get; } = endpoint;

    public Server Server { get; } = server;
}
