namespace Tesmer;

/// <summary>How a tab of the main menu looks while its page is on show, or while it isn't: taken from one that the table shows so.</summary>
public readonly record struct MenuTabLook(string Picture, Vector2 Size, float Height, Vector2 IconSize, float IconHeight)
{
    /// <param name="element">The tab's name in the table.</param>
    public static MenuTabLook Of(LayoutView view, string element, string picture)
    {
        (UIRect tab, UIRect icon) = (view[element].Rect, view[element + " icon"].Rect);
        return new MenuTabLook(picture, tab.Size, tab.AnchoredPosition.Y, icon.Size, icon.AnchoredPosition.Y);
    }
}
