namespace Tesmer;

/// <summary>The pictures of something that can face four ways or has three levels. To the left it shows the second one mirrored.</summary>
public sealed record TripleSprite(Sprite First, Sprite Second, Sprite Third)
{
    public Sprite Get(Direction direction) => direction switch
    {
        Direction.Down => First,
        Direction.Up => Third,
        _ => Second,
    };

    public Sprite Get(int index) => index switch
    {
        0 => First,
        1 => Second,
        _ => Third,
    };

    /// <summary>Levels begin with 1.</summary>
    public Sprite GetByLevel(int level) => Get(Math.Max(level - 1, 0));
}
