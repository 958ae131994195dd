namespace Tesmer;

/// <summary>The player's state as the account keeps it on its server, by short keys. It knows the defaults of its keys.</summary>
public interface IUserData
{
    /// <summary>The sum of all stars.</summary>
    int TotalStars { get; }

    /// <typeparam name="T">int, long, bool, string, int[] or DateTime?, as the key has it.</typeparam>
    T Get<T>(string key);

    /// <inheritdoc cref="Get{T}(string)"/>
    void Set<T>(string key, T value);

    /// <summary>The stars of a level; -1 for one that was never played.</summary>
    int GetStar(int level);

    void SetStar(int level, int star);

    int GetScores(int level);

    void SetScores(int level, int scores);

    /// <summary>Writes what has changed, now.</summary>
    /// <returns>Whether everything is on the disk of this machine.</returns>
    bool Save();
}
