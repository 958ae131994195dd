namespace Tesmer;

/// <summary>Two pictures that take turns, or stand for on and off.</summary>
public sealed record DoubleSprite(Sprite Sprite1, Sprite Sprite2)
{
    public Sprite Get(bool isSprite1) => isSprite1 ? Sprite1 : Sprite2;

    /// <summary>Levels begin with 1.</summary>
    public Sprite Get(int level) => Get(level == 1);
}
