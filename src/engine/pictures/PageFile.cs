using System.Buffers;
using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// The pixels of a page on disk. They lie there as the screen wants them, in strips that are unpacked side by side:
/// several times quicker than the usual picture formats.
/// </summary>
internal static class PageFile
{
    private const int StripHeight = 128;

    /// <param name="width">How many pixels the page must have.</param>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static SKImage Read(string path, int width, int height)
    {
        try
        {
            return Unpack(path, width, height);
        }
        catch (Exception error) when (error is not (IOException or UnauthorizedAccessException or InvalidDataException))
        {
            // Garbage fails wherever it is taken for a length, a place or a colour.
            throw new InvalidDataException($"'{path}' is damaged", error);
        }
    }

    /// <summary>Whether a file can be read.</summary>
    /// <inheritdoc cref="Read"/>
    public static bool IsWhole(string path, int width, int height)
    {
        try
        {
            Read(path, width, height).Dispose();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return false;
        }
    }

    /// <remarks>No file is taken into memory as a whole: so large a piece of garbage would soon hold up the game.</remarks>
    private static unsafe SKImage Unpack(string path, int width, int height)
    {
        using FileStream file = File.OpenRead(path);
        using var header = new BinaryReader(file);
        if ((header.ReadInt32(), header.ReadInt32()) != (width, height))
            throw new InvalidDataException($"'{path}' has another size than its page");
        int strips = (height + StripHeight - 1) / StripHeight;
        // Where each strip ends, and the next one begins.
        var places = new int[strips + 1];
        places[0] = 8 + strips * 4;
        for (int strip = 1; strip <= strips; strip++)
            places[strip] = header.ReadInt32();
        using var bitmap = new SKBitmap(Info(width, height));
        byte* pixels = (byte*)bitmap.GetPixels();
        Parallel.For(0, strips, strip =>
        {
            int top = strip * StripHeight;
            int rows = Math.Min(StripHeight, height - top);
            using FileStream packed = File.OpenRead(path);
            packed.Position = places[strip];
            int length = new BinaryReader(packed).ReadInt32();
            if ((uint)length > (uint)PixelRuns.MostBytes(rows * width))
                throw new InvalidDataException();
            byte[] runs = ArrayPool<byte>.Shared.Rent(length);
            using var inflate = new DeflateStream(packed, CompressionMode.Decompress);
            inflate.ReadExactly(runs, 0, length);
            PixelRuns.Read(runs.AsSpan(0, length), new Span<uint>(pixels + (long)top * width * 4, rows * width), width);
            ArrayPool<byte>.Shared.Return(runs);
        });
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Writes the file whole or not at all: others may be reading the same folder.</summary>
    public static void Write(string path, SKBitmap bitmap)
    {
        (int width, int height) = (bitmap.Width, bitmap.Height);
        int strips = (height + StripHeight - 1) / StripHeight;
        var packed = new byte[strips][];
        Parallel.For(0, strips, strip =>
        {
            int top = strip * StripHeight;
            int rows = Math.Min(StripHeight, height - top);
            packed[strip] = Pack(MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()).Slice(top * width, rows * width), width);
        });

        string draft = $"{path}.{Environment.ProcessId}";
        using (var writer = new BinaryWriter(File.Create(draft)))
        {
            writer.Write(width);
            writer.Write(height);
            int end = 8 + strips * 4;
            foreach (byte[] strip in packed)
                writer.Write(end += strip.Length);
            foreach (byte[] strip in packed)
                writer.Write(strip);
        }
        Patiently.Move(draft, path);
    }

    public static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);

    private static byte[] Pack(ReadOnlySpan<uint> pixels, int width)
    {
        byte[] runs = PixelRuns.Write(pixels, width);
        using var packed = new MemoryStream();
        packed.Write(BitConverter.GetBytes(runs.Length));
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal))
            deflate.Write(runs);
        return packed.ToArray();
    }
}
