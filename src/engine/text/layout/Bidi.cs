using System.Globalization;

namespace TootleTown.Engine;

/// <summary>
/// Finds the reading direction of each letter where some run to the left: Hebrew with numbers and Latin names in it.
/// Follows the Unicode rules for texts without direction marks of their own, and those marks that are letters.
/// </summary>
/// <remarks>A direction is a level: even ones run to the right, odd ones to the left; a higher one lies inside a lower one.</remarks>
internal static class Bidi
{
    private const string Brackets = "()[]{}";

    private static readonly List<(int Opening, char Closing)> _open = [];
    private static readonly List<(int Opening, int Closing)> _pairs = [];
    private static BidiKind[] _kinds = new BidiKind[64];

    /// <summary>Whether a text has any letter that runs to the left.</summary>
    public static bool Needed(ReadOnlySpan<char> text)
    {
        foreach (char letter in text)
            if (letter >= 0x590 && RunsLeft(letter))
                return true;
        return false;
    }

    /// <summary>Finds the levels of a paragraph and answers its own: that of its first letter.</summary>
    public static byte Resolve(ReadOnlySpan<char> text, Span<byte> levels)
    {
        if (_kinds.Length < text.Length)
            _kinds = new BidiKind[text.Length * 2];
        Span<BidiKind> kinds = _kinds.AsSpan(0, text.Length);
        for (int i = 0; i < text.Length; i++)
            kinds[i] = KindOf(text[i]);
        int first = kinds.IndexOfAny(BidiKind.Right, BidiKind.Left);
        BidiKind own = first < 0 ? BidiKind.Right : kinds[first];
        JoinNumbers(kinds, own);
        PairBrackets(text, kinds, own);
        SettleNeutrals(kinds, own);
        for (int i = 0; i < text.Length; i++)
        {
            levels[i] = kinds[i] switch
            {
                BidiKind.Left => 1,
                BidiKind.Right when own == BidiKind.Right => 0,
                _ => 2,
            };
        }
        return (byte)own;
    }

    /// <summary>Gives marks to their letters, and signs, units and separators to the numbers that they belong to.</summary>
    private static void JoinNumbers(Span<BidiKind> kinds, BidiKind own)
    {
        for (int i = 0; i < kinds.Length; i++)
            if (kinds[i] == BidiKind.Mark)
                kinds[i] = i > 0 ? kinds[i - 1] : own;
        for (int i = 1; i < kinds.Length - 1; i++)
            if (kinds[i] is BidiKind.Sign or BidiKind.Separator && kinds[i - 1] == BidiKind.Digit && kinds[i + 1] == BidiKind.Digit)
                kinds[i] = BidiKind.Digit;
        for (int i = 1; i < kinds.Length; i++)
            if (kinds[i] == BidiKind.Unit && kinds[i - 1] == BidiKind.Digit)
                kinds[i] = BidiKind.Digit;
        for (int i = kinds.Length - 2; i >= 0; i--)
            if (kinds[i] == BidiKind.Unit && kinds[i + 1] == BidiKind.Digit)
                kinds[i] = BidiKind.Digit;
        BidiKind strong = own;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is BidiKind.Right or BidiKind.Left)
                strong = kinds[i];
            else if (kinds[i] == BidiKind.Digit)
                kinds[i] = strong == BidiKind.Right ? BidiKind.Right : BidiKind.Digit;
            else
                kinds[i] = BidiKind.Neutral;
        }
    }

    /// <summary>Lets both brackets of a pair go with what they hold.</summary>
    private static void PairBrackets(ReadOnlySpan<char> text, Span<BidiKind> kinds, BidiKind own)
    {
        _open.Clear();
        _pairs.Clear();
        for (int i = 0; i < text.Length; i++)
        {
            int bracket = Brackets.IndexOf(text[i]);
            if (bracket < 0)
                continue;
            if (bracket % 2 == 0)
            {
                _open.Add((i, Brackets[bracket + 1]));
                continue;
            }
            for (int k = _open.Count - 1; k >= 0; k--)
            {
                if (_open[k].Closing != text[i])
                    continue;
                _pairs.Add((_open[k].Opening, i));
                _open.RemoveRange(k, _open.Count - k);
                break;
            }
        }
        _pairs.Sort();
        foreach ((int opening, int closing) in _pairs)
        {
            BidiKind other = own == BidiKind.Right ? BidiKind.Left : BidiKind.Right;
            if (Holds(kinds[opening..closing], own))
                kinds[opening] = kinds[closing] = own;
            else if (Holds(kinds[opening..closing], other))
                kinds[opening] = kinds[closing] = Before(kinds, opening, own) == other ? other : own;
        }
    }

    /// <summary>Gives blanks and punctuation the direction of both neighbours, or the paragraph's where they differ.</summary>
    private static void SettleNeutrals(Span<BidiKind> kinds, BidiKind own)
    {
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != BidiKind.Neutral)
                continue;
            int end = i;
            while (end < kinds.Length && kinds[end] == BidiKind.Neutral)
                end++;
            BidiKind before = Before(kinds, i, own);
            BidiKind after = end < kinds.Length ? Strong(kinds[end]) : own;
            kinds[i..end].Fill(before == after ? before : own);
            i = end - 1;
        }
    }

    private static bool Holds(Span<BidiKind> kinds, BidiKind direction)
    {
        foreach (BidiKind kind in kinds)
            if (kind != BidiKind.Neutral && Strong(kind) == direction)
                return true;
        return false;
    }

    private static BidiKind Before(Span<BidiKind> kinds, int place, BidiKind own)
    {
        while (--place >= 0)
            if (kinds[place] != BidiKind.Neutral)
                return Strong(kinds[place]);
        return own;
    }

    /// <summary>Numbers count as running to the left: those that don't were made plain letters before.</summary>
    private static BidiKind Strong(BidiKind kind) => kind == BidiKind.Digit ? BidiKind.Left : kind;

    private static bool RunsLeft(char letter) =>
        letter is (>= '\u0590' and <= '\u08FF') or '\u200F' or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFE');

    private static BidiKind KindOf(char letter)
    {
        switch (CharUnicodeInfo.GetUnicodeCategory(letter))
        {
            case UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark:
                return BidiKind.Mark;
            case UnicodeCategory.DecimalDigitNumber:
                return BidiKind.Digit;
            case UnicodeCategory.CurrencySymbol:
                return BidiKind.Unit;
        }
        return letter switch
        {
            '+' or '-' or '\u2212' => BidiKind.Sign,
            '%' or '#' or '\u00B0' => BidiKind.Unit,
            ',' or '.' or ':' or '/' or '\u00A0' => BidiKind.Separator,
            _ when RunsLeft(letter) => BidiKind.Left,
            _ when char.IsLetter(letter) || letter == '\u200E' => BidiKind.Right,
            _ => BidiKind.Neutral,
        };
    }
}
