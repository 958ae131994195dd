using System.Globalization;

namespace TootleTown.Workshop;

/// <summary>The words behind a command: plain ones in their order, and options, each "--name value".</summary>
internal sealed class Arguments
{
    private readonly List<string> _words = [];
    private readonly List<(string Name, string Value)> _options = [];
    private int _next;

    public Arguments(IReadOnlyList<string> words)
    {
        for (int i = 0; i < words.Count; i++)
        {
            if (!words[i].StartsWith("--"))
                _words.Add(words[i]);
            else if (i + 1 < words.Count)
                _options.Add((words[i][2..], words[++i]));
            else
                throw new UsageException($"{words[i]} needs a value");
        }
    }

    /// <summary>The next plain word, or none.</summary>
    public string? Next() => _next < _words.Count ? _words[_next++] : null;

    /// <summary>The next plain word.</summary>
    public string Need(string what) => Next() ?? throw new UsageException($"{what} is missing");

    /// <summary>The values of an option, in their order.</summary>
    public IEnumerable<string> All(string option) => _options.Where(given => given.Name == option).Select(given => given.Value);

    /// <summary>The value of an option, or the default.</summary>
    public string Get(string option, string otherwise) => All(option).LastOrDefault(otherwise);

    public float Get(string option, float otherwise) => All(option).Select(Number).LastOrDefault(otherwise);

    public static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw new UsageException($"'{text}' is no number");
}
