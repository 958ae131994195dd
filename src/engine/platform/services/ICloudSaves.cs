namespace TootleTown.Engine;

/// <summary>Keeps saved games for the player's account, so that other machines find them.</summary>
public interface ICloudSaves
{
    /// <param name="then">Hears whether the service answered, and what it has: none when nothing was ever saved.</param>
    void Load(string name, Action<bool, byte[]?> then);

    /// <param name="then">Hears whether it is safe there.</param>
    void Save(string name, byte[] content, Action<bool> then);
}
