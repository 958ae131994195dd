using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace TootleTown.Baking;

/// <summary>Draws the art onto pages that the game loads quickly. What has not changed is not drawn again.</summary>
internal static class Pages
{
    private const int LargeTimes = 3;
    private const string Index = "index.tsv";
    private const string Large = "art/large.txt";

    public static void Draw()
    {
        var watch = Stopwatch.StartNew();
        Directory.CreateDirectory(Pictures.Folder);
        using FileStream turn = WaitForTurn();
        List<PagePlan> pages = Layout.Arrange(ReadArt());
        int drawn = DrawMissing(pages);
        WriteIndex(pages);
        var needed = pages.SelectMany(page => page.Scales.Select(scale => PicturePage.FileOf(page.Name, scale))).ToHashSet();
        Write("needed.txt", string.Join('\n', needed.Select(Path.GetFileName).Order(StringComparer.Ordinal)));
        Clean(needed);
        if (drawn > 0)
            Console.WriteLine($"drew {drawn} of {pages.Count} pages of pictures in {watch.Elapsed.TotalSeconds.ToString("0.0", CultureInfo.InvariantCulture)} s");
    }

    /// <summary>Two builds at once would draw everything twice: the second waits, and finds it done.</summary>
    private static FileStream WaitForTurn()
    {
        var watch = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                return new FileStream(Path.Combine(Pictures.Folder, "turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (watch.Elapsed.TotalMinutes < 5)
            {
                Thread.Sleep(50);
            }
        }
    }

    private static List<ArtFile> ReadArt()
    {
        string[] large = !Assets.Exists(Large) ? [] : [.. Assets.Text(Large).Split('\n').Where(line => line is not ("" or ['#', ..]))];
        IEnumerable<(string, int)> drawings = ArtFile.Names().SelectMany(name => Array.Exists(large, name.StartsWith) ? [(name, 1), (name, LargeTimes)] : new[] { (name, 1) });
        return [.. drawings.AsParallel().AsOrdered().Select(Read).OfType<ArtFile>()];
    }

    private static ArtFile? Read((string Name, int Times) drawing)
    {
        try
        {
            return new ArtFile(drawing.Name, drawing.Times);
        }
        catch (InvalidDataException error)
        {
            Console.WriteLine($"warning: {error.Message}");
            return null;
        }
    }

    /// <summary>Draws what is not there yet, and answers how many pages that were.</summary>
    private static int DrawMissing(List<PagePlan> pages)
    {
        var work = new List<(PagePlan Page, float[] Scales)>();
        // Whoever has touched a page since the last build may have damaged it.
        DateTime lastBuild = File.GetLastWriteTimeUtc(Path.Combine(Pictures.Folder, Index));
        // Pictures that are drawn alike, each on a page of its own, have one page between them.
        foreach (PagePlan page in pages.DistinctBy(page => page.Name))
        {
            float[] missing = [.. page.Scales.Where(scale => !IsDrawn(page, scale, lastBuild))];
            if (missing.Length > 0)
                work.Add((page, missing));
        }
        // The longest first and each by itself, so that no core is left alone with one at the end.
        work.Sort((a, b) => b.Page.Effort.CompareTo(a.Page.Effort));
        Parallel.ForEach(Partitioner.Create(work, EnumerablePartitionerOptions.NoBuffering), item =>
        {
            SKBitmap[] bitmaps = Artist.Draw(item.Page, item.Scales);
            for (int i = 0; i < bitmaps.Length; i++)
            {
                PageFile.Write(PicturePage.FileOf(item.Page.Name, item.Scales[i]), bitmaps[i]);
                bitmaps[i].Dispose();
            }
        });
        return work.Count;
    }

    private static bool IsDrawn(PagePlan page, float scale, DateTime lastBuild)
    {
        string path = PicturePage.FileOf(page.Name, scale);
        return File.Exists(path)
            && (File.GetLastWriteTimeUtc(path) <= lastBuild
                || PageFile.IsWhole(path, PicturePage.Pixels(page.Width, scale), PicturePage.Pixels(page.Height, scale)));
    }

    private static void WriteIndex(List<PagePlan> pages)
    {
        var catalogue = new Catalogue();
        var index = new StringBuilder();
        foreach (PagePlan page in pages)
        {
            index.AppendLine(CultureInfo.InvariantCulture, $"{page.Name}\t{page.Width}\t{page.Height}\t{page.Scales.Length}");
            foreach (Place place in page.Places)
            {
                ArtFile art = place.Art;
                index.Append(CultureInfo.InvariantCulture, $"{place.Name}\t{place.X}\t{page.Height - place.Y - art.Height}\t{art.Width}\t{art.Height}\t");
                index.AppendLine(catalogue.Of(art).ForIndex(art.Height));
            }
        }
        Write(Index, index.ToString());
    }

    private static void Write(string name, string text)
    {
        string path = Path.Combine(Pictures.Folder, name);
        string draft = $"{path}.{Environment.ProcessId}";
        File.WriteAllText(draft, text);
        Patiently.Move(draft, path);
    }

    /// <summary>Removes pages that nobody needs any more, but none that a running game may still want.</summary>
    private static void Clean(HashSet<string> needed)
    {
        foreach (string file in Directory.GetFiles(Pictures.Folder, "*.page*"))
            if (!needed.Contains(file) && File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-1))
                File.Delete(file);
    }
}
