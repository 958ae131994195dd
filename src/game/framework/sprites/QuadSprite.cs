namespace Tesmer;

/// <summary>The pictures of something that looks different from all four sides: left, up, right and down.</summary>
public sealed record QuadSprite(Sprite First, Sprite Second, Sprite Third, Sprite Fourth)
{
    public Sprite Get(Direction direction) => direction switch
    {
        Direction.Up => Second,
        Direction.Right => Third,
        Direction.Down => Fourth,
        _ => First,
    };
}
