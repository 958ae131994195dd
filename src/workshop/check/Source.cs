using System.Text.RegularExpressions;

namespace TootleTown.Workshop.Checks;

/// <summary>The game's source as text, without comments: there stand the names by which it asks for assets.</summary>
internal static class Source
{
    /// <summary>It lies beside what the build makes, whichever assets are checked.</summary>
    private static readonly string _home = Path.GetFullPath(Path.Combine(Assets.Baked, "..", ".."));

    private static readonly Lazy<(string Path, string Text)[]> _files = new(static () =>
        [.. Directory.GetFiles(Path.Combine(_home, "src", "game"), "*.cs", SearchOption.AllDirectories).Order().Select(static path => (path, Read(path)))]);

    /// <summary>Whether a word stands between quotes somewhere.</summary>
    public static bool Names(string word) => Array.Exists(_files.Value, file => file.Text.Contains($"\"{word}\""));

    /// <summary>Finds all places of a pattern, and what its first group is there.</summary>
    public static IEnumerable<(string Word, string Place)> Find(Regex pattern) =>
        from file in _files.Value
        from Match found in pattern.Matches(file.Text)
        select (found.Groups[1].Value, $"{Path.GetRelativePath(_home, file.Path)}:{file.Text.AsSpan(0, found.Index).Count('\n') + 1}");

    private static string Read(string path) =>
        string.Join('\n', File.ReadLines(path).Select(static line => line.AsSpan().TrimStart().StartsWith("//") ? "" : line));
}
