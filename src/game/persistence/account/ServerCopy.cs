namespace Tesmer.SavedGame;

/// <summary>The account's data as our server has it, which notes what has to be sent there.</summary>
internal sealed class ServerCopy : KeyValueList
{
    public ServerCopy(Dictionary<string, string> values)
    {
        foreach ((string key, string value) in values)
            Add(key, value);
    }

    /// <summary>The keys with values that the server has to get, in the order in which they came.</summary>
    public List<string> News { get; } = [];

    public override void SetValue(string key, string? value)
    {
        if (HasKey(key) && GetValue(key) == (value ?? ""))
            return;
        base.SetValue(key, value ?? "");
        if (!News.Contains(key))
            News.Add(key);
    }
}
