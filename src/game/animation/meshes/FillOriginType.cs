namespace Tesmer;

/// <summary>The edge from which a <see cref="FilledSprite"/> fills.</summary>
public enum FillOriginType
{
    Left = 0,
    Top = 1,
    Right = 2,
    Bottom = 3,
}
