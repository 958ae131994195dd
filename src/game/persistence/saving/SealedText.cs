using System.Globalization;
using System.Text;

namespace Tesmer.SavedGame;

/// <summary>
/// Puts texts into one that tells whether it is whole: a mark, each text in a line behind its length, and a checksum.
/// </summary>
public static class SealedText
{
    private const string Mark = "tootle town 1\n";
    private const int SumLength = 16;

    public static string Join(params ReadOnlySpan<string> texts)
    {
        var all = new StringBuilder(Mark);
        foreach (string text in texts)
            all.Append(CultureInfo.InvariantCulture, $"{text.Length}:{text}\n");
        return all.Append(SumOf(all.ToString())).ToString();
    }

    /// <summary>The texts; none when anything is missing or wrong.</summary>
    public static List<string>? Split(string all)
    {
        int end = all.Length - SumLength;
        if (!all.StartsWith(Mark, StringComparison.Ordinal) || end < Mark.Length || all[end..] != SumOf(all[..end]))
            return null;
        var texts = new List<string>();
        for (int at = Mark.Length; at < end;)
        {
            int colon = all.IndexOf(':', at);
            int length = all[at..colon].ToInt(0);
            texts.Add(all.Substring(colon + 1, length));
            at = colon + length + 2;
        }
        return texts;
    }

    private static string SumOf(string text) => Convert.ToHexString(Checksum.Of(Encoding.UTF8.GetBytes(text)))[..SumLength];
}
