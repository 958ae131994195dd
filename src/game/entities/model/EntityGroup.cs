namespace Tesmer;

/// <summary>Covers a rectangle of cells. It stands in the first of them itself; items stand for it in the others.</summary>
public abstract class EntityGroup : Entity
{
    private readonly List<EntityItem> _items = [];

    /// <summary>What the other cells hold: something that stands in the way, or another square of the same ground.</summary>
    public virtual EntityType ItemType => Layer == EntityLayer.Object ? EntityType.EmptyObject : Type;

    /// <summary>A hit on one of the other cells.</summary>
    public virtual float OnItemDamaged(EntityItem item, DamageType damageType, DamageInfo damageInfo) => OnDamaged(damageType, damageInfo);

    /// <summary>Takes the rectangle of which its cell is the upper left one, and stands in the middle of it.</summary>
    public void Cover(int rowCount, int columnCount)
    {
        Cell last = Cell!;
        for (int row = Row; row < Row + rowCount; row++)
        {
            for (int column = Column; column < Column + columnCount; column++)
            {
                if (Board.GetCell(row, column) is not { } cell || cell == Cell)
                    continue;
                last = cell;
                EntityItem item = Object.Add<EntityItem>(item => item.Construct(this));
                item.Set(row, column);
                _items.Add(item);
                cell.AddPart(item);
            }
        }
        Transform.Position = (Cell!.Position + last.Position) / 2;
    }

    protected void RemoveFromCells()
    {
        RemoveFromCell();
        foreach (EntityItem item in _items)
            item.RemoveFromCell();
    }
}
