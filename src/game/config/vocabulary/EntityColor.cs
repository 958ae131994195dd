namespace Tesmer;

/// <summary>The colours of cars and of what reacts to them.</summary>
/// <remarks>
/// How they look is drawn: "assets/art/style.md" has their tones, "assets/art/effects/colours.tsv" the light and the numbers beside them. Another one
/// takes a number in <see cref="CarType"/> too, before the special cars, and its pictures. Whoever looks for "purple" finds all the places.
/// </remarks>
public enum EntityColor
{
    None = -1,
    Red = 0,
    Green = 1,
    Blue = 2,
    Yellow = 3,
    Purple = 4,
}
