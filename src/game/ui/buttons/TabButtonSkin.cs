namespace Brenvik;

/// <summary>How a tab looks while it is chosen, or while it isn't: taken from one that the table shows so.</summary>
internal readonly record struct TabButtonSkin(string Picture, Vector2 Size, float Height, float FontSize, Color Color, Color? Outline)
{
    public static TabButtonSkin Of(TabButton tab, string picture)
    {
        Label? caption = tab.Object.GetInChildren<Label>();
        return new TabButtonSkin(picture, tab.Rect.Size, tab.Rect.AnchoredPosition.Y, caption?.Size ?? 0, caption?.Color ?? default, caption?.Outline);
    }

    /// <param name="left">Where the tab begins.</param>
    public void Apply(TabButton tab, float left)
    {
        tab.Object.Get<Image>()!.Sprite = Stage.Pictures.Get(Picture);
        tab.Rect.Size = Size;
        tab.Rect.AnchoredPosition = new Vector2(left + Size.X / 2, Height);
        if (tab.Object.GetInChildren<Label>() is { } caption)
            (caption.Size, caption.Color, caption.Outline) = (FontSize, Color, Outline);
    }
}
