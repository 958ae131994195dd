namespace TootleTown.Engine;

/// <summary>The folder with the player's data. Files are named from it, with slashes: "records/progress.txt".</summary>
/// <remarks>
/// A file is always whole: a new state is written beside it, brought to the disk and only then moved into its place.
/// The state before it stays as a copy, for the day on which something damages the file. Who meets a damaged file
/// sets it aside before writing again, so that it never replaces the good copy.
/// </remarks>
public sealed class PlayerFolder
{
    private const string NewMark = ".new";
    private const string CopyMark = ".copy";
    private const string DamagedMark = ".damaged";

    private readonly string _root;
    private readonly bool _passing;
    private Task<bool> _writing = Task.FromResult(true);

    /// <param name="path">Where it is; none for a folder that goes with the stage, as tests and tools want it.</param>
    internal PlayerFolder(string? path)
    {
        _passing = path == null;
        _root = Path.GetFullPath(path ?? Path.Combine(Path.GetTempPath(), "stage-" + Guid.NewGuid().ToString("N")));
    }

    /// <summary>
    /// A record that is there and can't be read; none as a rule. From then on nothing is written: who doesn't know the old state must not
    /// replace it.
    /// </summary>
    public string? OutOfReach { get; private set; }

    /// <summary>Where it is, for players who have to look into it.</summary>
    public string Root => _root;

    /// <summary>Damaged files that were set aside since the stage was opened, by their new places.</summary>
    public List<string> Damaged { get; } = [];

    /// <summary>Where to keep what can be made again at any time. Folders that pass share the place of what the build makes.</summary>
    internal string Cache => _passing ? Assets.Baked : Path.Combine(_root, "cache");

    /// <summary>The place that the system has for a program's data, unless the variable names another one.</summary>
    /// <param name="program">The folder's own name.</param>
    /// <param name="variable">An environment variable that tools set to keep away from the player's real data, if there is one.</param>
    public static string PlaceOf(string program, string variable = "")
    {
        string? given = Environment.GetEnvironmentVariable(variable);
        return !string.IsNullOrEmpty(given)
            ? given
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);
    }

    /// <summary>Makes a player's folder, for this user of the machine alone where the system knows that.</summary>
    internal static void Make(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>What a record holds; none when it is missing.</summary>
    /// <param name="read">Answers none when the content is damaged.</param>
    /// <remarks>A damaged file is set aside, and the state before it counts. One that can't be read stays: see <see cref="OutOfReach"/>.</remarks>
    public T? Load<T>(string name, Func<byte[], T?> read) where T : class
    {
        foreach (string path in (string[])[PathOf(name), PathOf(name) + CopyMark])
        {
            if (ReadPatiently(path) is { } content)
            {
                if (read(content) is { } data)
                    return data;
                Stage.Log.Warn($"'{Path.GetFileName(path)}' is damaged: it is now '{SetAside(name)}'");
            }
            if (OutOfReach != null)
                return null;
        }
        return null;
    }

    /// <summary>The content of a file; none when it is missing or can't be read.</summary>
    public byte[]? Read(string name) => ReadPath(PathOf(name), File.ReadAllBytes);

    /// <summary>The same of a file that others may have written. A link is refused: what they can't read themselves must not come to them.</summary>
    /// <param name="longest">In bytes: of a longer one, no more is read.</param>
    internal byte[]? Read(string name, int longest) => ReadPath(PathOf(name), path =>
    {
        var start = new byte[longest + 1];
        using FileStream file = ForeignFile.OpenRead(path);
        int length = file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false);
        return length <= longest ? start[..length] : throw new IOException($"'{name}' is too long to be read");
    });

    /// <summary>The state that a file had before the last time it was written.</summary>
    internal byte[]? ReadCopy(string name) => ReadPath(PathOf(name) + CopyMark, File.ReadAllBytes);

    /// <summary>Replaces a file, or makes it and the folders above it.</summary>
    /// <returns>False when any step failed: the old state is then untouched.</returns>
    public bool Write(string name, ReadOnlySpan<byte> content)
    {
        _writing.Wait();
        return WriteNow(PathOf(name), content);
    }

    /// <summary>Writes a file while the game goes on, after all that was to be written before.</summary>
    /// <param name="content">Is called on another thread: it must not look at what the game may change meanwhile.</param>
    /// <returns>What <see cref="Write"/> answers, later.</returns>
    public Task<bool> WriteLater(string name, Func<byte[]> content)
    {
        string path = PathOf(name);
        return _writing = _writing.ContinueWith(_ => WriteNow(path, content()), TaskScheduler.Default);
    }

    /// <summary>Gives a damaged file another name, so that it can be looked at later and a new one takes its place.</summary>
    /// <remarks>When the file is gone already, this is done with the copy.</remarks>
    /// <returns>The new name; none when that failed.</returns>
    internal string? SetAside(string name)
    {
        string path = PathOf(name);
        string damaged = File.Exists(path) ? path : path + CopyMark;
        for (int number = 1; ; number++)
        {
            string mark = $"{DamagedMark}-{number}";
            if (Path.Exists(path + mark))
                continue;
            if (!Try(() => File.Move(damaged, path + mark)))
                return null;
            Damaged.Add(path + mark);
            return name + mark;
        }
    }

    /// <summary>Deletes a file and its copy.</summary>
    /// <returns>Whether there was one.</returns>
    public bool Delete(string name)
    {
        string path = PathOf(name);
        return File.Exists(path) && Try(() => File.Delete(path)) && Try(() => File.Delete(path + CopyMark));
    }

    public bool FolderExists(string name) => Directory.Exists(PathOf(name));

    /// <summary>Makes a folder and those above it.</summary>
    public bool MakeFolder(string name) => Try(() => MakeInside(PathOf(name)));

    /// <summary>Deletes a folder with everything in it.</summary>
    /// <returns>Whether there was one.</returns>
    public bool DeleteFolder(string name) => FolderExists(name) && Try(() => Directory.Delete(PathOf(name), recursive: true));

    /// <summary>The names of the files in a folder, sorted, without the folder's own name.</summary>
    public IReadOnlyList<string> Files(string folder) =>
        [.. NamesIn(folder, Directory.GetFiles).Where(name => !name.EndsWith(NewMark) && !name.EndsWith(CopyMark) && !name.Contains(DamagedMark))];

    /// <summary>The names of the folders in a folder, sorted, without its own name.</summary>
    public IReadOnlyList<string> Folders(string folder) => [.. NamesIn(folder, Directory.GetDirectories)];

    /// <summary>Waits for what is being written.</summary>
    internal void Settle() => _writing.Wait();

    /// <summary>Settles, then deletes everything if this folder is only to last as long as its stage.</summary>
    internal void Close()
    {
        Settle();
        if (_passing && Directory.Exists(_root))
            Try(() => Directory.Delete(_root, recursive: true));
    }

    private bool WriteNow(string path, ReadOnlySpan<byte> content)
    {
        if (OutOfReach != null)
            return false;
        try
        {
            MakeInside(Path.GetDirectoryName(path)!);
            // Others may write here too, where the folder is shared: a link that they have left would lead to another file of the player.
            File.Delete(path + NewMark);
            using (var file = new FileStream(path + NewMark, FileMode.CreateNew))
            {
                file.Write(content);
                // What goes with the stage has no power cut to outlive.
                file.Flush(flushToDisk: !_passing);
            }
            PutInPlace(path);
            return true;
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            Stage.Log.Warn($"'{Path.GetRelativePath(_root, path)}' can't be saved: {error.Message}");
            Try(() => File.Delete(path + NewMark));
            return false;
        }
    }

    /// <summary>Lets a new state take the place of the old one.</summary>
    private static void PutInPlace(string path) => Patiently.Do(() =>
    {
        // A link is no state of the file: to keep a copy would be to copy what it leads to.
        if (File.Exists(path) && !ForeignFile.IsLink(path))
            File.Replace(path + NewMark, path, path + CopyMark, ignoreMetadataErrors: true);
        else
            File.Move(path + NewMark, path, overwrite: true);
    });

    private void MakeInside(string path)
    {
        Make(_root);
        Directory.CreateDirectory(path);
    }

    private IEnumerable<string> NamesIn(string folder, Func<string, string[]> list)
    {
        string path = PathOf(folder);
        return Directory.Exists(path) ? list(path).Select(found => Path.GetFileName(found)).Order(StringComparer.Ordinal) : [];
    }

    private byte[]? ReadPatiently(string path)
    {
        byte[]? content = null;
        try
        {
            Patiently.Do(() =>
            {
                try
                {
                    content = File.ReadAllBytes(path);
                }
                catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
                {
                    // There is nothing to wait for.
                }
            });
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            OutOfReach = path;
            Stage.Log.Warn($"nothing is saved: {error.Message}");
        }
        return content;
    }

    private static byte[]? ReadPath(string path, Func<string, byte[]> read)
    {
        byte[]? content = null;
        if (File.Exists(path))
            Try(() => content = read(path));
        return content;
    }

    /// <summary>The place of a file. Names may come from outside: one that could lead out of the folder is refused.</summary>
    public string PathOf(string name)
    {
        foreach (string part in name.Split('/'))
            if (part.Trim(' ', '.') == "" || part.AsSpan().IndexOfAny('\\', ':', '\0') >= 0)
                throw new ArgumentException($"'{name}' is no name for a file of the player");
        return Path.Combine(_root, name);
    }

    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            Stage.Log.Warn(error.Message);
            return false;
        }
    }

    private static bool IsOfDisk(Exception error) => error is IOException or UnauthorizedAccessException;
}
