namespace TootleTown.Engine;

/// <summary>The files that come with the program: what players see and hear, as plain text.</summary>
public static class Assets
{
    /// <summary>The folder "assets": beside the program, or above it while it runs from its build. Tools may take another one, before they read anything.</summary>
    public static string Root { get; internal set; } = Find();

    /// <summary>What the build made of them for quick loading: beside the program, or among the build's own files.</summary>
    public static string Baked { get; } = FindBaked();

    /// <summary>
    /// The names of the files that belong to this version, which publishing writes down: others are left from an older one. None among their sources.
    /// </summary>
    private static readonly HashSet<string>? _published = ReadPublished();

    /// <summary>Hears the name of each file before it is read, on the thread that reads it: so checks know what nobody has looked at.</summary>
    internal static event Action<string>? Reading;

    /// <summary>The full path of a file or folder, named from the root with slashes.</summary>
    public static string PathOf(string name) => Path.Combine(Root, name);

    public static bool Exists(string name) => _published?.Contains(name) != false && File.Exists(PathOf(name));

    /// <summary>The text of a file.</summary>
    /// <exception cref="FileNotFoundException">There is no such file.</exception>
    public static string Text(string name)
    {
        Reading?.Invoke(name);
        return File.ReadAllText(PathOf(name));
    }

    /// <summary>The lines of a table with a tab between cells.</summary>
    /// <exception cref="FormatException">The table is wrong; the message names it and the line.</exception>
    public static List<TableRow> Table(string name) => TableRow.ReadAll(Text(name), name);

    /// <summary>Takes each line of a table that can be done without: a damaged one is left out, and the log says so.</summary>
    public static void Table(string name, Action<TableRow> take) =>
        Stage.Try(() => Table(name), []).ForEach(row => Stage.Try(() => take(row)));

    /// <summary>What the lines of such a table say.</summary>
    /// <param name="read">Makes something of a line.</param>
    public static List<T> Table<T>(string name, Func<TableRow, T> read)
    {
        var all = new List<T>();
        Table(name, row => all.Add(read(row)));
        return all;
    }

    /// <summary>
    /// The names of the files in a folder and below it, from the root, sorted; none for a folder that is missing. Systems and editors leave
    /// hidden ones of their own there.
    /// </summary>
    public static IReadOnlyList<string> Files(string folder, string pattern = "*")
    {
        if (!Directory.Exists(PathOf(folder)))
            return [];
        string[] files = Directory.GetFiles(PathOf(folder), pattern, new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.Hidden });
        Array.Sort(files, string.CompareOrdinal);
        string[] names = Array.ConvertAll(files, file => Path.GetRelativePath(Root, file).Replace('\\', '/'));
        return _published == null ? names : Array.FindAll(names, _published.Contains);
    }

    private static string Find()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "assets")))
                return Path.Combine(folder.FullName, "assets");
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }

    private static HashSet<string>? ReadPublished()
    {
        string list = PathOf("contents.txt");
        return File.Exists(list) ? [.. File.ReadLines(list)] : null;
    }

    private static string FindBaked()
    {
        string home = Path.GetDirectoryName(Root)!;
        string published = Path.Combine(home, "baked");
        return Directory.Exists(published) ? published : Path.Combine(home, "artifacts", "baked");
    }
}
