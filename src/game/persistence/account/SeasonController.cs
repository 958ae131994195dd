namespace Tesmer.SavedGame;

/// <summary>The player's season as one text, of which each value meets its copy by its own rule.</summary>
internal sealed class SeasonController(string key) : GenericController<string>(key, "", SyncFuncs.Latest)
{
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        string before = Value;
        var season = new SeasonSaveData();
        season.Deserialize(before);
        var other = KeyValueList.Deserialize(copy.GetValue(Key));
        season.SyncCloud(other, localLatest);
        Value = season.Serialize();
        if (Value.Length > 0)
            copy.SetString(Key, Value);
        return Value != before;
    }

    protected override string ToText(string value) => value;

    protected override bool TryParse(string text, out string value)
    {
        value = text;
        return true;
    }
}
