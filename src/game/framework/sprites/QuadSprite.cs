namespace Tesmer;

/// <summary>The pictures of something that looks different from all four sides: left, up, right and down.</summary>
public sealed record QuadSprite(Sprite Sprite1, Sprite Sprite2, Sprite Sprite3, Sprite Sprite4)
{
    public Sprite Get(Direction direction) => direction switch
    {
        Direction.Up => Sprite2,
        Direction.Right => Sprite3,
        Direction.Down => Sprite4,
        _ => Sprite1,
    };
}
