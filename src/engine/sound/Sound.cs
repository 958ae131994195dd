namespace TootleTown.Engine;

/// <summary>All that is heard. Clips are found by their names in the table "assets/sound/clips.tsv".</summary>
/// <remarks>Without a window nothing sounds, but everything takes its time, and <see cref="Played"/> tells what was asked for.</remarks>
public sealed class Sound
{
    /// <summary>Milliseconds that the device has to close.</summary>
    private const int Patience = 500;

    /// <summary>It outlives the stage, because loading its clips takes long.</summary>
    private static readonly Lazy<SoundBook> _book = new(ReadBook);

    private readonly Mixer _mixer = new();
    private readonly Dictionary<SoundClip, SoundSource> _sources = [];
    private readonly List<SoundClip> _played = [];
    private readonly HashSet<string> _missing = [];
    private bool _muted;
    private bool _resting;
    private bool _connecting;
    private SoundLoader? _loader;
    private Speakers? _speakers;

    internal Sound() => Music = new Music(this);

    public Music Music { get; }

    /// <summary>Whether effects are off. Turning them off stops all of them; music has a switch of its own.</summary>
    public bool Muted
    {
        get => _muted;
        set
        {
            _muted = value;
            if (value)
                StopEffects();
        }
    }

    /// <summary>The sources that were asked for, playing or not.</summary>
    public Dictionary<SoundClip, SoundSource>.ValueCollection Sources => _sources.Values;

    /// <summary>Every clip that was started since the stage opened, the newest last; kept only where nobody listens.</summary>
    public IReadOnlyList<SoundClip> Played => _played;

    /// <summary>Finds a clip, or a step of a list; steps beyond its end are its last.</summary>
    /// <returns>None when there is no such clip; the log names it once.</returns>
    public SoundClip? Find(string name, int step = 0)
    {
        IReadOnlyList<SoundClip> list = FindList(name);
        return list.Count == 0 ? null : list[Math.Clamp(step, 0, list.Count - 1)];
    }

    /// <summary>Finds all clips of a name in their order; none when there is no such name.</summary>
    public IReadOnlyList<SoundClip> FindList(string name)
    {
        IReadOnlyList<SoundClip> list = _book.Value.Find(name);
        if (list.Count == 0 && _missing.Add(name))
            Stage.Log.Warn($"there is no sound '{name}'");
        return list;
    }

    /// <summary>Plays a clip once. It may overlap itself, and nothing stops it but turning effects off.</summary>
    public void Play(SoundClip? clip)
    {
        if (clip != null && !_muted && !_mixer.HasJustStarted(clip))
            Start(clip, false, 1);
    }

    /// <inheritdoc cref="Play(SoundClip?)"/>
    public void Play(string name, int step = 0) => Play(Find(name, step));

    /// <summary>The clip's own source: to loop it, restart it, stop it, or let it play only once at a time.</summary>
    public SoundSource SourceOf(SoundClip clip)
    {
        if (!_sources.TryGetValue(clip, out SoundSource? source))
            _sources.Add(clip, source = new SoundSource(this, clip));
        return source;
    }

    /// <summary>
    /// Loads a clip before it is needed. Effects load by themselves while the game starts; music does when it is to play,
    /// which takes a moment.
    /// </summary>
    public void Prepare(SoundClip? clip)
    {
        if (clip != null)
            _loader?.Ask(clip);
    }

    /// <summary>Stops everything but the music.</summary>
    public void StopEffects() => _mixer.StopAllBut(Music.Playback);

    /// <summary>Lets everything be heard as soon as there is a sound device.</summary>
    internal void Connect()
    {
        if (_speakers == null)
            Connect(anew: false);
    }

    /// <summary>Looks for a sound device once more when there is none: the system's sound service may have started late, or anew.</summary>
    internal void Reconnect()
    {
        if (_speakers is not { Connected: true })
            Connect(anew: true);
    }

    /// <summary>Holds everything where it is, or goes on.</summary>
    internal void Rest(bool resting)
    {
        _resting = resting;
        _speakers?.Rest(resting);
    }

    internal void Close()
    {
        _loader?.Close();
        // A sound service that has stopped answering keeps nobody from leaving.
        if (_speakers is { } speakers)
            Task.Run(speakers.Close).Wait(Patience);
        (_loader, _speakers) = (null, null);
    }

    internal Playback Start(SoundClip clip, bool loop, float volume)
    {
        Prepare(clip);
        var playback = new Playback(clip, loop, volume);
        _mixer.Add(playback);
        if (_speakers == null)
            _played.Add(clip);
        return playback;
    }

    /// <summary>Whether a clip would be heard if it were there already.</summary>
    internal bool IsLoading(SoundClip? clip) => _loader != null && clip is { Samples: null };

    internal void Update(Clock time)
    {
        Music.Update(time.Delta);
        // The first picture needs the processor more.
        if (time.Frame > 1)
            _loader?.LoadAll();
        if (_speakers == null)
            _mixer.Skip(time.UnscaledDelta);
    }

    /// <summary>Opens a device on a thread of its own: some sound services accept and never answer.</summary>
    /// <param name="anew">Whether to leave the service that there was, and look which one there is.</param>
    private void Connect(bool anew)
    {
        if (_connecting)
            return;
        Speakers? old = _speakers;
        (_connecting, _speakers) = (true, null);
        var connect = new Thread(() =>
        {
            Speakers? speakers = Stage.Try(() =>
            {
                old?.Close();
                if (anew)
                    Speakers.Forget();
                return Speakers.Open(_mixer);
            }, null);
            Stage.Post(() => Take(speakers));
        });
        (connect.IsBackground, connect.Name) = (true, "speakers");
        connect.Start();
    }

    private void Take(Speakers? speakers)
    {
        _connecting = false;
        if (speakers == null)
            return;
        if (Stage.Sound != this)
        {
            speakers.Close();
            return;
        }
        _speakers = speakers;
        _speakers.Rest(_resting);
        if (_loader != null)
            return;
        _loader = new SoundLoader(_book, Path.Combine(Stage.PlayerFolder.Cache, "sounds"));
        foreach (SoundSource source in Sources)
            if (source.Looping)
                Prepare(source.Clip);
        Prepare(Music.Clip);
    }

    /// <summary>Reads the table of sounds in the background.</summary>
    public static void ReadAhead() => Task.Run(static () => _book.Value);

    private static SoundBook ReadBook()
    {
        var book = new SoundBook(Assets.PathOf("sound"));
        foreach (string fault in book.Faults)
            Stage.Log.Warn(fault);
        return book;
    }
}
