/*
 * Stores values as texts in LocalPrefs, with one pair of functions in _kinds for each type that
 * can be kept.
 */
using Tesmer;

namespace Calvenor.Data;

/// <summary>Keeps values with the machine's own settings.</summary>
internal sealed class DataSaver : ISaver
{
    /// <summary>How each kind of value is written and read.</summary>
    private static readonly Dictionary<Type, (Func<object, string> Write, Func<string, object> Read)> _kinds = new()
    {
        [typeof(string)] = (static value => (string)value, static text => text),
        [typeof(Dictionary<int, int>)] = (WriteNumbers, ReadNumbers),
    };

    /// <summary>
    /// The type argument picks the functions, not the value's own type: a dictionary passed as an
    /// interface finds no entry and throws KeyNotFoundException.
    /// </summary>
    public void Save<T>(string key, T value) where T : notnull => LocalPrefs.SetString(key, _kinds[typeof(T)].Write(value));

    public void Delete(string key) => LocalPrefs.DeleteKey(key);

    /// <summary>
    /// A missing key gives default before the type is looked up.
    /// </summary>
    public T? Load<T>(string key) => HasKey(key) ? (T)_kinds[typeof(T)].Read(LocalPrefs.GetString(key)) : default;

    public bool HasKey(string key) => LocalPrefs.HasKey(key);

    /// <summary>
    /// The number keys become texts, as JSON names must be.
    /// </summary>
    private static string WriteNumbers(object value) =>
        JsonHelper.Serialize(((Dictionary<int, int>)value).ToDictionary(static pair => pair.Key.ToText(), static pair => pair.Value));

    private static object ReadNumbers(string text)
    {
        var numbers = new Dictionary<int, int>();
        // When a key comes twice, the later number stays.
        KeyValueList.Deserialize(text).Traverse((key, number) => numbers[key.ToInt(0)] = number.ToInt(0));
        return numbers;
    }
}
