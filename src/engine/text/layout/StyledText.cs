/*
 * Splits a marked-up string into plain letters and a list of styles; parallel arrays give each
 * letter the index of its style and its place in the source. Read starts afresh on each call and
 * walks the text once, handing tags to Take and letters to Add. The last entry of _styles is the
 * style in force, so opening or closing a tag appends a style and leaves earlier ones as they are.
 * The buffers are reused: what Letters and StyleOf return holds only until the next Read.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>A text without its tags, and the style of each of its letters.</summary>
internal sealed class StyledText
{
    /// <summary>Stands among the letters for a picture.</summary>
    public const char Picture = '\uFFFC';

    private readonly List<TextStyle> _styles = [];
    /// <summary>
    /// Tags not yet closed, the latest last, each with the style that held just before it.
    /// </summary>
    private readonly List<(string Tag, TextStyle Outside)> _open = [];
    private char[] _letters = new char[32];
    private ushort[] _styleOf = new ushort[32];
    private int[] _sources = new int[32];

    public int Length { get; private set; }

    public ReadOnlySpan<char> Letters => _letters.AsSpan(0, Length);

    public ref readonly TextStyle StyleOf(int letter) => ref CollectionsMarshal.AsSpan(_styles)[_styleOf[letter]];

    /// <summary>Where a letter stands in the text with its tags.</summary>
    public int SourceOf(int letter) => _sources[letter];

    /// <param name="rich">Whether tags are followed; else they are shown like any other letters.</param>
    public void Read(string text, bool rich, bool capitals)
    {
        Length = 0;
        _styles.Clear();
        // Entry 0 is the plain style, so there is a style in force before the first tag.
        _styles.Add(default);
        _open.Clear();
        // Each letter uses up at least one character of the source, and a sprite tag yields just
        // one, so Add needs no check of its own.
        if (_letters.Length < text.Length)
            (_letters, _styleOf, _sources) = (new char[text.Length * 2], new ushort[text.Length * 2], new int[text.Length * 2]);
        for (int i = 0; i < text.Length; i++)
        {
            int end = rich && text[i] == '<' ? text.IndexOf('>', i) : -1;
            // A refused tag gives only its '<' as a letter and reading goes on right behind it: in
            // "<<b>" the first '<' is shown and the "<b>" still works.
            if (end > 0 && Take(text.AsSpan(i + 1, end - i - 1), i))
                i = end;
            else if (text[i] != '\r')
                Add(capitals ? char.ToUpperInvariant(text[i]) : text[i], i);
        }
    }

    private void Add(char letter, int source)
    {
        _sources[Length] = source;
        _styleOf[Length] = (ushort)(_styles.Count - 1);
        _letters[Length++] = letter == '\t' ? ' ' : letter;
    }

    /// <summary>Follows a tag. Answers false for words that are none.</summary>
    private bool Take(ReadOnlySpan<char> tag, int source)
    {
        TextStyle now = _styles[^1];
        int equals = tag.IndexOf('=');
        string value = equals < 0 ? "" : tag[(equals + 1)..].Trim('"').ToString();
        switch (equals < 0 ? tag : tag[..equals])
        {
            case "b":
                return Open("b", now with { Bold = true });
            case "i":
                return Open("i", now with { Italic = true });
            case "u":
                return Open("u", now with { Underlined = true });
            // A size that is zero, negative or no number falls through to default and is shown as
            // letters.
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0:
                return Open("size", now with { Size = size });
            case "color" when TextVocabulary.Colors.TryGetValue(value, out Color color) || (value.StartsWith('#') && Color.TryParse(value, out color)):
                return Open("color", now with { Color = color });
            case "material" when TextVocabulary.Looks.TryGetValue(value, out TextLook? look):
                // The look clears a colour set outside it; a color tag within still applies, and
                // Close gives both back.
                return Open("material", now with { Look = look, Color = null });
            case "sprite index" when value != "":
                // This style serves the one picture letter; the former is appended again behind
                // it, as no closing tag follows.
                _styles.Add(now with { Picture = Stage.Pictures.Get(TextVocabulary.Pictures.GetValueOrDefault(value, value)) });
                Add(Picture, source);
                _styles.Add(now);
                return true;
            default:
                return tag.StartsWith('/') && Close(tag[1..], now);
        }
    }

    private bool Open(string tag, TextStyle inside)
    {
        _open.Add((tag, _styles[^1]));
        _styles.Add(inside);
        return true;
    }

    /// <summary>Ends the last span with this tag and gives back what it changed, and nothing else: spans may overlap.</summary>
    private bool Close(ReadOnlySpan<char> tag, TextStyle now)
    {
        // In "<b>x<i>y</b>z</i>" the "</b>" skips the open i and resets only Bold, so z stays
        // italic.
        for (int i = _open.Count - 1; i >= 0; i--)
        {
            (string name, TextStyle outside) = _open[i];
            if (!tag.SequenceEqual(name))
                continue;
            _open.RemoveAt(i);
            _styles.Add(name switch
            {
                "b" => now with { Bold = outside.Bold },
                "i" => now with { Italic = outside.Italic },
                "u" => now with { Underlined = outside.Underlined },
                "size" => now with { Size = outside.Size },
                "color" => now with { Color = outside.Color },
                _ => now with { Look = outside.Look, Color = outside.Color },
            });
            return true;
        }
        return false;
    }
}
