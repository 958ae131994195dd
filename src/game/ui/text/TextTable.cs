namespace Tesmer;

/// <summary>The lines of a folder of texts in the current language, with the English ones behind them.</summary>
/// <param name="folder">Holds a file for each language, named as <see cref="LanguageType"/>.</param>
/// <param name="clean">Makes a line ready to be shown.</param>
internal sealed class TextTable<TId>(string folder, Func<string, string>? clean = null) where TId : struct, Enum
{
    private readonly Dictionary<LanguageType, string[]> _tables = [];

    /// <summary>The text of an id: in the language, else in English, else the id's name.</summary>
    public string GetText(TId id, LanguageType language)
    {
        int line = Convert.ToInt32(id);
        foreach (LanguageType known in (ReadOnlySpan<LanguageType>)[language, LanguageType.English])
            if (Load(known) is { } lines && line >= 0 && line < lines.Length && (lines[line].Length > 0 || known == LanguageType.English))
                return lines[line];
        return id.ToString();
    }

    /// <summary>The lines of a language, read once; none when there is no such file.</summary>
    public string[] Load(LanguageType language)
    {
        if (!_tables.TryGetValue(language, out string[]? lines))
        {
            lines = FileHelper.LoadResourcesBinary($"{folder}/{language}.txt")?.Split('\n') ?? [];
            _tables[language] = lines = Array.ConvertAll(lines, line => TextHelper.ReplaceLineEnds(clean?.Invoke(line) ?? line));
        }
        return lines;
    }
}
