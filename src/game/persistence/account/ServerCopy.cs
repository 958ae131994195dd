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

    /// <summary>This machine was here before the player had others.</summary>
    public bool IsFirst { get; set; }

    /// <summary>This machine's data has met it before.</summary>
    public bool HasMet { get; set; }

    /// <summary>The keys with values that the server has to get, in the order in which they came.</summary>
    public IReadOnlyList<string> News => _news;

    public override void SetValue(string key, string? value)
    {
        if (HasKey(key) && GetValue(key) == (value ?? ""))
            return;
        Send(key, value ?? "");
    }

    /// <summary>Sets a value that the server gets in any case.</summary>
    public void Send(string key, string value)
    {
        base.SetValue(key, value);
        if (!_news.Contains(key))
            _news.Add(key);
    }
}
