namespace TootleTown.Engine;

/// <summary>The functions behind <see cref="EaseType"/>, one shared for each.</summary>
/// <remarks>
/// Back and Elastic swing past 0 and 1. The Expo and Elastic ones miss their ends by a thousandth: whoever moves with
/// them writes the end itself.
/// </remarks>
public static class Easers
{
    public static readonly Easer Linear = static t => t;
    public static readonly Easer QuadIn = static t => t * t;
    public static readonly Easer QuadOut = Mirror(QuadIn);
    public static readonly Easer QuadInOut = Join(QuadIn, QuadOut);
    public static readonly Easer CubeIn = static t => t * t * t;
    public static readonly Easer CubeOut = Mirror(CubeIn);
    public static readonly Easer CubeInOut = Join(CubeIn, CubeOut);
    public static readonly Easer BackIn = static t => t * t * (2.70158f * t - 1.70158f);
    public static readonly Easer BackOut = Mirror(BackIn);
    public static readonly Easer BackInOut = Join(BackIn, BackOut);
    public static readonly Easer ExpoIn = static t => MathF.Pow(2, 10 * (t - 1));
    public static readonly Easer ExpoOut = static t => 1 - MathF.Pow(2, -10 * t);
    public static readonly Easer ExpoInOut = static t =>
        t <= 0 || t >= 1 ? t
        : 2 * t < 1 ? 0.5f * MathF.Pow(2, 10 * (2 * t - 1))
        : 1 - 0.5f * MathF.Pow(2, 10 * (1 - 2 * t));
    public static readonly Easer SineIn = static t => 1 - MathF.Cos(t * (MathF.PI / 2));
    public static readonly Easer SineOut = static t => MathF.Sin(t * (MathF.PI / 2));
    public static readonly Easer SineInOut = static t => 0.5f - 0.5f * MathF.Cos(t * MathF.PI);
    public static readonly Easer ElasticOut = static t => MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * MathF.Tau / 0.3f) + 1;
    public static readonly Easer ElasticIn = Mirror(ElasticOut);
    public static readonly Easer ElasticInOut = Join(ElasticIn, ElasticOut);
    public static readonly Easer BounceIn = Mirror(BounceTime);
    public static readonly Easer BounceOut = BounceTime;
    public static readonly Easer BounceInOut = static t =>
        t < 0.5f ? (1 - BounceTime(1 - 2 * t)) * 0.5f : BounceTime(2 * t - 1) * 0.5f + 0.5f;

    private static readonly Easer[] _byType =
    [
        Linear, QuadIn, QuadOut, QuadInOut, CubeIn, CubeOut, CubeInOut, BackIn, BackOut, BackInOut, ExpoIn, ExpoOut, ExpoInOut,
        SineIn, SineOut, SineInOut, ElasticIn, ElasticOut, ElasticInOut, BounceIn, BounceOut, BounceInOut,
    ];

    /// <summary>The shared function of a type; <see cref="Linear"/> for a number that is none.</summary>
    public static Easer GetEaser(EaseType type) => (uint)type < _byType.Length ? _byType[(int)type] : Linear;

    /// <summary>Where a ball is that falls from 0 to 1 and bounces three times.</summary>
    public static float BounceTime(float t)
    {
        const float Steepness = 7.5625f;
        const float Span = 2.75f;
        (float middle, float floor) = t switch
        {
            < 1 / Span => (0, 0),
            < 2 / Span => (1.5f / Span, 0.75f),
            < 2.5f / Span => (2.25f / Span, 0.9375f),
            _ => (2.625f / Span, 0.984375f),
        };
        t -= middle;
        return Steepness * t * t + floor;
    }

    private static Easer Mirror(Easer easer) => t => 1 - easer(1 - t);

    private static Easer Join(Easer first, Easer second) =>
        t => t <= 0.5f ? first(2 * t) * 0.5f : second(2 * t - 1) * 0.5f + 0.5f;
}
