using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>The pictures of the assets, by their names: folder and file without its ending, "board/car-red-down".</summary>
/// <remarks>
/// The build draws them onto pages, several of them in one, and each page in a few scales. A sprite is there at once
/// and always the same; its page is loaded in the background, in the scale that fits the screen.
/// A run without a window loads a page only when it draws one.
/// </remarks>
public sealed class Pictures
{
    /// <summary>Pixels for a design pixel, the smallest first.</summary>
    internal static readonly float[] Scales = [2f / 3, 1, 4f / 3];

    private const float DesignHeight = 1920;
    private const char ShadowlessMark = '*';

    /// <summary>Design pixels that may stay loaded when nobody looks at them. Everything that one screen shows has less than half of it.</summary>
    private const int Room = 50_000_000;

    /// <summary>Frames that a page stays at least after it was last seen.</summary>
    private const int Patience = 300;

    /// <summary>Pages that are loaded at the same time: more would only make the first ones late.</summary>
    private const int Hands = 4;

    /// <summary>Bytes that go to the graphics card in one frame: below a millisecond on most.</summary>
    private const int UploadBytes = 1 << 20;

    private readonly List<PicturePage> _pages = [];
    private readonly Dictionary<string, (Sprite Sprite, PicturePage Page)> _pictures = [];
    private readonly List<(PicturePage[] Pages, Action WhenDone)> _waiting = [];
    private readonly HashSet<string> _missing = [];

    internal Pictures()
    {
        string index = Path.Combine(Folder, "index.tsv");
        if (File.Exists(index))
            Read(File.ReadLines(index));
    }

    /// <summary>Loads pages while the frames go on, as a window wants it.</summary>
    public bool InBackground { get; set; }

    /// <summary>All names, sorted.</summary>
    public IEnumerable<string> Names => _pictures.Keys.Where(name => !name.EndsWith(ShadowlessMark)).Order(StringComparer.Ordinal);

    internal static string Folder { get; } = Path.Combine(Assets.Baked, "pictures");

    public bool Exists(string name) => _pictures.ContainsKey(name);

    /// <summary>A picture. One that is missing is reported once, and a quiet plate stands in for it.</summary>
    /// <param name="shadow">Whether it lies on its ground shadow: leave it out on panels and in flight.</param>
    public Sprite Get(string name, bool shadow = true)
    {
        if ((!shadow && _pictures.TryGetValue(name + ShadowlessMark, out var picture)) || _pictures.TryGetValue(name, out picture))
        {
            picture.Page.Want();
            return picture.Sprite;
        }
        if (_missing.Add(name))
            Stage.Log.Warn($"there is no picture '{name}'");
        return StandIn.Sprite;
    }

    /// <summary>Loads pictures before they are needed.</summary>
    /// <param name="whenDone">Called at the beginning of a frame, as soon as all can be seen.</param>
    public void Preload(IEnumerable<string> names, Action? whenDone = null)
    {
        PicturePage[] pages = [.. names.Where(_pictures.ContainsKey).Select(name => _pictures[name].Page).Distinct()];
        foreach (PicturePage page in pages)
            page.Want();
        if (whenDone != null)
            _waiting.Add((pages, whenDone));
    }

    /// <summary>Loads all pictures whose names begin alike: "board/".</summary>
    /// <inheritdoc cref="Preload(IEnumerable{string}, Action?)"/>
    public void Preload(string beginning, Action? whenDone = null) => Preload(Names.Where(name => name.StartsWith(beginning)), whenDone);

    /// <summary>Loads everything that was asked for, and waits for it.</summary>
    public void Finish()
    {
        float scale = FittingScale();
        foreach (PicturePage page in _pages)
            page.Receive(wait: true);
        foreach (PicturePage page in _pages)
            page.Load(scale);
        foreach (PicturePage page in _pages)
            page.Receive(wait: true);
    }

    /// <summary>Begins a frame.</summary>
    /// <param name="openGL">What the pages are drawn with, if it is not the memory.</param>
    internal void Update(GRContext? openGL)
    {
        if (InBackground)
            LoadSome();
        if (openGL != null)
            UploadSome(openGL);
        for (int i = 0; i < _waiting.Count; i++)
        {
            (PicturePage[] pages, Action whenDone) = _waiting[i];
            if (InBackground && !Array.TrueForAll(pages, page => page.Ready))
                continue;
            _waiting.RemoveAt(i--);
            Stage.Guard(whenDone);
        }
    }

    /// <summary>Forgets who waits, and what it has complained of.</summary>
    internal void Forget()
    {
        _waiting.Clear();
        _missing.Clear();
    }

    /// <summary>Takes in what has come, begins to load what is missing, and lets the longest unseen page go when there are too many.</summary>
    private void LoadSome()
    {
        (int loading, long area) = (0, 0);
        PicturePage? oldest = null;
        foreach (PicturePage page in _pages)
        {
            page.Receive();
            page.Age();
            if (page.Loading)
                loading++;
            if (!page.Ready)
                continue;
            area += page.Area;
            if (page.Unseen > (oldest?.Unseen ?? Patience))
                oldest = page;
        }
        if (area > Room)
            oldest?.LetGo();

        float scale = FittingScale();
        for (int i = 0; i < _pages.Count && loading < Hands; i++)
            if (_pages[i].Load(scale))
                loading++;
    }

    private void UploadSome(GRContext openGL)
    {
        int bytes = UploadBytes;
        foreach (PicturePage page in _pages)
            page.Upload(openGL, ref bytes);
    }

    /// <summary>The smallest scale that is nearly as fine as the screen.</summary>
    private static float FittingScale()
    {
        float needed = Stage.Screen.Height / DesignHeight * 0.92f;
        foreach (float scale in Scales)
            if (scale >= needed)
                return scale;
        return Scales[^1];
    }

    /// <summary>Reads the list that the build made: a page, then its pictures, each in a line of its own.</summary>
    private void Read(IEnumerable<string> lines)
    {
        foreach (string line in lines)
        {
            string[] cells = line.Split('\t');
            float[] numbers = Array.ConvertAll(cells[1..], cell => float.Parse(cell, CultureInfo.InvariantCulture));
            if (numbers.Length == 3)
            {
                _pages.Add(new PicturePage(cells[0], (int)numbers[0], (int)numbers[1], Scales[(int)numbers[2] - 1]));
                continue;
            }
            PicturePage page = _pages[^1];
            _pictures.Add(cells[0], (new Sprite
            {
                Name = cells[0].TrimEnd(ShadowlessMark),
                Texture = page.Texture,
                Area = new Bounds(numbers[0], numbers[1], numbers[0] + numbers[2], numbers[1] + numbers[3]),
                Pivot = new Vector2(numbers[4], numbers[5]),
                Border = new Vector4(numbers[6], numbers[7], numbers[8], numbers[9]),
                Margin = new Vector4(numbers[10], numbers[11], numbers[12], numbers[13]),
            }, page));
        }
    }
}
