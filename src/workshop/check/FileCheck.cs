using System.Buffers;
using System.Text;

namespace TootleTown.Workshop.Checks;

/// <summary>Every file is a text that can be read, with line feeds at the ends of its lines, and says something.</summary>
internal static class FileCheck
{
    private static readonly UTF8Encoding _strict = new(false, throwOnInvalidBytes: true);

    /// <summary>Control characters but for tabs and line feeds, the mark of the order of bytes, and what stands for a letter that was lost.</summary>
    private static readonly SearchValues<char> _wrong =
        SearchValues.Create([.. Enumerable.Range(0, 32).Select(static code => (char)code).Except(['\t', '\n']), '\u007F', '\uFEFF', '\uFFFD']);

    public static IEnumerable<string> Run()
    {
        foreach (IGrouping<string?, string> folder in Assets.Files("").GroupBy(System.IO.Path.GetDirectoryName))
        {
            string?[] texts = [.. folder.Select(Read)];
            // A folder may wait for its first words, in all languages.
            bool isWaiting = texts.Length > 1 && texts.All(static text => text == "");
            foreach ((string file, string? text) in folder.Zip(texts))
                if (FaultOf(text, isWaiting) is { } fault)
                    yield return $"{file}{fault}";
        }
    }

    /// <summary>The text of a file; none when it can't be read. To see its letters isn't to know what it says: no check counts it as read for that.</summary>
    private static string? Read(string file)
    {
        try
        {
            return _strict.GetString(File.ReadAllBytes(Assets.PathOf(file)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or DecoderFallbackException)
        {
            return null;
        }
    }

    private static string? FaultOf(string? text, bool mayBeEmpty)
    {
        if (text == null)
            return ": can't be read as UTF-8";
        if (text.Trim() == "")
            return mayBeEmpty ? null : ": is empty";
        int wrong = text.AsSpan().IndexOfAny(_wrong);
        return wrong < 0 ? null : $":{text.AsSpan(0, wrong).Count('\n') + 1}: has a letter that can't be seen, U+{(int)text[wrong]:X4}";
    }
}
