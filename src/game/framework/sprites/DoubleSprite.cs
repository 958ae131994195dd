namespace Tesmer;

/// <summary>Two pictures that take turns, or stand for on and off.</summary>
public sealed record DoubleSprite(Sprite First, Sprite Second)
{
    public Sprite Get(bool isFirst) => isFirst ? First : Second;

    /// <summary>Levels begin with 1.</summary>
    public Sprite Get(int level) => Get(level == 1);
}
