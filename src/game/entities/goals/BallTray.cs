/*
 * Gives a colour to each ball on a tray of two by two cells, by which EntityTray decides what a
 * matching hit may take. Colours are looked up by cell among the balls still there.
 */
namespace Tesmer;

/// <summary>Four balls. Each wants a group of its colour.</summary>
public sealed class BallTray : EntityTray
{
    public override EntityType Type => EntityType.BallTray;

    public override int Score => Configs.BallTrayScore;

    /// <summary>The colour that its own cell asks for; the other cells have theirs.</summary>
    public override EntityColor Color => GetColor(Row, Column);

    protected override Vector2 ItemOffset => new(0.05f, -0.07f);

    protected override Vector2 ItemStep => new(0.99f, 0.93f);

    protected override Template ItemTemplate => EntityFactory.Instance.Ball;

    /// <summary>Takes its cells.</summary>
    public void Construct(EntityColor[] colors) => Lay(colors.Length, (i, ball) =>
    {
        ball.Color = colors[i];
        ball.Object.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetBall(colors[i]);
        // Balanced by the RemoveColor that EntityTray calls when the ball is collected.
        Board.AddColor(colors[i]);
    });

    public override EntityColor GetItemColor(EntityItem item) => GetColor(item.Row, item.Column);

    /// <summary>
    /// Same order as the array for Construct: index 1 is the upper right cell, index 2 the lower
    /// left.
    /// </summary>
    public override string Serialize() =>
        LevelData.Serialize(Type, GetColor(Row, Column).ToId(), GetColor(Row, Column + 1).ToId(), GetColor(Row + 1, Column).ToId(), GetColor(Row + 1, Column + 1).ToId());

    private EntityColor GetColor(int row, int column)
    {
        foreach (TrayItem ball in Items)
            if (ball.Row == row && ball.Column == column)
                return ball.Color;
        // The ball here is gone.
        return EntityColor.None;
    }
}
