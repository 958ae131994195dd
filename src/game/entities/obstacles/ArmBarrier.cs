namespace Tesmer;

/// <summary>Closes the cells ahead of it with an arm. Only its own cell takes hits, and it stays for good.</summary>
public abstract class ArmBarrier : EntityGroup
{
    private Direction _direction = Direction.Right;

    public override Direction Direction => _direction;

    /// <summary>The cells that it still closes.</summary>
    public int Length { get; private set; }

    public override bool HasBonusScore => Length > 0;

    /// <summary>It is there with the board.</summary>
    public override bool LayoutEnabled => false;

    public override bool CanHighlightJump => false;

    protected float CellSize => Configs.BoardCellSize;

    /// <summary>Takes its cells.</summary>
    public void Construct(Direction direction, int length)
    {
        (_direction, Length) = (direction, length);
        CoverLine(direction, length);
        BuildArm();
        SetSortingOrder(SortingOrders.GetObject(Row));
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction.ToId(), Length);

    /// <summary>An arm that reaches down lies over the rows that it closes.</summary>
    public override void SetSortingOrder(int order) =>
        base.SetSortingOrder(order + (_direction == Direction.Down ? Length * SortingOrders.ObjectStep : 0));

    public override float OnItemDamaged(EntityItem item, DamageType damageType, DamageInfo damageInfo) => -1;

    /// <summary>Draws the arm in by so many cells, which are free at once.</summary>
    protected void Shorten(int cells)
    {
        Length -= cells;
        RemoveItemsBeyond(Length);
        if (Length == 0)
            SetSortingOrder(SortingOrders.GetObject(Row) + 2);
    }

    protected abstract void BuildArm();

    /// <summary>Adds a picture of the arm. Those that lie level are drawn for the right side.</summary>
    protected StageObject AddPiece(string picture, int order)
    {
        StageObject piece = EntityFactory.AddPart(Object, picture, order);
        piece.Get<SpriteRenderer>()!.FlipX = _direction.IsLeft();
        return piece;
    }

    /// <summary>Squeezes a piece so that it reaches from one place on the arm to another.</summary>
    /// <param name="start">In cells from the middle of the first one.</param>
    /// <param name="end">The same; the piece is hidden when nothing is left of it.</param>
    protected void Stretch(StageObject piece, float start, float end)
    {
        piece.SetActive(end > start);
        Vector3 along = _direction.GetDeltaPosition(1);
        piece.Transform.LocalPosition = along * ((start + end) / 2 * CellSize);
        piece.Transform.LocalScale = _direction.IsHorizontal() ? new Vector3(end - start, 1, 1) : new Vector3(1, end - start, 1);
    }
}
