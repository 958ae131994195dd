using System.Globalization;
using System.Text.RegularExpressions;

namespace Tesmer.SavedGame;

/// <summary>A text, with whatever players type: what the record's form can't carry is written as % and the character's number.</summary>
public sealed partial class StringController(string key, string defaultValue, Merge<string>? merge) : GenericController<string>(key, defaultValue, merge)
{
    protected override string ToText(string value) => Uncarried().Replace(value, match => $"%{(int)match.Value[0]:x4}");

    protected override bool TryParse(string text, out string value)
    {
        value = Escaped().Replace(text, match => ((char)int.Parse(match.ValueSpan[1..], NumberStyles.HexNumber)).ToString());
        return true;
    }

    /// <summary>Quotes, control characters, blanks at the ends and halves of characters.</summary>
    [GeneratedRegex(@"[%""\p{Cc}]|^ | $|[\ud800-\udbff](?![\udc00-\udfff])|(?<![\ud800-\udbff])[\udc00-\udfff]")]
    private static partial Regex Uncarried();

    [GeneratedRegex("%[0-9a-f]{4}")]
    private static partial Regex Escaped();
}
