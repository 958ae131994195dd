namespace Calvenor.Data;

/// <summary>Keeps what the clients of our servers must know in the next start: texts, and numbers by numbers.</summary>
public interface ISaver
{
    void Save<T>(string key, T value) where T : notnull;

    void Delete(string key);

    /// <summary>Answers what was saved; none when there is nothing.</summary>
    T? Load<T>(string key);

    bool HasKey(string key);
}
