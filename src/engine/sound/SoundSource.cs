namespace TootleTown.Engine;

/// <summary>The one place that a clip comes from when it must not overlap itself, or goes on until it is stopped.</summary>
public sealed class SoundSource
{
    private readonly Sound _sound;
    private Playback? _playback;
    private float _volume = 1;

    internal SoundSource(Sound sound, SoundClip clip) => (_sound, Clip) = (sound, clip);

    public SoundClip Clip { get; }

    /// <summary>From 0 to 1; it stays for the next time.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            if (_playback != null)
                _playback.Volume = value;
        }
    }

    /// <summary>Whether it has begun and is not over, even if it is paused.</summary>
    public bool Playing => _playback is { Over: false };

    /// <summary>Whether it plays on and on.</summary>
    public bool Looping => Playing && _playback!.Loops;

    /// <summary>Holds it where it is. Ends with the next start.</summary>
    public bool Paused
    {
        get => _playback is { Over: false, Paused: true };
        set
        {
            if (_playback != null)
                _playback.Paused = value;
        }
    }

    /// <summary>Plays the clip from its beginning.</summary>
    /// <param name="loop">Whether it goes on until it is stopped.</param>
    public void Play(bool loop = false)
    {
        Stop();
        if (!_sound.Muted)
            _playback = _sound.Start(Clip, loop, _volume);
    }

    public void Stop() => _playback?.Stop();
}
