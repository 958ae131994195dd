namespace Tesmer;

/// <summary>
/// A grid of cells on the stage. The object stands at the middle of the grid; row 0 is the uppermost. A place without a
/// cell is a hole. Walks over the grid end at the first answer that is false.
/// </summary>
public abstract partial class BaseBoard<TCell> : Component where TCell : BaseCell
{
    private SpriteMask? _mask;

    public TCell?[,] Cells { get; protected set; } = new TCell?[0, 0];

    public int RowCount => Cells.GetLength(0);

    public int ColumnCount => Cells.GetLength(1);

    public float UnscaledCellSize => Configs.BoardCellSize;

    public float CellSize => UnscaledCellSize * Transform.Scale.X;

    public float Width => ColumnCount * CellSize;

    public float Height => RowCount * CellSize;

    public float Left => Transform.Position.X - Width / 2;

    public float Right => Left + Width;

    public float Bottom => Transform.Position.Y - Height / 2;

    public float Top => Bottom + Height;

    /// <summary>The cell at a place; none at a hole and beside the grid.</summary>
    public TCell? GetCell(int row, int column) => row >= 0 && row < RowCount && column >= 0 && column < ColumnCount ? Cells[row, column] : null;

    public TCell? GetCell(Point point) => GetCell(point.Row, point.Column);

    public bool HasCell(int row, int column) => GetCell(row, column) != null;

    public TCell? GetNeighbourCell(int row, int column, Direction direction)
    {
        direction.Move(ref row, ref column);
        return direction == Direction.None ? null : GetCell(row, column);
    }

    public TCell? GetNeighbourCell(TCell cell, Direction direction) => GetNeighbourCell(cell.Row, cell.Column, direction);

    /// <summary>The middle of a place in the world, also of one beside the grid.</summary>
    public Vector3 GetCellPosition(int row, int column) => new(Left + (column + 0.5f) * CellSize, Top - (row + 0.5f) * CellSize, 0);

    /// <summary>The middle of a place seen from the board's own.</summary>
    public Vector3 GetLocalPosition(float row, float column) =>
        new((column - (ColumnCount - 1) / 2f) * UnscaledCellSize, ((RowCount - 1) / 2f - row) * UnscaledCellSize, 0);

    /// <summary>Where a vehicle is so many cells behind the edge.</summary>
    public Vector3 GetExitPosition(Vector3 endPos, Direction direction, int cellCount, float deltaCellFactor) =>
        endPos + direction.GetDeltaPosition((cellCount + deltaCellFactor) * CellSize);

    /// <summary>Puts an entity onto a cell. Templates that are drawn beside the middle keep that offset.</summary>
    /// <exception cref="FormatException">There is none: the level places a thing beside its board.</exception>
    public void Add(int row, int column, Entity entity)
    {
        if (GetCell(row, column) is not { } cell)
            throw new FormatException($"there is no cell for the {entity.Type} at {row.ToText()}, {column.ToText()}");
        entity.Transform.LocalPosition = GetLocalPosition(row, column);
        cell.Add(entity);
    }

    /// <summary>The board as a level file writes it: each cell's entities from the ground up.</summary>
    public string[,] GetCellJsons(Func<Entity, bool>? accept = null)
    {
        var texts = new string[RowCount, ColumnCount];
        for (int row = 0; row < RowCount; row++)
            for (int column = 0; column < ColumnCount; column++)
                texts[row, column] = Cells[row, column] is { } cell ? Describe(cell, accept) : LevelData.NullCell;
        return texts;
    }

    /// <summary>Lets a thing be seen only over the cells: it vanishes at the edge of the board.</summary>
    public void Clip(StageObject subject)
    {
        _mask ??= CreateMask();
        subject.SetMaskEnabled(true);
    }

    /// <summary>A picture with a dot for each cell, as large as the board.</summary>
    private SpriteMask CreateMask()
    {
        var dots = new Color[RowCount * ColumnCount];
        BrowseCells(cell =>
        {
            dots[(RowCount - 1 - cell.Row) * ColumnCount + cell.Column] = Color.White;
            return true;
        });
        var mask = new StageObject("Mask", Transform);
        mask.Transform.SetScale(UnscaledCellSize);
        return mask.Add<SpriteMask>(it => it.Sprite = Sprite.Whole(Texture.FromPixels("cells", ColumnCount, RowCount, dots), pixelsPerUnit: 1));
    }

    private static string Describe(TCell cell, Func<Entity, bool>? accept)
    {
        var entities = new List<string>();
        cell.BrowseEntities(entity =>
        {
            if (accept?.Invoke(entity) != false)
                entities.Add(entity.Serialize());
            return false;
        });
        return string.Join(LevelData.EntitySeparator, entities);
    }
}
