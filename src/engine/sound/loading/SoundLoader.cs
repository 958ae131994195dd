using System.Collections.Concurrent;

namespace TootleTown.Engine;

/// <summary>
/// Brings clips into memory, on threads of its own: from the disk, or rendered when they are not there yet.
/// One thread goes through all of them in the order in which players need them, the others fetch what is asked for.
/// </summary>
internal sealed class SoundLoader
{
    /// <summary>A piece of music takes half a second to render: a click must not wait for it.</summary>
    private const int Fetchers = 2;

    private readonly Lazy<SoundBook> _book;
    private readonly SoundCache _cache;
    private readonly BlockingCollection<SoundClip> _asked = [];
    private readonly HashSet<SoundClip> _busy = [];
    private bool _loadsAll;

    public SoundLoader(Lazy<SoundBook> book, string cacheFolder)
    {
        (_book, _cache) = (book, new SoundCache(cacheFolder));
        for (int i = 0; i < Fetchers; i++)
            Begin(Fetch);
    }

    /// <summary>Loads a clip without delay.</summary>
    public void Ask(SoundClip clip)
    {
        if (clip.Samples == null)
            _asked.Add(clip);
    }

    /// <summary>Begins to load what nobody has asked for yet.</summary>
    public void LoadAll()
    {
        if (!_loadsAll)
            Begin(GoThrough);
        _loadsAll = true;
    }

    public void Close() => _asked.CompleteAdding();

    private static void Begin(Action work) =>
        new Thread(() => Stage.Guard(work)) { IsBackground = true, Name = "sounds", Priority = ThreadPriority.BelowNormal }.Start();

    private void Fetch()
    {
        foreach (SoundClip clip in _asked.GetConsumingEnumerable())
            Load(clip);
    }

    /// <summary>Touches come first: they are heard from the first moment on. Music comes last, and only onto the disk: it takes much room.</summary>
    private void GoThrough()
    {
        SoundBook book = _book.Value;
        foreach (SoundClip clip in book.Clips.OrderBy(clip => clip.Line.IsMusic ? 2 : clip.Line.Class == "touch" ? 0 : 1))
        {
            if (_asked.IsAddingCompleted)
                return;
            if (!clip.Line.IsMusic)
                Load(clip);
            else if (!_cache.Has(book.KeyOf(clip)))
                Render(clip);
        }
        _cache.Sweep(book.Clips.Select(book.KeyOf));
    }

    private void Load(SoundClip clip)
    {
        lock (_busy)
            if (clip.Samples != null || !_busy.Add(clip))
                return;
        clip.Samples = _cache.Read(_book.Value.KeyOf(clip)) ?? Render(clip);
        lock (_busy)
            _busy.Remove(clip);
    }

    private short[] Render(SoundClip clip)
    {
        try
        {
            short[] samples = _book.Value.Record(clip).ToSamples();
            _cache.Write(_book.Value.KeyOf(clip), samples);
            return samples;
        }
        catch (Exception error)
        {
            Stage.Log.Warn($"{clip.Line.File} can't be rendered: {error.Message}");
            return new short[2];
        }
    }
}
