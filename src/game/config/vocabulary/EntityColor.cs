namespace Tesmer;

/// <summary>The colours of cars and of what reacts to them.</summary>
public enum EntityColor
{
    None = -1,
    Red = 0,
    Green = 1,
    Blue = 2,
    Yellow = 3,
    Purple = 4,
}
