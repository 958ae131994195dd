namespace TootleTown.Engine;

/// <summary>Changes the game's live settings from outside.</summary>
public interface ISettings
{
    /// <summary>Asks for the newest values.</summary>
    /// <param name="then">Hears once, on any thread, whether they came; they are in force then.</param>
    void Fetch(Action<bool> then);

    /// <summary>A value as text: "true", "20", "15,30,45"; none when the service doesn't know the key.</summary>
    string? GetValue(string key);
}
