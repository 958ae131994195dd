/*
 * Pushes each edge outwards by its own amount, with y pointing up: a Top of 2 lifts 5 to 7, a
 * Bottom of 2 lowers 5 to 3.
 */
namespace Tesmer;

/// <summary>The room round something.</summary>
public sealed class Padding : Component
{
    public float Left { get; set; }
    public float Top { get; set; }
    public float Right { get; set; }
    public float Bottom { get; set; }

    /// <summary>Widens a rectangle by it.</summary>
    public void Add(ref float left, ref float top, ref float right, ref float bottom)
    {
        (left, right) = (left - Left, right + Right);
        (top, bottom) = (top + Top, bottom - Bottom);
    }
}
