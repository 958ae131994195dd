namespace Tesmer;

/// <summary>A digit over its outline, each in a colour of its own.</summary>
public sealed class DigitOutlineSprite : AtlasSprite
{
    /// <summary>An empty digit, to be copied for each one of a number.</summary>
    public static readonly Template Blueprint = new("Digit", digit => digit.Add<DigitOutlineSprite>(sprite =>
    {
        sprite._outlineRenderer = new StageObject("Outline", digit.Transform).Add<SpriteRenderer>();
        sprite._digitRenderer = new StageObject("Digit", digit.Transform).Add<SpriteRenderer>();
        sprite.SetSortingOrder(0);
    }));

    private SpriteRenderer _digitRenderer = null!;
    private SpriteRenderer _outlineRenderer = null!;

    /// <summary>The outline alone decides the size.</summary>
    public void Construct(int digit, DigitAtlas digitAtlas, Color digitColor, DigitAtlas outlineAtlas, Color outlineColor)
    {
        Sprite outline = outlineAtlas.GetSprite(digit);
        (_digitRenderer.Sprite, _digitRenderer.Color) = (digitAtlas.GetSprite(digit), digitColor);
        (_outlineRenderer.Sprite, _outlineRenderer.Color) = (outline, outlineColor);
        (Width, Height) = (outline.Size.X, outline.Size.Y);
        Pivot = new Vector2(outline.GetExtentLeft(), outline.GetExtentBottom());
    }

    public void SetSortingLayerID(SortingLayer sortingLayer) =>
        (_digitRenderer.SortingLayer, _outlineRenderer.SortingLayer) = (sortingLayer, sortingLayer);

    /// <summary>Puts the outline at an order, and the digit right over it.</summary>
    public void SetSortingOrder(int order) => (_outlineRenderer.SortingOrder, _digitRenderer.SortingOrder) = (order, order + 1);
}
