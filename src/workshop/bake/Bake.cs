/*
 * Packs the art into pages, draws the pages that have no file yet, and writes an index of where
 * each picture lies. A page's name is a hash of its contents, so an existing file means an
 * unchanged page, and changed art asks for a new file.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
using SkiaSharp;
using TootleTown.Workshop.Baking;

namespace TootleTown.Workshop;

/// <summary>Draws the art onto pages that the game loads quickly. The build runs it; what has not changed is not drawn again.</summary>
internal static class Bake
{
    public static int Run(Arguments arguments)
    {
        var watch = Stopwatch.StartNew();
        Directory.CreateDirectory(Pictures.Folder);
        List<PagePlan> pages = Layout.Arrange(ReadArt());
        // Each page is needed once in every scale, and each of these files is checked by itself,
        // so a run that broke off goes on with what is left.
        var missing = pages.SelectMany(page => Pictures.Scales.Select(scale => (Page: page, Scale: scale, Path: PicturePage.FileOf(page.Name, scale))))
            .Where(work => !File.Exists(work.Path)).ToList();
        // Pages with the most pictures start first, so that a slow one is less likely to hold up
        // the end alone.
        Parallel.ForEach(missing.OrderByDescending(work => work.Page.Places.Count), work =>
        {
            using SKBitmap bitmap = Artist.Draw(work.Page, work.Scale);
            PageFile.Write(work.Path, bitmap);
        });
        // Comes after the drawing: if that throws, the old index stays and doesn't name pages
        // without files.
        WriteIndex(pages);
        if (missing.Count > 0)
            Console.WriteLine($"baked {missing.Count} pages in {watch.Elapsed.TotalSeconds.ToString("0.0", CultureInfo.InvariantCulture)} s");
        return 0;
    }

    /// <summary>
    /// Files are read in parallel, but AsOrdered keeps the order of the names, on which the order
    /// of the pages depends. OfType drops the nulls of files that Read gave up.
    /// </summary>
    private static IEnumerable<ArtFile> ReadArt() => ArtFile.Names().AsParallel().AsOrdered().Select(Read).OfType<ArtFile>();

    private static ArtFile? Read(string name)
    {
        try
        {
            return new ArtFile(name);
        }
        catch (InvalidDataException error)
        {
            Console.WriteLine($"warning: {error.Message}");
            return null;
        }
    }

    private static void WriteIndex(List<PagePlan> pages)
    {
        var catalogue = new Catalogue();
        var index = new StringBuilder();
        foreach (PagePlan page in pages)
        {
            index.AppendLine(CultureInfo.InvariantCulture, $"{page.Name}\t{page.Width}\t{page.Height}");
            foreach (Place place in page.Places)
            {
                ArtFile art = place.Art;
                // Y is turned round to count from the page's lower edge: on a page 300 high, a
                // picture 100 high at 3 is written as 197.
                index.Append(CultureInfo.InvariantCulture, $"{place.Name}\t{place.X}\t{page.Height - place.Y - art.Height}\t{art.Width}\t{art.Height}\t");
                index.AppendLine(catalogue.Of(art).ForIndex(art.Height));
            }
        }
        string path = Path.Combine(Pictures.Folder, "index.tsv");
        // The process number keeps two runs from writing the same draft, and the move puts a
        // finished index in place of the old one.
        string draft = $"{path}.{Environment.ProcessId}";
        File.WriteAllText(draft, index.ToString());
        File.Move(draft, path, overwrite: true);
    }
}
