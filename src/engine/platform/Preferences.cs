using System.Globalization;
using System.Text;

namespace TootleTown.Engine;

/// <summary>Small things to remember on this machine, by their keys: settings, dates, counters.</summary>
/// <remarks>
/// They are saved by themselves: soon after a change, when the player leaves and when the program ends.
/// The file has a line for each, key and value with a tab between them, and "end" as its last one.
/// </remarks>
public sealed class Preferences
{
    private const string FileName = "preferences.txt";
    private const string LastLine = "end";

    /// <summary>Milliseconds after a change: what changes together is written together.</summary>
    private const int Soon = 500;

    /// <summary>Milliseconds until a failed attempt is repeated.</summary>
    private const int Later = 10_000;

    private static readonly (string Plain, string Escaped)[] _escapes = [("\\", "\\\\"), ("\t", "\\t"), ("\n", "\\n"), ("\r", "\\r")];

    private readonly PlayerFolder _folder;
    private readonly SortedDictionary<string, string> _values;
    private Task<bool>? _saving;
    private bool _changed;
    private long _due;

    internal Preferences(PlayerFolder folder)
    {
        _folder = folder;
        _values = folder.Load(FileName, Read) ?? new SortedDictionary<string, string>(StringComparer.Ordinal);
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string otherwise = "") => _values.GetValueOrDefault(key, otherwise);

    public int GetInt(string key, int otherwise = 0) =>
        _values.TryGetValue(key, out string? text) && int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        _values.TryGetValue(key, out string? text) && float.TryParse(text, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    /// <summary>Kept as the numbers 1 and 0.</summary>
    public bool GetBool(string key, bool otherwise = false) => GetInt(key, otherwise ? 1 : 0) > 0;

    public void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out string? old) && old == value)
            return;
        _values[key] = value;
        Touch();
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, bool value) => Set(key, value ? 1 : 0);

    public void Delete(string key)
    {
        if (_values.Remove(key))
            Touch();
    }

    /// <summary>Brings all changes to the disk, now.</summary>
    /// <returns>Whether that worked.</returns>
    public bool Save()
    {
        _changed |= _saving is { Result: false };
        _saving = null;
        if (_changed)
            _changed = !_folder.Write(FileName, Write(_values));
        return !_changed;
    }

    /// <summary>Saves in the background what has waited long enough. Called in each frame.</summary>
    internal void Update()
    {
        if (_saving is { IsCompleted: true })
        {
            if (!_saving.Result)
                (_changed, _due) = (true, Environment.TickCount64 + Later);
            _saving = null;
        }
        if (_changed && _saving == null && Environment.TickCount64 >= _due)
            SaveInBackground();
    }

    private void SaveInBackground()
    {
        KeyValuePair<string, string>[] state = [.. _values];
        _changed = false;
        _saving = _folder.WriteLater(FileName, () => Write(state));
    }

    private void Touch()
    {
        if (!_changed)
            _due = Math.Max(_due, Environment.TickCount64 + Soon);
        _changed = true;
    }

    private static byte[] Write(IEnumerable<KeyValuePair<string, string>> values)
    {
        var text = new StringBuilder();
        foreach ((string key, string value) in values)
            text.Append(Escape(key)).Append('\t').Append(Escape(value)).Append('\n');
        return Encoding.UTF8.GetBytes(text.Append(LastLine).Append('\n').ToString());
    }

    /// <summary>The values; none when the file is not whole.</summary>
    private static SortedDictionary<string, string>? Read(byte[] content)
    {
        string[] lines = Encoding.UTF8.GetString(content).ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        string[][] pairs = Array.ConvertAll(lines[..^1], line => line.Split('\t'));
        if (lines[^1] != LastLine || !Array.TrueForAll(pairs, pair => pair.Length == 2))
            return null;
        var values = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (string[] pair in pairs)
            values[Unescape(pair[0])] = Unescape(pair[1]);
        return values;
    }

    private static string Escape(string text)
    {
        foreach ((string plain, string escaped) in _escapes)
            text = text.Replace(plain, escaped);
        return text;
    }

    private static string Unescape(string text)
    {
        if (!text.Contains('\\'))
            return text;
        var plain = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            string pair = text.Substring(i, Math.Min(2, text.Length - i));
            int escape = Array.FindIndex(_escapes, known => known.Escaped == pair);
            plain.Append(escape < 0 ? text[i..(i + 1)] : _escapes[escape].Plain);
            if (escape >= 0)
                i++;
        }
        return plain.ToString();
    }
}
