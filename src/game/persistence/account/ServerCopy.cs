namespace Tesmer.SavedGame;

/// <summary>The account's data as our server has it, which notes what has to be sent there.</summary>
internal sealed class ServerCopy : KeyValueList
{
    private readonly List<string> _news = [];

    public ServerCopy(Dictionary<string, string> values)
    {
        foreach ((string key, string value) in values)
            Add(key, value);
    }

    /// <summary>By which name this machine counts, when the player has several.</summary>
    public string? Counter { get; set; }

    /// <summary>The keys with values that the server doesn't know, in the order in which they came.</summary>
    public IReadOnlyList<string> News => _news;

    public override void SetValue(string key, string? value)
    {
        if (HasKey(key) && GetValue(key) == (value ?? ""))
            return;
        base.SetValue(key, value ?? "");
        if (!_news.Contains(key))
            _news.Add(key);
    }
}
