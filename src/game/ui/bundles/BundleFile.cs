using System.IO.Compression;
using System.Security.Cryptography;
using Brenvik.Server;

namespace Tesmer;

/// <summary>
/// The files in which pictures and fonts come that aren't part of the game: ZIP archives with a folder for each asset. Once fetched they stay in the
/// player's folder.
/// </summary>
/// <remarks>
/// An address ends with # and the SHA-256 of the file, which "workshop bundle" prints: whatever else comes from there is not even opened. It begins with
/// https, or leads to this machine; one that begins with a slash leads to the server inside this program.
/// </remarks>
internal static class BundleFile
{
    private const string Folder = "bundles";

    /// <summary>Of a whole file, and of all that is unpacked from it for an asset.</summary>
    private const int LargestSize = 64 << 20;

    /// <summary>Who waits for a file gives up much earlier; it may still come in time for the next start.</summary>
    private const float Patience = 120;

    /// <summary>Gets a file: from the player's folder, if this version of it is there, else from its address.</summary>
    /// <param name="name">Under which it is kept; a new version takes the place of the old one.</param>
    /// <param name="then">Gets none when it doesn't come, or isn't the one that was meant.</param>
    public static void Get(string url, int version, string name, Callback<byte[]?> then)
    {
        if (url.Split('#') is not [var address, var checksum] || !IsSafe(address))
        {
            Stage.Log.Warn($"'{name}' isn't fetched: its address must begin with https and end with # and the file's SHA-256");
            then(null);
            return;
        }
        string file = $"{name}-{version.ToText()}.zip";
        if (Stage.PlayerFolder.Read($"{Folder}/{file}") is { } known && Fits(known, checksum))
        {
            then(known);
            return;
        }
        Ask(address, answer =>
        {
            bool isRight = answer.Success && Fits(answer.Body, checksum);
            if (isRight)
                Keep(file, name, answer.Body);
            else
                Stage.Log.Warn($"'{name}' didn't come: {(answer.Success ? "it is another file" : answer.Outcome)}");
            then(isRight ? answer.Body : null);
        });
    }

    /// <summary>The files of an asset, by their names without folder and ending; none when the archive is damaged.</summary>
    public static List<(string Name, byte[] Content)> Open(byte[] file, string assetName)
    {
        try
        {
            using var archive = new ZipArchive(new MemoryStream(file));
            string folder = assetName + "/";
            List<ZipArchiveEntry> entries = [.. archive.Entries.Where(entry => entry.FullName.StartsWith(folder, StringComparison.Ordinal) && entry.Length > 0)];
            // A small archive can unpack to more than the memory holds.
            if (entries.Aggregate(0d, static (size, entry) => size + entry.Length) > LargestSize)
                throw new InvalidDataException("it is too large");
            if (entries.Count == 0)
                Stage.Log.Warn($"'{assetName}' came without files: they have to lie in a folder of that name");
            return entries.ConvertAll(entry => (System.IO.Path.ChangeExtension(entry.FullName[folder.Length..], null), Read(entry)));
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            Stage.Log.Warn($"'{assetName}' is damaged: {error.Message}");
            return [];
        }
    }

    private static bool IsSafe(string address) =>
        address.StartsWith('/') || Uri.TryCreate(address, UriKind.Absolute, out Uri? place) && (place.Scheme == "https" || place is { Scheme: "http", IsLoopback: true });

    private static bool Fits(byte[] file, string checksum) => Convert.ToHexString(SHA256.HashData(file)).Equals(checksum, StringComparison.OrdinalIgnoreCase);

    private static void Ask(string address, Action<WebAnswer> then)
    {
        if (address.StartsWith('/'))
            ServerLine.Post("", address, [], [], Patience, then);
        else
            Stage.Web.Send(new WebRequest("GET", address) { Timeout = Patience, LongestAnswer = LargestSize }, then);
    }

    private static void Keep(string file, string name, byte[] content)
    {
        foreach (string old in Stage.PlayerFolder.Files(Folder))
            if (old.StartsWith($"{name}-", StringComparison.Ordinal))
                Stage.PlayerFolder.Delete($"{Folder}/{old}");
        Stage.PlayerFolder.WriteLater($"{Folder}/{file}", () => content);
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        byte[] content = new byte[entry.Length];
        using Stream stream = entry.Open();
        stream.ReadExactly(content);
        return content;
    }
}
