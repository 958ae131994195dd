namespace TootleTown.Engine;

/// <summary>
/// Chooses the scale in which a text's glyphs are drawn. A resting text is sharp to the pixel; one that grows and shrinks
/// keeps the glyphs that it has, until it rests.
/// </summary>
internal struct RasterScale
{
    /// <summary>Letters larger than this, in pixels, are enlarged from smaller ones.</summary>
    private const float LargestLetter = 400;

    private const float Same = 0.002f;
    private const float MostGrowth = 1.5f;

    private float _seen;

    /// <summary>Pixels for a canvas unit in the glyphs.</summary>
    public float Value { get; private set; }

    /// <param name="scale">Pixels for a canvas unit on the screen now.</param>
    /// <param name="rest">The same for a text that is neither enlarged nor reduced.</param>
    /// <param name="size">The size of the letters.</param>
    /// <returns>Whether the glyphs must be drawn anew.</returns>
    public bool Follow(float scale, float rest, float size)
    {
        float before = Value;
        bool resting = IsSame(scale, _seen);
        _seen = scale;
        if (IsSame(scale, Value))
            return false;
        if (Value == 0 && scale < rest / 2)
            Value = rest;
        else if (Value == 0 || resting || scale > Value * MostGrowth)
            Value = scale;
        Value = MathF.Min(Value, LargestLetter / size);
        return Value != before;
    }

    private static bool IsSame(float a, float b) => MathF.Abs(a - b) <= b * Same;
}
