using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>Rendered clips on the disk. The build makes most of them; the first start renders what is missing.</summary>
/// <remarks>
/// A file is named after everything that decides how its clip sounds, so it is never out of date, and two programs that
/// write it at once write the same.
/// </remarks>
internal sealed class SoundCache(string folder)
{
    private const string Ending = ".samples";

    /// <summary>Another version of the game may still use what is younger.</summary>
    private const int Days = 30;

    /// <summary>Where the build puts them.</summary>
    public static string Baked { get; } = Path.Combine(Assets.Baked, "sounds");

    public bool Has(string key) => File.Exists(BakedPathOf(key)) || File.Exists(PathOf(key));

    /// <summary>Reads a clip; none when it is not there, or damaged.</summary>
    public short[]? Read(string key) => ReadFile(BakedPathOf(key)) ?? ReadFile(PathOf(key));

    /// <summary>Keeps a clip if that is possible.</summary>
    public void Write(string key, short[] samples)
    {
        string path = PathOf(key);
        string draft = $"{path}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(folder);
            using (FileStream file = File.Create(draft))
            {
                file.Write(SumOf(samples));
                file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
            }
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            TryDelete(draft);
        }
    }

    /// <summary>Deletes what older versions of the sounds have left behind.</summary>
    /// <param name="keys">What this version uses.</param>
    public void Sweep(IEnumerable<string> keys)
    {
        HashSet<string> used = [.. keys.Select(PathOf)];
        DateTime limit = DateTime.UtcNow.AddDays(-Days);
        if (!Directory.Exists(folder))
            return;
        foreach (string path in Directory.GetFiles(folder))
            if (!used.Contains(path) && File.GetLastWriteTimeUtc(path) < limit)
                TryDelete(path);
    }

    private static short[]? ReadFile(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            using FileStream file = File.OpenRead(path);
            Span<byte> sum = stackalloc byte[Checksum.Length];
            file.ReadExactly(sum);
            var samples = new short[(file.Length - file.Position) / sizeof(short)];
            file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
            // Damaged samples would be a loud noise.
            return sum.SequenceEqual(SumOf(samples)) ? samples : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It stays until the next time.
        }
    }

    private static byte[] SumOf(short[] samples) => Checksum.Of(MemoryMarshal.AsBytes(samples.AsSpan()));

    private static string BakedPathOf(string key) => Path.Combine(Baked, key + Ending);

    private string PathOf(string key) => Path.Combine(folder, key + Ending);
}
