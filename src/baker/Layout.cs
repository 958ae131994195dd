namespace TootleTown.Baking;

/// <summary>Gives every picture a page and a place: pictures that are shown together lie together, large ones alone.</summary>
internal static class Layout
{
    /// <summary>Whole pixels in every scale: two thirds, one, four thirds.</summary>
    public const int Grid = 3;

    /// <summary>Room around a picture, so that its neighbours never shine in.</summary>
    public const int Margin = Grid;

    /// <summary>The longest side of a page that holds several pictures. A page is loaded for one of them as for all: small ones waste little memory.</summary>
    private const int PageSize = 780;

    /// <summary>What fits on one page, with some waste: all cars do, because they stand on the board in crowds.</summary>
    private const int PageArea = 440_000;

    /// <summary>Pictures with the same beginning that need more than this get a page of their own.</summary>
    private const int GroupArea = 50_000;

    /// <summary>In folders that need several pages, a picture larger than this stands alone.</summary>
    private const int LargeArea = 40_000;

    public static List<PagePlan> Arrange(IReadOnlyList<ArtFile> art)
    {
        var pages = new List<PagePlan>();
        // Of the larger drawings one is needed at a time.
        foreach (ArtFile large in art.Where(file => file.Times > 1))
        {
            pages.AddRange(Fill([large], shadow: true));
            if (large.HasShadow)
                pages.AddRange(Fill([large], shadow: false));
        }
        foreach (List<ArtFile> group in art.Where(file => file.Times == 1).GroupBy(file => file.Name[..file.Name.LastIndexOf('/')]).SelectMany(folder => Split([.. folder], words: 0)))
        {
            pages.AddRange(Fill(group, shadow: true));
            pages.AddRange(Fill(group.Where(file => file.HasShadow), shadow: false));
        }
        return pages;
    }

    /// <summary>
    /// Takes apart what is too much for one page. Names tell what belongs together, so the pictures whose names begin
    /// with the same words get pages of their own, and what is left of the small groups shares the last ones.
    /// </summary>
    private static IEnumerable<List<ArtFile>> Split(List<ArtFile> files, int words)
    {
        if (files.Count == 1 || files.Sum(Area) <= PageArea)
            return [files];
        var groups = new List<List<ArtFile>>();
        var rest = new List<ArtFile>();
        foreach (IGrouping<string, ArtFile> group in files.GroupBy(file => Beginning(file, words + 1)))
        {
            foreach (ArtFile large in group.Where(file => Area(file) > LargeArea))
                groups.Add([large]);
            List<ArtFile> small = [.. group.Where(file => Area(file) <= LargeArea)];
            if (small.Sum(Area) > GroupArea && small.Count < files.Count)
                groups.AddRange(Split(small, words + 1));
            else
                rest.AddRange(small);
        }
        if (rest.Count > 0)
            groups.Add(rest);
        return groups;
    }

    private static int Area(ArtFile file) => file.Width * file.Height;

    private static string Beginning(ArtFile file, int words) => string.Join('-', file.Name[(file.Name.LastIndexOf('/') + 1)..].Split('-').Take(words));

    /// <summary>Puts pictures into rows, the highest first, and begins a new page when one is full.</summary>
    private static IEnumerable<PagePlan> Fill(IEnumerable<ArtFile> files, bool shadow)
    {
        var places = new List<Place>();
        int x = 0;
        int y = 0;
        int right = 0;
        int bottom = 0;
        foreach (ArtFile file in files.OrderByDescending(file => file.Height).ThenBy(file => file.Name, StringComparer.Ordinal))
        {
            (int width, int height) = (Cell(file.Width), Cell(file.Height));
            if (x + width > PageSize && x > 0)
                (x, y) = (0, bottom);
            if (y + height > PageSize && y > 0)
            {
                yield return new PagePlan(right, bottom, places);
                places = [];
                x = 0;
                y = 0;
                right = 0;
                bottom = 0;
            }
            places.Add(new Place(file, shadow, x + Margin, y + Margin));
            x += width;
            (right, bottom) = (Math.Max(right, x), Math.Max(bottom, y + height));
        }
        if (places.Count > 0)
            yield return new PagePlan(right, bottom, places);
    }

    private static int Cell(int length) => (length + Grid - 1) / Grid * Grid + 2 * Margin;
}
