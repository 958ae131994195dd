namespace TootleTown.Engine;

/// <summary>The music: one piece at a time, on and on. It comes and goes softly.</summary>
public sealed class Music
{
    /// <summary>How much the volume changes in a second.</summary>
    private const float FadeSpeed = 1;

    /// <summary>A piece that makes room for another one goes so much faster.</summary>
    private const float ChangeHurry = 2;

    private readonly Sound _sound;
    private float _volume;
    private float _goal;
    private bool _muted;
    private SoundClip? _next;

    internal Music(Sound sound) => _sound = sound;

    /// <summary>The piece that plays, or did last.</summary>
    public SoundClip? Clip { get; private set; }

    /// <summary>From 0 to 1. Setting it ends a fade.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _goal = value;
            SetVolume(value);
        }
    }

    /// <summary>Muted music rests, and goes on later from there.</summary>
    public bool Muted
    {
        get => _muted;
        set
        {
            _muted = value;
            if (Playback != null)
                Playback.Paused = value;
        }
    }

    public bool Playing => Playback is { Over: false, Paused: false };

    internal Playback? Playback { get; private set; }

    /// <summary>Plays a piece from its beginning, at the volume that there is. None for silence.</summary>
    public void Play(SoundClip? clip)
    {
        Stop();
        if (clip != Clip)
            Clip?.LetGo();
        (Clip, _next) = (clip, null);
        if (clip == null)
            return;
        Playback = _sound.Start(clip, true, _volume);
        Playback.Paused = _muted;
    }

    /// <summary>Goes to another volume, one unit in a second. Out of silence the piece begins anew.</summary>
    public void FadeTo(float volume)
    {
        if (_volume == 0 && volume > 0 && _next == null)
            Play(Clip);
        _goal = volume;
    }

    /// <summary>Fades the piece out, and another one in. None for silence.</summary>
    public void ChangeTo(SoundClip? clip)
    {
        _sound.Prepare(clip);
        (_next, _goal) = (clip, clip == null ? 0 : 1);
    }

    public void Stop() => Playback?.Stop();

    internal void Update(float seconds)
    {
        float goal = _next == null ? _goal : 0;
        if (goal > _volume && _sound.IsLoading(Clip))
            return;
        float most = seconds * FadeSpeed * (_next == null ? 1 : ChangeHurry);
        if (_volume != goal)
            SetVolume(MathF.Abs(goal - _volume) <= most ? goal : _volume + MathF.CopySign(most, goal - _volume));
        else if (_next != null)
            Play(_next);
    }

    private void SetVolume(float volume)
    {
        _volume = volume;
        if (Playback != null)
            Playback.Volume = volume;
    }
}
