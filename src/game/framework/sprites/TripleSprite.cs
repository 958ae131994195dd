namespace Tesmer;

/// <summary>The pictures of something that can face four ways or has three levels. To the left it shows the second one mirrored.</summary>
public sealed record TripleSprite(Sprite Sprite1, Sprite Sprite2, Sprite Sprite3)
{
    public Sprite Down => Sprite1;

    public Sprite Right => Sprite2;

    public Sprite Up => Sprite3;

    public Sprite Get(Direction direction) => direction switch
    {
        Direction.Down => Down,
        Direction.Up => Up,
        _ => Right,
    };

    public Sprite Get(int index) => index switch
    {
        0 => Sprite1,
        1 => Sprite2,
        _ => Sprite3,
    };

    /// <summary>Levels begin with 1.</summary>
    public Sprite GetByLevel(int level) => Get(Math.Max(level - 1, 0));
}
