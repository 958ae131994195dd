namespace Tesmer;

// On objects these work on the first sprite renderer in the tree, and do nothing without one.
public static partial class ExtensionMethods
{
    public static void SetSprite(this SpriteRenderer? renderer, Sprite? sprite)
    {
        if (renderer != null)
            renderer.Sprite = sprite;
    }

    public static void SetSprite(this StageObject subject, Sprite? sprite) => subject.GetInChildren<SpriteRenderer>().SetSprite(sprite);

    public static void SetSprite(this Component component, Sprite? sprite) => component.Object.SetSprite(sprite);

    public static void SetSprite(this Transform transform, Sprite? sprite) => transform.Object.SetSprite(sprite);

    /// <summary>Sets a sprite, but never none.</summary>
    public static void TrySetSprite(this Component component, Sprite? sprite)
    {
        if (sprite != null)
            component.SetSprite(sprite);
    }

    /// <summary>Turns to a direction. None changes nothing.</summary>
    public static void SetSprite(this SpriteRenderer? renderer, TripleSprite sprites, Direction direction)
    {
        if (renderer == null || direction == Direction.None)
            return;
        renderer.Sprite = sprites.Get(direction);
        renderer.FlipX = direction == Direction.Left;
    }

    public static void SetSprite(this StageObject subject, TripleSprite sprites, Direction direction) =>
        subject.GetInChildren<SpriteRenderer>().SetSprite(sprites, direction);

    public static void SetAlpha(this SpriteRenderer? renderer, float a)
    {
        if (renderer != null)
            renderer.Color = renderer.Color.WithAlpha(a);
    }

    public static void SetSpriteAlpha(this StageObject subject, float a, bool includeInactive = false) =>
        subject.GetInChildren<SpriteRenderer>(includeInactive).SetAlpha(a);

    public static float GetSpriteWidth(this StageObject subject) => subject.GetInChildren<SpriteRenderer>()?.Size.X ?? 0;

    public static float GetSpriteHeight(this StageObject subject) => subject.GetInChildren<SpriteRenderer>()?.Size.Y ?? 0;

    public static void SetSpriteWidth(this StageObject subject, float w) => subject.GetInChildren<SpriteRenderer>()?.SetWidth(w);

    public static void SetSpriteHeight(this StageObject subject, float h) => subject.GetInChildren<SpriteRenderer>()?.SetHeight(h);

    public static void SetSpriteSize(this StageObject subject, float w, float h)
    {
        if (subject.GetInChildren<SpriteRenderer>() is { } renderer)
            renderer.Size = new Vector2(w, h);
    }

    public static void SetWidth(this SpriteRenderer renderer, float w) => renderer.Size = renderer.Size with { X = w };

    public static void SetHeight(this SpriteRenderer renderer, float h) => renderer.Size = renderer.Size with { Y = h };
}
