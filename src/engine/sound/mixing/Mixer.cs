using TootleTown.Engine.Synthesis;

namespace TootleTown.Engine;

/// <summary>Adds up all that sounds. The stage brings the playbacks, the sound device takes the sum, each on its own thread.</summary>
internal sealed class Mixer
{
    /// <summary>Strengths are followed in steps of so many samples.</summary>
    private const int Step = 512;

    /// <summary>The same sound twice within so many frames is only louder, not richer.</summary>
    private const int Together = (int)(0.03 * Recording.Rate);

    /// <summary>Up to here samples stay as they are; what is louder bends, and never reaches 1.</summary>
    private const float Straight = 0.7f;

    private readonly Lock _lock = new();
    private readonly List<Playback> _playbacks = new(64);
    private volatile bool _resting;

    /// <summary>While it rests, every sound stays where it is.</summary>
    public bool Resting
    {
        get => _resting;
        set => _resting = value;
    }

    /// <summary>Whether it rests, and has faded out.</summary>
    public bool Quiet
    {
        get
        {
            lock (_lock)
                return _resting && _playbacks.TrueForAll(static playback => playback.Silent);
        }
    }

    public void Add(Playback playback)
    {
        lock (_lock)
            _playbacks.Add(playback);
    }

    /// <summary>Whether a clip was started only just now.</summary>
    public bool HasJustStarted(SoundClip clip)
    {
        lock (_lock)
        {
            foreach (Playback playback in _playbacks)
                if (playback.Clip == clip && playback.Age < Together && !playback.Over)
                    return true;
            return false;
        }
    }

    /// <summary>Stops everything except one playback.</summary>
    public void StopAllBut(Playback? spared)
    {
        lock (_lock)
        {
            foreach (Playback playback in _playbacks)
                if (playback != spared)
                    playback.Stop();
        }
    }

    /// <summary>Works out what is heard next.</summary>
    /// <param name="output">Left and right in turn.</param>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
        {
            for (int start = 0; start < output.Length; start += Step)
            {
                Span<float> sum = output.Slice(start, Math.Min(Step, output.Length - start));
                foreach (Playback playback in _playbacks)
                    playback.Mix(sum, _resting);
                _playbacks.RemoveAll(static playback => playback.Gone);
            }
        }
        Soften(output);
    }

    /// <summary>Lets time pass while nobody listens.</summary>
    public void Skip(double seconds)
    {
        lock (_lock)
        {
            foreach (Playback playback in _playbacks)
                playback.Skip((int)(seconds * Recording.Rate));
            _playbacks.RemoveAll(static playback => playback.Gone);
        }
    }

    private static void Soften(Span<float> output)
    {
        foreach (ref float sample in output)
        {
            float over = MathF.Abs(sample) - Straight;
            if (over > 0)
                sample = MathF.CopySign(Straight + (1 - Straight) * MathF.Tanh(over / (1 - Straight)), sample);
        }
    }
}
