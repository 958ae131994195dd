namespace TootleTown.Engine;

/// <summary>Tells where a line may end.</summary>
internal static class LineBreaks
{
    /// <summary>Signs that never begin a line: closing marks, small kana, lengthening marks.</summary>
    private const string NeverFirst =
        "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〟ぁぃぅぇぉっゃゅょゎゕゖ゛゜ゝゞァィゥェォッャュョヮヵヶ・ーヽヾ！％），．：；？］｝～｡｣､･…‥—";

    /// <summary>Signs that never end a line: opening marks and what stands before numbers.</summary>
    private const string NeverLast = "$([{£¥‘“〈《「『【〔〖〝＄（［｛｢￡￥€₩";

    /// <summary>A blank without width. A text that has one tells by them where its signs may be parted, and nowhere else.</summary>
    private const char Mark = '\u200B';

    public static bool IsBlank(char letter) => letter is ' ' or Mark or '\u3000';

    public static bool IsMarked(ReadOnlySpan<char> text) => text.Contains(Mark);

    /// <summary>Whether the line may end between two letters: behind blanks, and anywhere among signs that are written without blanks.</summary>
    /// <param name="isMarked">Whether the signs' text has marks.</param>
    public static bool Between(char before, char after, bool isMarked = false)
    {
        if (IsBlank(after))
            return false;
        if (IsBlank(before))
            return true;
        return !isMarked && (IsSign(before) || IsSign(after)) && before != '\u00A0' && after != '\u00A0' && !NeverLast.Contains(before) && !NeverFirst.Contains(after);
    }

    /// <summary>Chinese signs, kana and their punctuation; Korean words stay whole.</summary>
    private static bool IsSign(char letter) => letter
        is (>= '\u2E80' and <= '\u312F') or (>= '\u3190' and <= '\uA4CF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF');
}
