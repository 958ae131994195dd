using System.Runtime.CompilerServices;
using TootleTown.Engine.Synthesis;

namespace TootleTown.Engine;

/// <summary>A clip on its way to the ears. The stage turns its knobs, the mixer follows on its own thread.</summary>
/// <param name="loops">Whether it goes on until it is stopped.</param>
internal sealed class Playback(SoundClip clip, bool loops, float volume)
{
    /// <summary>The most that the strength changes from one frame to the next: a leap would click.</summary>
    private const float Slope = 100f / Recording.Rate;

    /// <summary>A sound whose clip is not loaded after so many frames would come late, so it does not come.</summary>
    private const int Patience = Recording.Rate / 20;

    private readonly bool _endsInFlight = clip.Loops && !loops;

    private volatile float _volume = volume;
    private volatile bool _paused;
    private volatile bool _stopped;
    private volatile bool _over;

    private short[]? _samples;
    private int _frame;

    /// <summary>The strength it has come to. What begins by itself begins in full, what is cut out of a loop swells.</summary>
    private float _strength = clip.Loops ? 0 : volume;

    public SoundClip Clip => clip;

    public bool Loops => loops;

    public float Volume
    {
        get => _volume;
        set => _volume = value;
    }

    public bool Paused
    {
        get => _paused;
        set => _paused = value;
    }

    /// <summary>Whether it has ended, or is about to because it was stopped.</summary>
    public bool Over => _over || _stopped;

    /// <summary>Whether the mixer can forget it.</summary>
    public bool Gone => _over;

    /// <summary>Whether nothing is heard of it now.</summary>
    public bool Silent => _strength == 0 || _samples == null;

    /// <summary>Frames since it was started.</summary>
    public long Age { get; private set; }

    public void Stop() => _stopped = true;

    /// <summary>Adds its next frames to those of others.</summary>
    /// <param name="sum">Left and right in turn.</param>
    /// <param name="resting">Whether all sounds rest for a while.</param>
    public void Mix(Span<float> sum, bool resting)
    {
        int frames = sum.Length / 2;
        _samples ??= clip.Samples;
        if (_samples == null)
        {
            _over = _stopped || !loops && Age >= Patience;
            Age += frames;
            return;
        }

        bool halts = _stopped || _paused || resting;
        if (halts && _strength == 0)
        {
            _over = _stopped;
            return;
        }

        bool ends = _endsInFlight && _samples.Length / 2 - _frame < frames + 1 / Slope;
        float next = Approach(halts || ends ? 0 : _volume, frames * Slope);
        float step = (next - _strength) / frames;
        while (sum.Length > 0 && !_over)
        {
            int count = Math.Min(sum.Length, _samples.Length - 2 * _frame);
            Add(sum[..count], _samples.AsSpan(2 * _frame, count), _strength, step);
            _strength += step * count / 2;
            sum = sum[count..];
            Advance(count / 2, _samples.Length / 2);
        }
        _strength = next;
    }

    /// <summary>Goes on without being heard.</summary>
    public void Skip(int frames)
    {
        if (_stopped)
            _over = true;
        else if (!_paused)
            Advance(frames, clip.UsualFrames);
    }

    private float Approach(float goal, float most) =>
        MathF.Abs(goal - _strength) <= most ? goal : _strength + MathF.CopySign(most, goal - _strength);

    private void Advance(int frames, int length)
    {
        Age += frames;
        _frame += frames;
        if (_frame < length)
            return;
        _over = !loops;
        _frame %= length;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Add(Span<float> sum, ReadOnlySpan<short> samples, float strength, float step)
    {
        const float unit = 1f / short.MaxValue;
        (strength, step) = (strength * unit, step * unit);
        for (int i = 0; i + 1 < sum.Length && i + 1 < samples.Length; i += 2)
        {
            sum[i] += strength * samples[i];
            sum[i + 1] += strength * samples[i + 1];
            strength += step;
        }
    }
}
