namespace Tesmer;

public static partial class ExtensionMethods
{
    public static int GetInt(this Dictionary<string, string> dict, string key, int defaultValue) => dict.GetValueOrDefault(key).ToInt(defaultValue);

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
