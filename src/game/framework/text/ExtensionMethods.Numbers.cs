namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>Whether two numbers differ by no more than rounding.</summary>
    public static bool Approximates(this float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);
}
