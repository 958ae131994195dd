using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tesmer.SavedGame;

/// <summary>A text, with whatever players type: what the record's form can't carry is written as % and the character's number.</summary>
public sealed partial class StringController(string key, string defaultValue, Merge<string>? merge) : GenericController<string>(key, defaultValue, merge)
{
    protected override string ToText(string value)
    {
        var text = new StringBuilder(value.Length);
        for (int i = 0; i < value.Length; i++)
            if (IsCarried(value, i))
                text.Append(value[i]);
            else
                text.Append(CultureInfo.InvariantCulture, $"%{(int)value[i]:x4}");
        return text.ToString();
    }

    protected override bool TryParse(string text, out string value)
    {
        value = !text.Contains('%')
            ? text
            : Escaped().Replace(text, match => ((char)int.Parse(match.ValueSpan[1..], NumberStyles.HexNumber)).ToString());
        return true;
    }

    /// <summary>Not carried are quotes, control characters, blanks at the ends and halves of characters.</summary>
    private static bool IsCarried(string text, int place) => text[place] switch
    {
        '%' or '"' => false,
        ' ' => place > 0 && place < text.Length - 1,
        >= '\ud800' and < '\udc00' => place + 1 < text.Length && char.IsLowSurrogate(text[place + 1]),
        >= '\udc00' and < '\ue000' => place > 0 && char.IsHighSurrogate(text[place - 1]),
        char other => !char.IsControl(other),
    };

    [GeneratedRegex("%[0-9a-f]{4}")]
    private static partial Regex Escaped();
}
