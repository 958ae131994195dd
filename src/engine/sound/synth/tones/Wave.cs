using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>One turn of each basic wave; a phase runs from 0 to 1.</summary>
internal static class Wave
{
    /// <summary>The wave of that name as a function of phase and phase step.</summary>
    public static Func<float, float, float> Find(string name) => name switch
    {
        "sine" => static (phase, _) => Sine(phase),
        "triangle" => static (phase, _) => Triangle(phase),
        "saw" => Saw,
        "square" => Square,
        _ => throw new FormatException($"'{name}' is neither a wave nor an instrument"),
    };

    /// <summary>A sine to within a millionth, several times faster than the exact one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sine(float phase)
    {
        float x = phase - 0.5f;
        x = MathF.Max(MathF.Min(x, 0.5f - x), -0.5f - x);
        float square = x * x;
        return -x * (6.2831853f + square * (-41.341702f + square * (81.605249f + square * (-76.704772f + square * 42.058660f))));
    }

    private static float Triangle(float phase) => 1 - 4 * MathF.Abs(phase < 0.75f ? phase - 0.25f : phase - 1.25f);

    private static float Saw(float phase, float step) => 1 - 2 * phase + Corner(phase, step);

    private static float Square(float phase, float step) =>
        (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner(phase < 0.5f ? phase + 0.5f : phase - 0.5f, step);

    /// <summary>Rounds the jump at phase 0, so that high notes have no false tones.</summary>
    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float x = phase / step - 1;
            return -x * x;
        }

        if (phase > 1 - step)
        {
            float x = (phase - 1) / step + 1;
            return x * x;
        }

        return 0;
    }
}
