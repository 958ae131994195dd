using System.Text;

namespace Tesmer;

/// <summary>
/// An ordered record of texts by key, written as [key:value,key:value]. Levels, saved games and most small texts of the
/// game have this form. Keys may repeat; every look-up takes the first.
/// </summary>
public class KeyValueList
{
    private static readonly KeyValueList _shared = new();

    private readonly List<KeyValue> _pairs = [];

    /// <summary>One list for the whole program, emptied by every call: fill it and write it before anybody else asks.</summary>
    public static KeyValueList Shared
    {
        get
        {
            _shared.Clear();
            return _shared;
        }
    }

    public int Count => _pairs.Count;

    /// <summary>Reads a record. What can't be read is left out.</summary>
    /// <param name="isSimpleJson">The text is an object in curly braces, as servers send it.</param>
    public static KeyValueList Deserialize(string? text, bool isSimpleJson = false) => JsonHelper.GetKeyValues(text, isSimpleJson);

    /// <summary>The record as text; an empty list gives the empty text.</summary>
    public string Serialize()
    {
        if (_pairs.Count == 0)
            return "";
        var text = new StringBuilder();
        text.Append(JsonHelper.Open);
        foreach (KeyValue pair in _pairs)
        {
            if (text.Length > 1)
                text.Append(JsonHelper.Separator);
            text.Append(pair.Key).Append(':').Append(JsonHelper.GetValueJson(pair.Value));
        }
        return text.Append(JsonHelper.Close).ToString();
    }

    public override string ToString() => Serialize();

    /// <summary>Appends a pair, whether or not the key is there.</summary>
    public void Add(string key, string? value) => _pairs.Add(new KeyValue(key, value));

    public void Add(string key, int value) => Add(key, value.ToText());

    public void Add(string key, long value) => Add(key, value.ToText());

    public void Add(string key, float value) => Add(key, value.ToText());

    public void Add(string key, DateTime? value)
    {
        if (value is { } date)
            Add(key, date.ToSaveString());
    }

    /// <summary>Appends a pair unless the value says nothing: 0, empty or none.</summary>
    public void CheckAdd(string key, int value)
    {
        if (value != 0)
            Add(key, value);
    }

    /// <inheritdoc cref="CheckAdd(string, int)"/>
    public void CheckAdd(string key, long value)
    {
        if (value != 0)
            Add(key, value);
    }

    /// <inheritdoc cref="CheckAdd(string, int)"/>
    public void CheckAdd(string key, float value)
    {
        if (value != 0)
            Add(key, value);
    }

    /// <inheritdoc cref="CheckAdd(string, int)"/>
    public void CheckAdd(string key, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            Add(key, value);
    }

    /// <inheritdoc cref="CheckAdd(string, int)"/>
    public void CheckAdd(string key, DateTime? value) => Add(key, value);

    /// <summary>
    /// Appends a text between double quotes, unless it is empty. Right for the words of players: somebody called "[ABC]" is no list.
    /// </summary>
    public void CheckAddQuoted(string key, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            Add(key, JsonHelper.Quoted(value));
    }

    /// <summary>Replaces the first value of the key, or appends a pair.</summary>
    public virtual void SetValue(string key, string? value)
    {
        if (Find(key) is { } pair)
            pair.Value = value;
        else
            Add(key, value);
    }

    public void SetString(string key, string? value) => SetValue(key, value);

    public void SetBool(string key, bool value) => SetValue(key, value ? "1" : "0");

    public void SetInt(string key, int value) => SetValue(key, value.ToText());

    public void SetLong(string key, long value) => SetValue(key, value.ToText());

    public void SetFloat(string key, float value) => SetValue(key, value.ToText());

    /// <summary>Sets a date; none removes the key.</summary>
    public void SetDateTime(string key, DateTime? value)
    {
        if (value is { } date)
            SetValue(key, date.ToSaveString());
        else
            Remove(key);
    }

    public void Remove(string key)
    {
        if (Find(key) is { } pair)
            _pairs.Remove(pair);
    }

    public void Clear() => _pairs.Clear();

    public bool HasKey(string key) => Find(key) != null;

    public void Traverse(Action<string, string?> callback)
    {
        foreach (KeyValue pair in _pairs)
            callback(pair.Key, pair.Value);
    }

    public string? GetValue(string key) => Find(key)?.Value;

    public string GetString(string key, string defaultValue) => GetValue(key) is { Length: > 0 } value ? value : defaultValue;

    public int GetInt(string key, int defaultValue) => GetValue(key).ToInt(defaultValue);

    public long GetLong(string key, long defaultValue) => GetValue(key).ToLong(defaultValue);

    public float GetFloat(string key, float defaultValue) => GetValue(key).ToFloat(defaultValue);

    /// <summary>True for a whole number above 0; the default for what is no whole number, "True" included.</summary>
    public bool GetBool(string key, bool defaultValue) => GetValue(key).ToInt(defaultValue ? 1 : 0) > 0;

    public DateTime? GetDateTime(string key) => GetValue(key) is { Length: > 0 } value ? value.ToDateTime() : null;

    private KeyValue? Find(string key)
    {
        foreach (KeyValue pair in _pairs)
            if (pair.Key == key)
                return pair;
        return null;
    }

    public sealed class KeyValue(string key, string? value)
    {
        public string Key { get; } = key;

        public string? Value { get; set; } = value;

        public override string ToString() => $"\"{Key}\":{Value}";
    }
}
