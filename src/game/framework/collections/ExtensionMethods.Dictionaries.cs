using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

public static partial class ExtensionMethods
{
    public static TKey? TryGetKey<TKey, TValue>(this Dictionary<TKey, TValue> dict, TValue value) where TKey : notnull
    {
        foreach ((TKey key, TValue held) in dict)
            if (EqualityComparer<TValue>.Default.Equals(held, value))
                return key;
        return default;
    }

    public static void RenameKey<T>(this Dictionary<string, T> dict, string key, string newKey)
    {
        if (dict.Remove(key, out T? value))
            dict.Add(newKey, value);
    }

    public static bool TryRemove<T>(this Dictionary<string, T> dict, string key) => dict.Remove(key);

    public static void Add(this Dictionary<string, string> dict, string key, bool value) => dict.Add(key, JsonHelper.Serialize(value));

    public static void Add(this Dictionary<string, string> dict, string key, int value) => dict.Add(key, value.ToText());

    public static void Add(this Dictionary<string, string> dict, string key, long value) => dict.Add(key, value.ToText());

    public static void Add(this Dictionary<string, string> dict, string key, float value) => dict.Add(key, value.ToText());

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? Get(this Dictionary<string, string> dict, string key, string? defaultValue) => dict.GetValueOrDefault(key) ?? defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetString(this Dictionary<string, string> dict, string key, string? defaultValue) => dict.Get(key, defaultValue);

    public static int GetInt(this Dictionary<string, string> dict, string key, int defaultValue) => dict.GetValueOrDefault(key).ToInt(defaultValue);

    public static DateTime? GetDateTime(this Dictionary<string, string> dict, string key, DateTime? defaultValue) =>
        dict.GetValueOrDefault(key).ToDateTime2() ?? defaultValue;

    /// <summary>Adds what an event tells, unless it tells nothing: 0, false or an empty text.</summary>
    public static Dictionary<string, object> AddParam(this Dictionary<string, object> dict, string key, int value) => dict.AddParam(key, value, value != 0);

    /// <inheritdoc cref="AddParam(Dictionary{string, object}, string, int)"/>
    public static Dictionary<string, object> AddParam(this Dictionary<string, object> dict, string key, bool value) => dict.AddParam(key, value.ToInt());

    /// <inheritdoc cref="AddParam(Dictionary{string, object}, string, int)"/>
    public static Dictionary<string, object> AddParam(this Dictionary<string, object> dict, string key, string? value) =>
        dict.AddParam(key, value ?? "", !string.IsNullOrEmpty(value));

    private static Dictionary<string, object> AddParam(this Dictionary<string, object> dict, string key, object value, bool tellsSomething)
    {
        if (tellsSomething)
            dict.Add(key, value);
        return dict;
    }
}
