/*
 * Packs a folder into a zip in memory, then writes it out and prints its name with the SHA-256 of
 * its bytes. Run checks that the folder exists and leaves the entries to Pack. Since Pack ends
 * before the target is opened, a refused file leaves an older zip untouched.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using TootleTown.Baking;

namespace TootleTown.Workshop.Bundles;

/// <summary>
/// Packs what games fetch while they run: a folder for each asset, "XmasAssetBundle/meta/christmas-tree.svg" or "Korean/letters.woff". It prints what
/// belongs behind the file's address.
/// </summary>
internal static class BundleCommand
{
    public const string Usage = "FOLDER OUT.zip";

    public static int Run(Arguments arguments)
    {
        string folder = arguments.Need("the folder"), target = arguments.Need("the file to write");
        if (!Directory.Exists(folder))
            throw new UsageException($"there is no folder '{folder}'");
        File.WriteAllBytes(target, Pack(folder));
        Console.WriteLine($"{Path.GetFileName(target)}#{Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(target)))}");
        return 0;
    }

    /// <summary>Drawings go in as pictures: games can't read them.</summary>
    public static byte[] Pack(string folder)
    {
        var packed = new MemoryStream();
        // The archive writes its directory of entries only when it is disposed, so this block has
        // to end before ToArray, which still works on the stream that the archive has closed.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
            foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            {
                string name = Path.GetRelativePath(folder, file).Replace('\\', '/');
                // Refused are loose files, and those whose first folder also exists under art:
                // "letters.woff" fails, "Korean/letters.woff" passes unless there is an
                // art/Korean.
                if (!name.Contains('/') || Directory.Exists(Assets.PathOf($"art/{name.Split('/')[0]}")))
                    throw new UsageException($"games would find no '{name}': it has to lie in a folder for what takes it, such as HalloweenAssetBundle/{name}");
                bool isDrawing = name.EndsWith(".svg");
                using Stream entry = archive.CreateEntry(isDrawing ? Path.ChangeExtension(name, "png") : name).Open();
                entry.Write(isDrawing ? Artist.ToPng(File.ReadAllText(file)) : File.ReadAllBytes(file));
            }
        return packed.ToArray();
    }
}
