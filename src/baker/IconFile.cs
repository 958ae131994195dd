/*
 * Bakes the program's icon when it is missing or older than its drawing. The drawing is parsed
 * once and rendered as a PNG for each size, and Write packs these behind a table of their lengths
 * and positions. All of it goes into a draft that replaces the icon only when complete.
 */
using SkiaSharp;
using Svg.Skia;

namespace TootleTown.Baking;

/// <summary>The icon that Windows shows for the program's file: the game's sign in the usual sizes.</summary>
internal static class IconFile
{
    private const string Art = "map/app-icon";

    private static readonly int[] _sizes = [16, 24, 32, 48, 64, 256];

    private static readonly string _path = Path.Combine(Path.GetDirectoryName(Assets.Baked)!, "icon", "TootleTown.ico");

    public static void Draw()
    {
        // A file that does not exist has a write time in the year 1601, so a missing icon counts
        // as old.
        if (File.GetLastWriteTimeUtc(_path) >= File.GetLastWriteTimeUtc(Assets.PathOf($"art/{Art}.svg")))
            return;
        var art = new ArtFile(Art);
        using SKSvg drawing = Artist.Parse(art, shadow: true);
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        string draft = $"{_path}.{Environment.ProcessId}";
        // The width alone sets the scale: 16 from a drawing 64 wide is 0.25. The block closes the
        // draft before it is moved.
        using (FileStream file = File.Create(draft))
            Write(file, Array.ConvertAll(_sizes, size => ToPng(drawing, (float)size / art.Width)));
        Patiently.Move(draft, _path);
    }

    private static byte[] ToPng(SKSvg drawing, float scale)
    {
        using var png = new MemoryStream();
        drawing.Save(png, SKColors.Transparent, SKEncodedImageFormat.Png, 100, scale, scale);
        return png.ToArray();
    }

    /// <summary>A head, an entry for each picture, and the pictures behind them.</summary>
    private static void Write(Stream file, byte[][] pictures)
    {
        const int Head = 6, Entry = 16;
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        // Positions count from the start of the file: with six pictures the first lies at 6 + 16 *
        // 6 = 102.
        int place = Head + Entry * pictures.Length;
        for (int i = 0; i < pictures.Length; i++)
        {
            // 0 stands for 256; then no palette, one plane, 32 bits.
            byte size = (byte)_sizes[i];
            writer.Write([size, size, 0, 0, 1, 0, 32, 0]);
            writer.Write(pictures[i].Length);
            writer.Write(place);
            place += pictures[i].Length;
        }
        // The order must be that of the entries, whose positions were summed up from these
        // lengths.
        foreach (byte[] picture in pictures)
            writer.Write(picture);
    }
}
