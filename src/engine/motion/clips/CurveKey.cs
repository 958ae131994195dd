namespace TootleTown.Engine;

/// <summary>A moment of a curve and its value then.</summary>
/// <param name="Time">In seconds.</param>
/// <param name="In">The slope before it, in value a second.</param>
/// <param name="Out">The slope after it.</param>
/// <param name="Hold">Keeps the value until the next key.</param>
public readonly record struct CurveKey(float Time, float Value, float In, float Out, bool Hold = false)
{
    /// <summary>A key whose slopes the curve chooses, softly.</summary>
    public CurveKey(float time, float value, bool hold = false) : this(time, value, float.NaN, float.NaN, hold)
    {
    }
}
