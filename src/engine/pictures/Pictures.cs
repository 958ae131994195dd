using System.Collections.ObjectModel;
using System.Globalization;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>The pictures of the assets, by their names: folder and file without its ending, "board/car-red-down".</summary>
/// <remarks>
/// The build draws them onto pages, several of them in one, and each page in a few scales. A sprite is there at once
/// and always the same; its page is loaded in the background, in the scale that fits the screen.
/// A run without a window loads nothing before it draws, and then waits for it: the same run gives the same picture.
/// </remarks>
public sealed class Pictures
{
    private const char ShadowlessMark = '*';
    private const char LargeMark = '+';

    private readonly PageLoader _loader = new();
    private readonly Dictionary<string, (Sprite Sprite, PicturePage Page)> _pictures = [];
    private readonly List<(PicturePage[] Pages, Action WhenDone)> _waiting = [];
    private readonly HashSet<string> _missing = [];
    private bool _forLater;

    internal Pictures()
    {
        string index = Path.Combine(Folder, "index.tsv");
        if (File.Exists(index))
            Read(File.ReadLines(index));
    }

    /// <summary>All names, sorted.</summary>
    public IEnumerable<string> Names => _pictures.Keys.Where(name => !name.EndsWith(ShadowlessMark)).Order(StringComparer.Ordinal);

    internal static string Folder { get; } = Path.Combine(Assets.Baked, "pictures");

    /// <summary>Pictures that are shown in place of others, by the others' names: the same things in the dress of a season.</summary>
    public IReadOnlyDictionary<string, string> Dress { get; set; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>Pictures that came later, by the names of those in whose place they are shown: see <see cref="Redraw"/>.</summary>
    public IReadOnlyDictionary<string, Sprite> Redrawn { get; set; } = ReadOnlyDictionary<string, Sprite>.Empty;

    /// <summary>Whether everything can be seen that anybody has asked for.</summary>
    public bool Ready => _loader.Ready;

    /// <summary>The same without what <see cref="PreloadForLater"/> has asked for: enough for whatever opens in this scene.</summary>
    public bool ReadyNow => _loader.ReadyNow;

    /// <summary>Whether a window is drawn, which must not wait for anything.</summary>
    internal bool Live => _loader.Live;

    public bool Exists(string name) => _pictures.ContainsKey(name);

    /// <summary>A picture. One that is missing is reported once, and a quiet plate stands in for it.</summary>
    /// <param name="shadow">Whether it lies on its ground shadow: leave it out on panels and in flight.</param>
    public Sprite Get(string name, bool shadow = true)
    {
        name = InDress(name);
        if (Redrawn.TryGetValue(name, out Sprite? redrawn))
            return redrawn;
        if ((!shadow && _pictures.TryGetValue(name + ShadowlessMark, out var picture)) || _pictures.TryGetValue(name, out picture))
        {
            picture.Page.Want(_forLater);
            // Single pictures don't wait until somebody sees that a larger drawing is needed.
            if (!Live)
                picture.Sprite.Large?.Texture.NoteDrawn();
            return picture.Sprite;
        }
        if (_missing.Add(name))
            Stage.Log.Warn($"there is no picture '{name}'");
        return StandIn.Sprite;
    }

    /// <summary>A picture that may never be seen. A window loads it only when it is drawn.</summary>
    public Sprite Find(string name)
    {
        string worn = InDress(name);
        return Live && !Redrawn.ContainsKey(worn) && _pictures.TryGetValue(worn, out var picture) ? picture.Sprite : Get(name);
    }

    /// <summary>Makes one of the pictures from another drawing. It keeps its size, its pivot and its borders.</summary>
    /// <param name="file">A PNG or the like, which covers what the old drawing covers, with as many pixels as it likes.</param>
    /// <returns>None when there is no picture of this name, or the file holds none.</returns>
    public Sprite? Redraw(string name, ReadOnlySpan<byte> file)
    {
        if (!_pictures.TryGetValue(name, out var old) || Texture.FromFile(name, file) is not { Image: { } image })
            return null;
        Bounds area = old.Sprite.Area;
        return new Sprite
        {
            Name = name,
            Texture = new Texture(name, (int)area.Width, (int)area.Height) { Image = image },
            Area = new Bounds(0, 0, area.Width, area.Height),
            Pivot = old.Sprite.Pivot,
            Border = old.Sprite.Border,
            Margin = old.Sprite.Margin,
        };
    }

    /// <summary>Loads pictures before they are needed.</summary>
    /// <param name="whenDone">Called at the beginning of a frame, as soon as all can be seen.</param>
    public void Preload(IEnumerable<string> names, Action? whenDone = null)
    {
        PicturePage[] pages = [.. names.Select(InDress).Where(name => !Redrawn.ContainsKey(name) && _pictures.ContainsKey(name)).Select(name => _pictures[name].Page).Distinct()];
        foreach (PicturePage page in pages)
            page.Want(_forLater);
        if (whenDone != null)
            _waiting.Add((pages, whenDone));
    }

    /// <summary>Loads all pictures whose names begin alike: "board/".</summary>
    /// <inheritdoc cref="Preload(IEnumerable{string}, Action?)"/>
    public void Preload(string beginning, Action? whenDone = null) =>
        Preload(_pictures.Keys.Where(name => name.StartsWith(beginning, StringComparison.Ordinal)), whenDone);

    /// <summary>Loads what is shown soon, in the next scene or after a click. Nobody waits for it now, and it stays for a minute, however full the memory is.</summary>
    /// <param name="ask">Asks for its pictures.</param>
    public void PreloadForLater(Action ask)
    {
        _forLater = true;
        Stage.Try(ask);
        _forLater = false;
    }

    /// <summary>Loads again what a screen shows that was out of sight for a while. Wait until it is <see cref="ReadyNow"/>, or it comes in pieces.</summary>
    public void Recall(StageObject screen)
    {
        if (!Live)
            return;
        var graphics = new List<Graphic>();
        screen.CollectInChildren(graphics);
        graphics.ForEach(static graphic => graphic.NoteTextures());
        _loader.WantDrawn();
    }

    /// <summary>Begins a frame.</summary>
    internal void Update()
    {
        _loader.Update();
        for (int i = 0; i < _waiting.Count; i++)
        {
            (PicturePage[] pages, Action whenDone) = _waiting[i];
            if (_loader.Live && !Array.TrueForAll(pages, page => page.Ready))
                continue;
            _waiting.RemoveAt(i--);
            Stage.Guard(whenDone);
        }
    }

    /// <summary>Another scene opens.</summary>
    internal void ChangeScene() => _loader.ChangeScene();

    /// <summary>Makes ready for drawing.</summary>
    internal void Prepare(Display display) => _loader.Prepare(display);

    /// <summary>Forgets who waits, and what it has complained of.</summary>
    internal void Forget()
    {
        _loader.Live = false;
        _waiting.Clear();
        _missing.Clear();
        (Dress, Redrawn) = (ReadOnlyDictionary<string, string>.Empty, ReadOnlyDictionary<string, Sprite>.Empty);
    }

    private string InDress(string name) => Dress.GetValueOrDefault(name, name);

    /// <summary>Reads the list that the build made: a page, then its pictures, each in a line of its own.</summary>
    private void Read(IEnumerable<string> lines)
    {
        PicturePage page = null!;
        var large = new Dictionary<string, Sprite>();
        foreach (string line in lines)
        {
            string[] cells = line.Split('\t');
            float[] numbers = Array.ConvertAll(cells[1..], cell => float.Parse(cell, CultureInfo.InvariantCulture));
            if (numbers.Length == 3)
                _loader.Add(page = new PicturePage(cells[0], (int)numbers[0], (int)numbers[1], PicturePage.Scales[(int)numbers[2] - 1]));
            else if (cells[0].EndsWith(LargeMark))
                large.Add(cells[0].TrimEnd(LargeMark), MakeSprite(cells[0].TrimEnd(LargeMark, ShadowlessMark), page, numbers));
            else
                _pictures.Add(cells[0], (MakeSprite(cells[0].TrimEnd(ShadowlessMark), page, numbers), page));
        }
        foreach ((string name, Sprite sprite) in large)
            _pictures[name].Sprite.Large = sprite;
    }

    private static Sprite MakeSprite(string name, PicturePage page, float[] numbers)
    {
        var sprite = new Sprite
        {
            Name = name,
            Texture = page.Texture,
            Area = new Bounds(numbers[0], numbers[1], numbers[0] + numbers[2], numbers[1] + numbers[3]),
            Pivot = new Vector2(numbers[4], numbers[5]),
            Border = new Vector4(numbers[6], numbers[7], numbers[8], numbers[9]),
            Margin = new Vector4(numbers[10], numbers[11], numbers[12], numbers[13]),
        };
        page.Sprites.Add(sprite);
        return sprite;
    }
}
