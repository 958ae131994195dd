namespace TootleTown.Engine;

/// <summary>
/// What an effect takes from the thing that it belongs to: the words in its table, and the pictures and colours that
/// they stand for. The table names its dresses, "red" for what belongs to a red car.
/// </summary>
public sealed class EffectDress
{
    private readonly Dictionary<string, string> _words = [];
    private readonly EffectDress? _usual;

    /// <param name="usual">Knows the words that this one does not.</param>
    internal EffectDress(EffectDress? usual) => _usual = usual;

    internal string? Find(string word) => _words.GetValueOrDefault(word) ?? _usual?.Find(word);

    internal void Add(string word, string meaning) => _words[word] = meaning;
}
