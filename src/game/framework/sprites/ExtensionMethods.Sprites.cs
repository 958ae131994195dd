namespace Tesmer;

// On objects these work on the first sprite renderer in the tree, and do nothing without one.
public static partial class ExtensionMethods
{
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
}
