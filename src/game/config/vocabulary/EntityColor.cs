namespace Tesmer;

/// <summary>The colours of cars and of what reacts to them.</summary>
/// <remarks>
/// Another one stands last here, and so does its car in <see cref="CarType"/>; "workshop check colours" names the lines and pictures that it lacks, and
/// "assets/art/style.md" has the tones. It comes in levels whose letter e has a sixth number.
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
