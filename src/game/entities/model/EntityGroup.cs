namespace Tesmer;

/// <summary>Covers several cells. It stands in the first of them itself; items stand for it in the others.</summary>
public abstract class EntityGroup : Entity
{
    private readonly List<EntityItem> _items = [];

    /// <summary>What the other cells hold: something that stands in the way, or another square of the same ground.</summary>
    public virtual EntityType ItemType => Layer == EntityLayer.Object ? EntityType.EmptyObject : Type;

    /// <summary>All cells that it takes.</summary>
    protected IEnumerable<Cell> Cells => _items.Select(static item => item.Cell).Prepend(Cell).OfType<Cell>();

    /// <summary>The colour that one of the other cells asks for, where cells have their own.</summary>
    public virtual EntityColor GetItemColor(EntityItem item) => EntityColor.None;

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
                AddItem(cell);
            }
        }
        Transform.Position = (Cell!.Position + last.Position) / 2;
    }

    /// <summary>Takes a line of cells ahead of its own, where it stays. Holes are passed over.</summary>
    protected void CoverLine(Direction direction, int length)
    {
        (int row, int column) = (Row, Column);
        for (int i = 0; i < length; i++)
        {
            direction.Move(ref row, ref column);
            if (Board.GetCell(row, column) is { } cell)
                AddItem(cell);
        }
    }

    /// <summary>Gives free the cells of a line that are further away than that.</summary>
    protected void RemoveItemsBeyond(int length)
    {
        for (int i = _items.Count - 1; i >= 0 && _items[i] is { } item && Math.Abs(item.Row - Row) + Math.Abs(item.Column - Column) > length; i--)
        {
            item.RemoveFromCell();
            _items.RemoveAt(i);
        }
    }

    protected void RemoveFromCells()
    {
        RemoveFromCell();
        foreach (EntityItem item in _items)
            item.RemoveFromCell();
    }

    private void AddItem(Cell cell)
    {
        EntityItem item = Object.Add<EntityItem>(item => item.Construct(this));
        item.Set(Board, cell.Row, cell.Column);
        _items.Add(item);
        cell.AddPart(item);
    }
}
