using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>The playroom that every sound stands in: eight echoes that feed each other and grow duller.</summary>
internal sealed class Room
{
    private const double Fade = 0.75;
    private const float Dullness = 0.3f;

    /// <summary>So many samples are worked through at once; no echo may be shorter.</summary>
    private const int Block = 1024;

    /// <summary>Before the echoes, the source is smeared three times, so that a click does not come back as clicks.</summary>
    private readonly Smear[] _smears = [new(113), new(241), new(397)];

    /// <summary>Lengths without common factors, so that no echo falls on another.</summary>
    private static readonly int[] _lengths = [1031, 1327, 1523, 1871, 2153, 2503, 2903, 3299];

    private readonly float[][] _echoes = [.. _lengths.Select(length => new float[length + Block])];
    private readonly float[] _last = new float[_lengths.Length];
    private readonly float[][] _heard = [.. _lengths.Select(_ => new float[Block])];

    /// <summary>Adds the room's answer to <paramref name="source"/> to both ears.</summary>
    public void Run(ReadOnlySpan<float> source, float[] left, float[] right)
    {
        for (int start = 0; start < source.Length; start += Block)
        {
            int count = Math.Min(Block, source.Length - start);
            float[] smeared = source.Slice(start, count).ToArray();
            foreach (Smear smear in _smears)
                smear.Run(smeared);

            var sum = new float[count];
            for (int line = 0; line < _lengths.Length; line++)
            {
                Listen(line, count);
                Mix.Add(sum, _heard[line].AsSpan(0, count), 1, 0);
                Mix.Add(line % 2 == 0 ? left : right, _heard[line].AsSpan(0, count), line % 4 < 2 ? 1 : -1, start);
            }

            for (int line = 0; line < _lengths.Length; line++)
                Answer(line, smeared, sum);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Listen(int line, int count)
    {
        ReadOnlySpan<float> echoes = _echoes[line].AsSpan(0, count);
        Span<float> heard = _heard[line].AsSpan(0, count);
        float last = _last[line];
        for (int i = 0; i < echoes.Length; i++)
        {
            heard[i] = echoes[i] + Dullness * (last - echoes[i]);
            last = echoes[i];
        }

        _last[line] = last;
    }

    /// <summary>Every echo hears the source and a little of all others.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Answer(int line, ReadOnlySpan<float> source, ReadOnlySpan<float> sum)
    {
        float[] echoes = _echoes[line];
        ReadOnlySpan<float> heard = _heard[line].AsSpan(0, source.Length);
        Span<float> next = echoes.AsSpan(_lengths[line], source.Length);
        float keep = (float)Math.Pow(0.001, _lengths[line] / (Fade * Recording.Rate));
        for (int i = 0; i < next.Length; i++)
            next[i] = source[i] + keep * (heard[i] - 0.25f * sum[i]);
        Array.Copy(echoes, source.Length, echoes, 0, _lengths[line]);
    }

    /// <summary>Lets every tone pass at the same strength, but not at the same time.</summary>
    private sealed class Smear(int length)
    {
        private const float Strength = 0.6f;

        private readonly float[] _past = new float[length];
        private int _now;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void Run(float[] samples)
        {
            for (int i = 0; i < samples.Length; i++)
            {
                float past = _past[_now];
                _past[_now] = samples[i] + Strength * past;
                samples[i] = past - Strength * _past[_now];
                _now = _now + 1 == _past.Length ? 0 : _now + 1;
            }
        }
    }
}
