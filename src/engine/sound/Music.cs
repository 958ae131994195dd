namespace TootleTown.Engine;

/// <summary>The music: one piece at a time, on and on. It comes and goes softly.</summary>
public sealed class Music
{
    /// <summary>Seconds in which a piece makes room for another one.</summary>
    private const float ChangeTime = 0.5f;

    private readonly Sound _sound;
    private float _volume;
    private float _goal;
    private float _fadeTime = 1;
    private bool _muted;
    private SoundClip? _next;

    internal Music(Sound sound) => _sound = sound;

    /// <summary>The piece that plays, or did last.</summary>
    public SoundClip? Clip { get; private set; }

    /// <summary>The piece that comes when the one that plays has faded out; else that one.</summary>
    public SoundClip? Coming => _next ?? Clip;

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

    /// <summary>Goes to another volume. Out of silence the piece begins anew.</summary>
    /// <param name="seconds">How long the whole way from silence to full volume takes.</param>
    public void FadeTo(float volume, float seconds = 1)
    {
        if (_volume == 0 && volume > 0 && _next == null)
            Play(Clip);
        (_goal, _fadeTime) = (volume, seconds);
    }

    /// <summary>Fades the piece out, and another one in. None for silence.</summary>
    public void ChangeTo(SoundClip? clip)
    {
        _sound.Prepare(clip);
        (_next, _goal, _fadeTime) = (clip, clip == null ? 0 : 1, 1);
    }

    public void Stop() => Playback?.Stop();

    internal void Update(float seconds)
    {
        float goal = _next == null ? _goal : 0;
        if (goal > _volume && _sound.IsLoading(Clip))
            return;
        float most = seconds / (_next == null ? _fadeTime : ChangeTime);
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
