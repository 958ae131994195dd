using TootleTown.Engine.Synthesis;

namespace TootleTown.Engine;

/// <summary>Adds up all that sounds. The stage brings the voices, the sound device takes the sum, each on its own thread.</summary>
internal sealed class Mixer
{
    /// <summary>Strengths are followed in steps of so many samples.</summary>
    private const int Step = 512;

    /// <summary>The same sound twice within so many frames is only louder, not richer.</summary>
    private const int Together = (int)(0.03 * Recording.Rate);

    /// <summary>Up to here samples stay as they are; what is louder bends, and never reaches 1.</summary>
    private const float Straight = 0.7f;

    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = new(64);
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
                return _resting && _voices.TrueForAll(static voice => voice.Silent);
        }
    }

    public void Add(Voice voice)
    {
        lock (_lock)
            _voices.Add(voice);
    }

    /// <summary>Whether a clip was started only just now.</summary>
    public bool HasJustStarted(SoundClip clip)
    {
        lock (_lock)
        {
            foreach (Voice voice in _voices)
                if (voice.Clip == clip && voice.Age < Together && !voice.Over)
                    return true;
            return false;
        }
    }

    /// <summary>Stops everything except one voice.</summary>
    public void StopAllBut(Voice? spared)
    {
        lock (_lock)
        {
            foreach (Voice voice in _voices)
                if (voice != spared)
                    voice.Stop();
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
                foreach (Voice voice in _voices)
                    voice.Mix(sum, _resting);
                _voices.RemoveAll(static voice => voice.Gone);
            }
        }
        Soften(output);
    }

    /// <summary>Lets time pass while nobody listens.</summary>
    public void Skip(double seconds)
    {
        lock (_lock)
        {
            foreach (Voice voice in _voices)
                voice.Skip((int)(seconds * Recording.Rate));
            _voices.RemoveAll(static voice => voice.Gone);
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
