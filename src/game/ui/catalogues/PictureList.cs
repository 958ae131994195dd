namespace Tesmer;

/// <summary>Pictures that belong together, one for each of their ids, as "assets/art/ids.tsv" lists them.</summary>
public sealed class PictureList
{
    private static readonly Lazy<Dictionary<string, PictureList>> _lists = new(Read);

    private readonly OrderedDictionary<string, string> _pictures = [];

    /// <summary>All lists by their names; lists for an enumeration have its name and its ids.</summary>
    public static IReadOnlyDictionary<string, PictureList> All => _lists.Value;

    /// <summary>The list of a name. One that is lost has a single picture, for which a plate stands in.</summary>
    public static PictureList Get(string name) => All.GetValueOrDefault(name) ?? StandIn(name);

    public int Count => _pictures.Count;

    public IReadOnlyCollection<string> Ids => _pictures.Keys;

    /// <summary>The names of the pictures in their order.</summary>
    public IReadOnlyCollection<string> Pictures => _pictures.Values;

    /// <summary>The picture of an id; none for an id without one.</summary>
    public Sprite? this[string id] => _pictures.TryGetValue(id, out string? picture) ? Stage.Pictures.Get(picture) : null;

    /// <summary>The picture at a place, or the nearest one.</summary>
    public Sprite this[int index] => Stage.Pictures.Get(_pictures.GetAt(Math.Clamp(index, 0, Count - 1)).Value);

    private static PictureList StandIn(string name) =>
        Stage.Try(() => All[name], new PictureList { _pictures = { [""] = $"a picture of {name}" } });

    private static Dictionary<string, PictureList> Read()
    {
        var lists = new Dictionary<string, PictureList>();
        Assets.Table("art/ids.tsv", row =>
        {
            if (!lists.TryGetValue(row.GetText("of"), out PictureList? list))
                lists.Add(row["of"], list = new PictureList());
            row.AddTo(list._pictures, "id", row.GetText("picture"));
        });
        return lists;
    }
}
