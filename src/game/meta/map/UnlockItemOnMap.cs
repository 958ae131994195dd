namespace Tesmer;

/// <summary>The icon of what a level opens, in the place of its number.</summary>
public sealed class UnlockItemOnMap : Component
{
    private const float IconSize = 0.68f;

    private SpriteRenderer _imageIcon = null!;

    /// <param name="order">Of the frame; the icon lies over it.</param>
    public static UnlockItemOnMap Create(Transform parent, Vector2 place, int order)
    {
        var root = new StageObject("feature", parent);
        root.Transform.LocalPosition = new Vector3(place, 0);
        root.Add<SpriteRenderer>(frame => (frame.Sprite, frame.SortingOrder) = (Stage.Pictures.Get("map/level-feature-frame"), order));
        UnlockItemOnMap item = root.Add<UnlockItemOnMap>();
        item._imageIcon = new StageObject("icon", root.Transform).Add<SpriteRenderer>(icon => icon.SortingOrder = order + 1);
        return item;
    }

    public void SetData(Sprite spriteIcon)
    {
        _imageIcon.Sprite = spriteIcon;
        _imageIcon.Transform.SetScale(IconSize / MathF.Max(spriteIcon.Size.X, spriteIcon.Size.Y));
    }
}
