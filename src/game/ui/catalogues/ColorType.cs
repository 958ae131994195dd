namespace Tesmer;

/// <summary>The colours of buttons, titles and texts.</summary>
public enum ColorType
{
    Non = -1,
    Blue = 0,
    Green = 1,
    Red = 2,
    Yellow = 3,
    Orange = 4,
    Gray = 5,

    /// <summary>Gray for what belongs to a hard level.</summary>
    Gray2 = 6,

    Pink = 7,
    Purple = 8,
    HardLevel = 9,
    LightGreen = 10,
}
