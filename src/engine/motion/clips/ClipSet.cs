namespace TootleTown.Engine;

/// <summary>All clips that one kind of object can play, by name.</summary>
public sealed class ClipSet
{
    public static readonly ClipSet Empty = new([]);

    private const string Vertical = "Vertical";

    private readonly Dictionary<string, Clip> _clips = [];
    private readonly Dictionary<string, Clip> _verticals = [];

    public ClipSet(IEnumerable<Clip> clips)
    {
        foreach (Clip clip in clips)
            _clips.Add(clip.Name, clip);
        foreach (Clip clip in _clips.Values)
            if (_clips.TryGetValue(clip.Name + Vertical, out Clip? vertical))
                _verticals.Add(clip.Name, vertical);
        Places = [.. _clips.Values.SelectMany(clip => clip.Tracks).Select(track => (track.Path, track.Property)).Distinct()];
    }

    public IReadOnlyCollection<Clip> All => _clips.Values;

    /// <summary>Everything that at least one of the clips moves.</summary>
    internal IReadOnlyList<(string Path, MotionProperty Property)> Places { get; }

    public Clip? Find(string name) => _clips.GetValueOrDefault(name);

    /// <summary>The clip for things that face up or down, or the clip itself when there is no other.</summary>
    internal Clip Upright(Clip clip) => _verticals.GetValueOrDefault(clip.Name, clip);
}
