namespace TootleTown.Workshop.Baking;

/// <summary>Gives every picture a page and a place: pictures that are shown together lie together, large ones alone.</summary>
internal static class Layout
{
    /// <summary>Whole pixels in every scale: two thirds, one, four thirds.</summary>
    public const int Grid = 3;

    /// <summary>Room around a picture, so that its neighbours never shine in.</summary>
    public const int Margin = Grid;

    private const int PageSize = 2046;
    private const int LargeArea = 400_000;

    public static List<PagePlan> Arrange(IEnumerable<ArtFile> art)
    {
        var pages = new List<PagePlan>();
        foreach (IGrouping<string, ArtFile> group in art.GroupBy(GroupOf))
        {
            pages.AddRange(Fill(group, shadow: true));
            pages.AddRange(Fill(group.Where(file => file.HasShadow), shadow: false));
        }
        return pages;
    }

    private static string GroupOf(ArtFile file) =>
        file.Width * file.Height > LargeArea ? file.Name : file.Name[..file.Name.LastIndexOf('/')];

    /// <summary>Puts pictures into rows, the highest first, and begins a new page when one is full.</summary>
    private static IEnumerable<PagePlan> Fill(IEnumerable<ArtFile> files, bool shadow)
    {
        var places = new List<Place>();
        (int x, int y, int right, int bottom) = (0, 0, 0, 0);
        foreach (ArtFile file in files.OrderByDescending(file => file.Height).ThenBy(file => file.Name, StringComparer.Ordinal))
        {
            (int width, int height) = (Cell(file.Width), Cell(file.Height));
            if (x + width > PageSize && x > 0)
                (x, y) = (0, bottom);
            if (y + height > PageSize && y > 0)
            {
                yield return new PagePlan(right, bottom, places);
                places = [];
                (x, y, right, bottom) = (0, 0, 0, 0);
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
