namespace Tesmer;

/// <summary>Makes coloured words of the short marks in texts: &lt;mr&gt;red&lt;/m&gt;.</summary>
public static class TextHelper
{
    private const string Begin = "<m";
    private const string End = "</m>";

    /// <summary>The looks of coloured words, by the letter of their mark.</summary>
    private static readonly Dictionary<char, (string Name, string Color)> _faces = new()
    {
        ['g'] = ("GreenFace", "#2b9a3b"),
        ['p'] = ("PurpleFace", "#7e37d4"),
        ['r'] = ("RedFace", "#e0383f"),
        ['y'] = ("YellowFace", "#f29a0c"),
    };

    static TextHelper()
    {
        foreach ((string name, string color) in _faces.Values)
            TextVocabulary.Looks[name] = new TextLook { Face = Color.Parse(color) };
    }

    /// <summary>The text with marks that the text component understands. A mark that isn't whole or has no colour stays.</summary>
    public static string ReplaceMaterial(string text)
    {
        int begin = text.IndexOf(Begin, StringComparison.Ordinal);
        int close = begin < 0 || begin + 2 >= text.Length ? -1 : text.IndexOf('>', begin + 2);
        int end = close < 0 ? -1 : text.IndexOf(End, close, StringComparison.Ordinal);
        if (end < 0 || !_faces.TryGetValue(text[begin + 2], out (string Name, string Color) face))
            return text;
        return $"{text[..begin]}<material=\"{face.Name}\">{text[(close + 1)..end]}</material>{ReplaceMaterial(text[(end + End.Length)..])}";
    }
}
