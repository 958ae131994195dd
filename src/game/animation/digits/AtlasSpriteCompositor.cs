namespace Tesmer;

/// <summary>Lays pictures out in a row, and puts numbers together from digits.</summary>
public static class AtlasSpriteCompositor
{
    /// <summary>Sets pictures side by side on one line.</summary>
    /// <param name="anchor">The point of the whole row that lies at 0.</param>
    public static void Compose<T>(IReadOnlyList<T> sprites, float characterSpacing, TextAnchor anchor) where T : AtlasSprite
    {
        float total = (sprites.Count - 1) * characterSpacing;
        float maxHeight = 0;
        foreach (T sprite in sprites)
        {
            total += sprite.Width;
            maxHeight = MathF.Max(maxHeight, sprite.Height);
        }
        // Anchors run from the upper left to the lower right, three in each row.
        float x = -total * ((int)anchor % 3) / 2;
        float y = -maxHeight * (2 - (int)anchor / 3) / 2;
        foreach (T sprite in sprites)
        {
            sprite.SetBottomLeft(y, x);
            x += sprite.Width + characterSpacing;
        }
    }

    /// <summary>A number about the middle of a new object. Below 1 there is nothing to be seen.</summary>
    public static StageObject CreateDigitOutlineSprite(
        Transform parent, int n, Template template, DigitAtlas digitAtlas, DigitAtlas outlineAtlas, Color digitColor, Color outlineColor)
    {
        var number = new StageObject(n.ToText(), parent);
        var digits = new List<DigitOutlineSprite>();
        for (; n > 0; n /= 10)
        {
            var digit = template.Create<DigitOutlineSprite>(number.Transform)!;
            digit.Construct(n % 10, digitAtlas, digitColor, outlineAtlas, outlineColor);
            digits.Insert(0, digit);
        }
        Compose(digits, outlineAtlas.CharacterSpacing, TextAnchor.MiddleCenter);
        return number;
    }
}
