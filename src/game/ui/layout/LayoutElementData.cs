namespace Tesmer;

/// <summary>One element of a screen's table. Places are canvas units from the upper left corner of a screen of 1080 x 1920.</summary>
/// <param name="In">The element that it belongs to and moves with; empty for the screen itself.</param>
/// <param name="Words">Shown where no text id says something.</param>
/// <param name="Style">Its words, each with the number behind it, such as 62 in "line 62"; 0 without one.</param>
public sealed record LayoutElementData(
    string Name, string In, string Picture, Vector2 Place, Vector2 Size, float Turned,
    TextID? TextID, string Words, float FontSize, Color? Color, Color? Outline, float OutlineWidth, IReadOnlyDictionary<LayoutStyle, float> Style)
{
    public bool IsText => FontSize > 0;

    /// <summary>Its picture, or none. On panels things lie without the shadow that they throw on the ground.</summary>
    public Sprite? GetSprite() => Picture.Length > 0 ? Stage.Pictures.Get(Picture, shadow: !Has(LayoutStyle.Flat)) : null;

    /// <summary>The number behind a word of the style; 0 without it.</summary>
    public float Measure(LayoutStyle word) => Style.GetValueOrDefault(word);

    public bool Has(LayoutStyle word) => Style.ContainsKey(word);
}
