using Tesmer;
using Tesmer.SavedGame;

namespace Brenvik.Server;

/// <summary>
/// What couldn't be sent, by its kind and in its order, across all starts. Each protocol sends its own again in its own way, and takes out
/// exactly what has arrived. Nobody keeps more than the newest of each kind.
/// </summary>
internal static class Unsent
{
    /// <summary>Of each kind. A week without a connection has fewer.</summary>
    public const int Most = 500;

    private const string Filename = "Unsent.data";

    /// <summary>What was sent in this start and has no answer yet.</summary>
    private static readonly List<(string Kind, Item Item)> _expected = [];

    private static Dictionary<string, List<Item>>? _items;
    private static Task<bool>? _saving;
    private static bool _isChanged;
    private static bool _isQuitting;

    static Unsent() => Stage.Closed += static () =>
    {
        _items = null;
        _saving = null;
        _isChanged = false;
        _isQuitting = false;
        _expected.Clear();
    };

    private static Dictionary<string, List<Item>> Items => _items ?? Load();

    /// <summary>All of a kind, the oldest first.</summary>
    public static IReadOnlyList<Item> Get(string kind) => Items.GetValueOrDefault(kind) ?? [];

    public static void Add(string kind, string text)
    {
        if (!Items.TryGetValue(kind, out List<Item>? items))
            Items[kind] = items = [];
        items.Add(new Item(text));
        if (items.Count > Most)
            items.RemoveAt(0);
        _isChanged = true;
    }

    public static void Remove(string kind, IReadOnlyCollection<Item> arrived)
    {
        if (Items.GetValueOrDefault(kind)?.RemoveAll(arrived.Contains) > 0)
            _isChanged = true;
    }

    /// <summary>Notes what is being sent for the first time: when the game ends before there is an answer, the next start sends it again.</summary>
    /// <returns>What to <see cref="Settle"/> with the answer.</returns>
    public static Item Expect(string kind, string text)
    {
        _ = Items;
        var item = new Item(text);
        _expected.Add((kind, item));
        // Some have something to say when they hear that the game ends.
        if (_isQuitting)
            Quit();
        return item;
    }

    /// <summary>There is an answer, whatever it says.</summary>
    public static void Settle(Item item) => _expected.RemoveAll(expected => expected.Item == item);

    /// <summary>Changes what is to be sent.</summary>
    public static void Rewrite(Item item, string text)
    {
        item.Text = text;
        _isChanged = true;
    }

    private static Dictionary<string, List<Item>> Load()
    {
        _items = [];
        foreach (string[] pair in FileHelper.LoadBinary(Filename, SealedText.Split)?.Chunk(2) ?? [])
            Add(pair[0], pair[1]);
        _isChanged = false;
        Manager.onUpdate += Update;
        Manager.onApplicationPause += Save;
        Manager.onApplicationQuit += Quit;
        return _items;
    }

    /// <summary>Writes changes while the game goes on. What can't be written is tried again with the next change.</summary>
    private static void Update()
    {
        if (!_isChanged || _saving is { IsCompleted: false })
            return;
        _isChanged = false;
        string[] texts = Collect();
        _saving = SaveLater(texts);
    }

    private static void Quit()
    {
        _isQuitting = true;
        foreach ((string kind, Item item) in _expected)
            Add(kind, item.Text);
        _expected.Clear();
        Save();
    }

    private static void Save()
    {
        _isChanged |= _saving is { Result: false };
        _saving = null;
        if (_isChanged)
            _isChanged = !FileHelper.SaveBinary(SealedText.Join(Collect()), Filename);
    }

    private static Task<bool> SaveLater(string[] texts) => FileHelper.SaveBinaryLater(() => SealedText.Join(texts), Filename);

    private static string[] Collect() => [.. Items.SelectMany(static kind => kind.Value.SelectMany(item => new[] { kind.Key, item.Text }))];

    /// <summary>Something to be sent. Two with the same text are still two.</summary>
    public sealed class Item(string text)
    {
        public string Text { get; set; } = text;

        /// <summary>It is on its way again: nobody else may take it along.</summary>
        public bool IsUnderWay { get; set; }
    }
}
