using System.Text;

namespace Tesmer;

/// <summary>The game's way to files: texts in the player's folder, and those that come with the game. What writes a record also knows how to read its text.</summary>
public static class FileHelper
{
    // Bytes that are no text mean a damaged file.
    private static readonly UTF8Encoding _encoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>Replaces a file, or makes it and its folder.</summary>
    /// <returns>False when that failed: the old file is then untouched.</returns>
    public static bool SaveBinary(string data, string name) => Stage.PlayerFolder.Write(name, _encoding.GetBytes(data));

    /// <summary>The same while the game goes on; the answer comes later.</summary>
    /// <param name="write">Is called on another thread: it must not look at what the game may change meanwhile.</param>
    public static Task<bool> SaveBinaryLater(Func<string> write, string name) =>
        Stage.PlayerFolder.WriteLater(name, () => _encoding.GetBytes(write()));

    /// <summary>The text of a file; none when it is missing or empty.</summary>
    public static string? LoadBinary(string name) => LoadBinary(name, text => text) is { Length: > 0 } text ? text : null;

    /// <summary>What a file holds; none when it is missing.</summary>
    /// <param name="read">Makes a record of the text. It fails, or answers none, when the text is damaged.</param>
    /// <remarks>A damaged file is set aside, and the state before it counts.</remarks>
    public static T? LoadBinary<T>(string name, Func<string, T?> read) where T : class => Stage.PlayerFolder.Load(name, content =>
    {
        try
        {
            return read(_encoding.GetString(content));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // The message may quote the player's data: it stays out of the log.
            return null;
        }
    });

    /// <summary>The text of a file that comes with the game; none when it is missing.</summary>
    public static string? LoadResourcesBinary(string filename) => Assets.Exists(filename) ? Assets.Text(filename) : null;

    public static bool ExistsFolder(string path) => Stage.PlayerFolder.FolderExists(path);

    public static bool CreateFolder(string path) => Stage.PlayerFolder.MakeFolder(path);

    /// <summary>Answers whether the folder had to be made.</summary>
    public static bool CreateIfNotExistsFolder(string path) => !ExistsFolder(path) && CreateFolder(path);

    /// <summary>Answers whether there was a file to delete.</summary>
    public static bool DeleteFile(string path) => Stage.PlayerFolder.Delete(path);

    /// <summary>Deletes a folder with everything in it; answers whether there was one.</summary>
    public static bool DeleteDirectory(string path) => Stage.PlayerFolder.DeleteFolder(path);

    public static bool DeleteBinary(string path, string name) => DeleteFile($"{path}/{name}.bytes");

    /// <summary>Calls back with each line of a file.</summary>
    public static void ReadLines(string path, Action<string> callback)
    {
        using var text = new StringReader(LoadBinary(path) ?? "");
        while (text.ReadLine() is { } line)
            callback(line);
    }

    public static IReadOnlyList<string> GetFolderNames(string path) => Stage.PlayerFolder.Folders(path);

    /// <summary>Without what systems and tools leave beside the files.</summary>
    public static IReadOnlyList<string> GetFilenames(string path) =>
        [.. Stage.PlayerFolder.Files(path).Where(static name => !name.EndsWith(".DS_Store") && !name.EndsWith(".meta"))];
}
