namespace Tesmer.SavedGame;

/// <summary>The player's season as one text, of which each value meets its copy by its own rule. Of two seasons the one counts in which they were last.</summary>
internal sealed class SeasonController(string key) : GenericController<string>(key, "", SyncFuncs.Latest)
{
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        (var season, var other) = (new SeasonSaveData(), new SeasonSaveData());
        season.Deserialize(Value);
        other.Deserialize(copy.GetValue(Key));
        if (!season.IsSame(other.EndTime.Value))
            return base.SyncCloud(copy, localLatest);
        bool changed = season.SyncCloud(KeyValueList.Deserialize(other.Serialize()), localLatest);
        Value = season.Serialize();
        if (Value.Length > 0)
            copy.SetString(Key, Value);
        return changed;
    }

    protected override string ToText(string value) => value;

    protected override bool TryParse(string text, out string value)
    {
        value = text;
        return true;
    }
}
