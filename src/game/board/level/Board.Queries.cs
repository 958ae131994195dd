namespace Tesmer;

// What entities ask about the cells around them.
public sealed partial class Board
{
    /// <summary>The last cell in a direction that is no flower bed, whatever lies before it; itself when there is none.</summary>
    public Cell GetLastCell(Cell cell, Direction direction)
    {
        Cell last = cell;
        (int row, int column) = (cell.Row, cell.Column);
        for (int i = 1; i < Configs.BoardMaxColumn && direction != Direction.None; i++)
        {
            direction.Move(ref row, ref column);
            if (GetCell(row, column) is { } next && !next.HasBlock())
                last = next;
        }
        return last;
    }

    /// <summary>The first thing of a kind in each cell, in the order in which one reads.</summary>
    public List<Entity> GetEntities(EntityType type)
    {
        var found = new List<Entity>();
        BrowseCells(cell =>
        {
            if (cell.GetEntity(type) is { } entity)
                found.Add(entity);
            return true;
        });
        return found;
    }

    /// <summary>The colour of the first coloured neighbour: ahead, to the right, behind, to the left.</summary>
    public EntityColor GetNeighbourColor(int row, int column, Direction direction) => FindColor(row, column, direction, static cell => cell.Color);

    /// <summary>The same, only of goals.</summary>
    public EntityColor GetNeighbourTargetColor(int row, int column, Direction direction) =>
        FindColor(row, column, direction, static cell => cell.TargetColor);

    /// <summary>The colour of a matching car beside a cell, and how many of that colour stand in lines with it: to its sides and behind it.</summary>
    public EntityColor GetNeighbourCarColor(Cell cell, Direction direction, out int count)
    {
        count = 0;
        if (GetNeighbourCell(cell, direction) is not { } neighbour || neighbour.GetCar() is not { CanMatch: true } car)
            return EntityColor.None;
        count = 1;
        EntityColor color = car.Color;
        foreach (Direction way in (ReadOnlySpan<Direction>)[direction.GetLeft(), direction, direction.GetRight()])
            count += GetMatchingCount(neighbour.Row, neighbour.Column, way, ref color);
        return color;
    }

    /// <summary>Goes over the neighbours in random order, until the function answers false.</summary>
    public void BrowseRandomNeighbourCells(Cell cell, Func<Cell, Direction, bool> func)
    {
        Direction[] ways = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];
        Random.Shuffle<Direction>(ways);
        foreach (Direction way in ways)
            if (GetNeighbourCell(cell, way) is { } neighbour && !func(neighbour, way))
                return;
    }

    private EntityColor FindColor(int row, int column, Direction direction, Func<Cell, EntityColor> getColor)
    {
        EntityColor color = EntityColor.None;
        BrowseNeighbourCells(row, column, direction, cell => (color = getColor(cell)) == EntityColor.None);
        return color;
    }
}
