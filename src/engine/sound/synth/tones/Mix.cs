using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>Adding sounds to sounds.</summary>
internal static class Mix
{
    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    /// <summary>Adds a sound from the given sample on. What does not fit is left out, or goes on at the start of a loop.</summary>
    public static void Add(float[] target, ReadOnlySpan<float> source, float gain, int at, bool loops = false)
    {
        while (source.Length > 0 && (loops || at < target.Length))
        {
            at %= target.Length;
            int count = Math.Min(source.Length, target.Length - at);
            Add(target.AsSpan(at, count), source[..count], gain);
            source = loops ? source[count..] : [];
            at += count;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Add(Span<float> target, ReadOnlySpan<float> source, float gain)
    {
        Span<Vector<float>> wideTarget = MemoryMarshal.Cast<float, Vector<float>>(target);
        ReadOnlySpan<Vector<float>> wideSource = MemoryMarshal.Cast<float, Vector<float>>(source);
        for (int i = 0; i < wideTarget.Length; i++)
            wideTarget[i] += wideSource[i] * gain;
        for (int i = wideTarget.Length * Vector<float>.Count; i < source.Length; i++)
            target[i] += source[i] * gain;
    }
}
