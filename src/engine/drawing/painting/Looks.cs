using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Makes the paints behind the looks.</summary>
internal static class Looks
{
    /// <summary>Takes most of the colour away and lifts what is left: disabled things stay readable.</summary>
    private static readonly float[] _greyedOut =
    [
        0.26f, 0.50f, 0.10f, 0, 0.14f,
        0.26f, 0.50f, 0.10f, 0, 0.17f,
        0.26f, 0.50f, 0.10f, 0, 0.25f,
        0, 0, 0, 1, 0,
    ];

    public static SKPaint Paint(Texture texture, Look look)
    {
        SKShaderTileMode beyond = texture.Repeats ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
        SKSamplingOptions sampling = texture.PointFilter ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear);
        // The paint keeps what it needs of these. Left to the collector, they would hold on to the pixels for long.
        using SKShader? pixels = texture.IsPlain ? null : texture.Image?.ToShader(beyond, beyond, sampling);
        using SKColorFilter? filter = look == Look.Grey ? SKColorFilter.CreateColorMatrix(_greyedOut) : null;
        return new SKPaint
        {
            // It counts only for textures that hold nothing but opacity, the shapes of letters, and for plain ones, which get theirs when they are drawn.
            Color = SKColors.White,
            Shader = pixels,
            ColorFilter = filter,
            BlendMode = look == Look.Glow ? SKBlendMode.Plus : SKBlendMode.SrcOver,
        };
    }
}
