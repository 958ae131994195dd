namespace Tesmer;

/// <summary>Pictures that come in several colours.</summary>
public enum SpriteShape
{
    Non = -1,
    Rect = 0,
    Circle = 1,
    /// <summary>The button of a level on the map.</summary>
    Level = 2,
    Star = 3,
}
