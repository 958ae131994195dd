namespace TootleTown.Engine;

/// <summary>What others do for the game. As long as nobody puts a real service here, each answers that it is not to be had.</summary>
/// <remarks>All answers come on the main thread, in a later frame than the question.</remarks>
public sealed class Services
{
    private static readonly NoService None = new();

    public IStore Store { get; set; } = None;

    public IAds Ads { get; set; } = None;

    public IAccount Account { get; set; } = None;

    public ICloudSaves CloudSaves { get; set; } = None;

    public INotifications Notifications { get; set; } = None;
}
