/*
 * Checks curves and easing functions by evaluating them at chosen times and comparing numbers.
 * Curves are built directly from keys of time, value, slope in and slope out, while eases are
 * looked up by enum value through Easers.GetEaser. Nothing is shared between the tests, so each
 * can be read by itself.
 */
namespace TootleTown.Tests.Engine;

public sealed class CurveTests
{
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0, 2)]
    [InlineData(0.5, 3.375)] // halfway, and a quarter of a second's worth of both slopes: 3 + 2 * 0.25 * (0.5 * 3 - 0.5 * 0)
    [InlineData(1, 4)]
    [InlineData(1.5, 4)] // held
    [InlineData(2, 0)]
    [InlineData(9, 0)]
    public void ValuesRunThroughTheKeys(float time, float value)
    {
        // Times outside the keys take the nearest end: -1 gives 2 and 9 gives 0. The held key
        // keeps 4 from time 1 until the next key, where the value jumps to 0.
        var curve = new Curve(new CurveKey(0, 2, 0, 3), new CurveKey(1, 4, 0, 0, Hold: true), new CurveKey(2, 0, 0, 0));
        Assert.Equal(value, curve.Evaluate(time), 1e-5f);
    }

    [Fact]
    public void KeysWithoutSlopesNeverSwingPastThemselves()
    {
        var curve = new Curve(new CurveKey(0, 0), new CurveKey(0.1f, 1), new CurveKey(1, 1.1f), new CurveKey(2, 0));
        // The value of the previous step is the lower bound, so the curve may not dip while it
        // rises, nor pass 1.1.
        for (float time = 0, before = 0; time < 1; before = curve.Evaluate(time), time += 0.01f)
            Assert.InRange(curve.Evaluate(time), before, 1.1f);
        // 2 * 10 * (1/9) / (10 + 1/9) after the steep beginning; flat at the summit.
        Assert.Equal([0, 0.21978f, 0, 0], curve.Keys.ToArray().Select(key => MathF.Round(key.In, 5)));
    }

    /// <summary>
    /// The Expo rows pin that an ease need not meet its ends: 2^-10 at 0, and 1 - 2^-10 at 1.
    /// Numbers outside the enum fall back to the plain t.
    /// </summary>
    [Theory]
    [InlineData(EaseType.QuadInOut, 0.25, 0.125)]
    [InlineData(EaseType.QuadInOut, 0.5, 0.5)]
    [InlineData(EaseType.CubeOut, 0.5, 0.875)]
    [InlineData(EaseType.BackIn, 0.5, -0.0876975)]
    [InlineData(EaseType.BackOut, 0.5, 1.0876975)]
    [InlineData(EaseType.ExpoIn, 0, 0.0009765625)]
    [InlineData(EaseType.ExpoOut, 1, 0.9990234375)]
    [InlineData(EaseType.ExpoInOut, 0.5, 0.5)]
    [InlineData(EaseType.ExpoInOut, 1, 1)]
    [InlineData(EaseType.SineInOut, 0.5, 0.5)]
    [InlineData(EaseType.ElasticOut, 0.5, 1.015625)]
    [InlineData(EaseType.ElasticOut, 1, 1.000488)]
    [InlineData(EaseType.BounceOut, 0.25, 0.47265625)]
    [InlineData(EaseType.BounceOut, 0.75, 0.97265625)]
    [InlineData(EaseType.BounceInOut, 0.25, 0.1171875)]
    [InlineData(EaseType.BounceInOut, 0.5, 0.5)]
    [InlineData((EaseType)22, 0.3, 0.3)]
    [InlineData((EaseType)(-1), 0.3, 0.3)]
    public void NamedWaysHaveTheirShape(EaseType type, float t, float value) =>
        Assert.Equal(value, Easers.GetEaser(type)(t), 1e-5f);

    [Fact]
    public void EveryEaseTypeHasItsOwnFunction()
    {
        // Compares references: each enum name needs a public static field of the same name in
        // Easers.
        foreach (EaseType type in Enum.GetValues<EaseType>())
            Assert.Same(typeof(Easers).GetField(type.ToString())!.GetValue(null), Easers.GetEaser(type));
    }
}
