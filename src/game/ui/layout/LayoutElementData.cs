namespace Tesmer;

/// <summary>One element of a screen's table. Places are canvas units from the upper left corner of a screen of 1080 x 1920.</summary>
/// <param name="In">The element that it belongs to and moves with; empty for the screen itself.</param>
/// <param name="Words">Shown where no text id says something.</param>
/// <param name="Style">Words such as "left" and "line 62", explained in "assets/layouts/README.md".</param>
public sealed record LayoutElementData(
    string Name, string In, string Picture, Vector2 Place, Vector2 Size, float Turned,
    TextID? TextID, string Words, float FontSize, Color? Color, Color? Outline, float OutlineWidth, string[] Style)
{
    public bool IsText => FontSize > 0;

    /// <summary>Its picture, or none. On panels things lie without the shadow that they throw on the ground.</summary>
    public Sprite? GetSprite() => Picture.Length > 0 ? Stage.Pictures.Get(Picture, shadow: !Has("flat")) : null;

    /// <summary>The number behind a word of the style, such as 62 in "line 62"; 0 without it.</summary>
    public float Measure(string word)
    {
        int index = Array.IndexOf(Style, word);
        return index >= 0 && index + 1 < Style.Length ? Style[index + 1].ToFloat(0) : 0;
    }

    public bool Has(string word) => Array.IndexOf(Style, word) >= 0;
}
