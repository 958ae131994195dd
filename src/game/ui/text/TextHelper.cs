using System.Globalization;

namespace Tesmer;

/// <summary>
/// Reads the marks in texts: for values, as in {0}, for coloured words, as in &lt;mr&gt;red&lt;/m&gt;, and for the places where a line may end.
/// </summary>
public static class TextHelper
{
    /// <summary>Stands in texts without blanks where a line may end, and becomes what the text components know.</summary>
    private const char Part = '¦', LineEnd = '\u200B';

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

    /// <summary>A text with values in the places of its {0}, {1}. Where a translator has mistyped one, players read it as it is written.</summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            return text;
        }
    }

    /// <summary>The text with line ends that the text component understands.</summary>
    public static string ReplaceLineEnds(string text) => text.Replace(Part, LineEnd);

    /// <summary>A path or an address that may end its lines behind each of its folders.</summary>
    public static string BreakPath(string path) => path.Replace("/", $"/{LineEnd}").Replace("\\", $"\\{LineEnd}");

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
