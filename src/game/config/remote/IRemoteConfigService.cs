namespace Tesmer;

/// <summary>The service that can change the game's live settings from outside.</summary>
public interface IRemoteConfigService
{
    /// <summary>Asks for the newest values.</summary>
    /// <param name="callback">Hears once, on any thread, whether they came; they are in force then.</param>
    void Fetch(Callback<bool> callback);

    /// <summary>A value as text: "true", "20", "15,30,45"; none when the service doesn't know the key.</summary>
    string? GetValue(string key);
}
