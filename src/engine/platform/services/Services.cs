namespace TootleTown.Engine;

/// <summary>What others do for the game. As long as nobody puts a real service here, each answers that it is not to be had.</summary>
/// <remarks>All answers come on the main thread, in a later frame than the question.</remarks>
public sealed class Services
{
    private static readonly NoService _none = new();

    public IStore Store { get; set; } = _none;

    public IAds Ads { get; set; } = _none;

    public IAccount Account { get; set; } = _none;

    public ICloudSaves CloudSaves { get; set; } = _none;

    public INotifications Notifications { get; set; } = _none;
}
