/*
 * The first frame cuts the picture names into sheets, and Show then replaces the whole page with
 * another sheet. A touch on the right half goes on by one, any other goes back by one. Picture and
 * Write hang their objects on _page, so Show must make the new page before it calls them.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Shows a sheet of pictures and turns it.</summary>
internal sealed class PictureAlbum : Component
{
    private const int Columns = 6;
    private const int Rows = 9;
    private const float CellWidth = 170;
    private const float CellHeight = 195;
    private const float PictureSize = 150;

    private readonly List<string[]> _sheets = [];
    private StageObject? _page;
    private int _sheet;

    protected override void OnFirstFrame()
    {
        // Chunks are cut within a folder, so no sheet mixes folders: 100 names in one folder give
        // a sheet of 54 and one of 46. A name needs a slash, for the cut fails without it.
        foreach (IGrouping<string, string> folder in Stage.Pictures.Names.GroupBy(name => name[..name.LastIndexOf('/')]))
            _sheets.AddRange(folder.Chunk(Columns * Rows));
        Show(0);
    }

    protected override void OnFrame()
    {
        foreach (Touch touch in Stage.Input.Touches)
            if (touch.Phase == TouchPhase.Began)
                Show(_sheet + (touch.Position.X > Stage.Screen.Width / 2 ? 1 : -1));
    }

    private void Show(int sheet)
    {
        _page?.Destroy();
        _page = new StageObject("page");
        _page.Add<Canvas>();
        // Adding the count first keeps the remainder from being negative: with 5 sheets, -1
        // becomes 4 and 5 becomes 0.
        _sheet = (sheet + _sheets.Count) % _sheets.Count;
        string[] names = _sheets[_sheet];
        Write($"{names[0][..names[0].LastIndexOf('/')]}   {_sheet + 1} / {_sheets.Count}", new Vector2(0, 915), 1000, 44);
        for (int i = 0; i < names.Length; i++)
        {
            // Centres the grid and fills it from the top left: picture 0 stands at (-425, 760),
            // picture 7 at (-255, 565).
            var place = new Vector2((i % Columns - (Columns - 1) / 2f) * CellWidth, ((Rows - 1) / 2f - i / Columns) * CellHeight - 20);
            Picture(names[i], place);
            Write(names[i][(names[i].LastIndexOf('/') + 1)..], place - new Vector2(0, 88), CellWidth - 4, 16);
        }
    }

    private void Picture(string name, Vector2 place)
    {
        var image = new StageObject(name, _page!.Transform).Add<Image>();
        image.Sprite = Stage.Pictures.Get(name);
        image.SetNativeSize();
        Vector2 size = image.Sprite.Area.Size;
        // Only shrinks: 300 by 200 becomes 150 by 100, and a picture of 80 keeps its size.
        image.Rect.Size *= MathF.Min(1, PictureSize / MathF.Max(size.X, size.Y));
        image.Rect.AnchoredPosition = place;
    }

    private void Write(string text, Vector2 place, float width, float size)
    {
        var label = new StageObject("text", _page!.Transform).Add<Label>();
        (label.Text, label.Size, label.Outline) = (text, size, Color.Parse("#22386b"));
        label.Rect.Size = new Vector2(width, size * 1.3f);
        label.Rect.AnchoredPosition = place;
    }
}
