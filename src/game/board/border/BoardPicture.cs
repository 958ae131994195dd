using System.Runtime.InteropServices;

namespace Tesmer;

/// <summary>What lies under the things on a board: the streets with their kerb and the flower beds, painted once for each level.</summary>
public sealed class BoardPicture : Component
{
    private const int CellsPerStrewnTile = 12;

    /// <summary>The first lies among the dark ones.</summary>
    private static readonly string[] _strewnTiles = ["road-dark-patch", "road-light-manhole", "road-crossing"];

    private IReadOnlyList<Sprite> _drawings = [];
    private Sprite? _flowerTop;
    private Street _street = null!;
    private Board _board = null!;

    public void Construct(Board board) => _board = board;

    /// <summary>Shows the flower beds once more, without the street around them, above other things.</summary>
    public StageObject LiftFlowerBeds(SortingLayer layer, int order)
    {
        // The pictures may have gone since the board was painted.
        BoardPainter.Preload(_street);
        var beds = new StageObject("flower beds", Transform);
        beds.Add<SpriteRenderer>(renderer => (renderer.Maker, renderer.SortingLayer, renderer.SortingOrder) = (PaintFlowerBeds, layer, order));
        return beds;
    }

    protected override void OnCreate()
    {
        _street = Street.Current;
        BoardPainter.Preload(_street);
        if (_street.HasStrewnTiles)
            foreach (string name in _strewnTiles)
                _street.Picture(name);
        (_drawings, _flowerTop) = (EventAssetBundle.Drawings, EventAssetBundle.FlowerTop);
        Object.Add<SpriteRenderer>(renderer => (renderer.Maker, renderer.SortingOrder) = (Paint, -1));
    }

    private Sprite Paint()
    {
        using Sketch sketch = BoardPainter.Begin(_board.RowCount, _board.ColumnCount);
        var painter = new BoardPainter(sketch, _street);
        var outline = new BoardOutline(_board.RowCount, _board.ColumnCount, _board.HasCell);
        painter.PaintStreets(outline, _board.RowCount, _board.ColumnCount, () => PaintTiles(sketch, painter));
        PaintFlowerBeds(sketch, painter);
        return sketch.ToSprite("board");
    }

    private Sprite PaintFlowerBeds()
    {
        using Sketch sketch = BoardPainter.Begin(_board.RowCount, _board.ColumnCount);
        PaintFlowerBeds(sketch, new BoardPainter(sketch, _street));
        return sketch.ToSprite("flower beds");
    }

    private void PaintFlowerBeds(Sketch sketch, BoardPainter painter)
    {
        painter.PaintBeds(_board.RowCount, _board.ColumnCount, (row, column) => _board.GetCell(row, column)?.HasBlock() == true);
        if (_flowerTop != null)
            PaintFlowerTops(sketch, _flowerTop);
    }

    private void PaintTiles(Sketch sketch, BoardPainter painter)
    {
        _board.BrowseCells(cell =>
        {
            painter.PaintTile(cell.Row, cell.Column);
            return true;
        });
        if (_street.HasStrewnTiles && _drawings.Count == 0)
            PaintStrewnTiles(sketch);
        _board.BrowseCells(cell =>
        {
            if (IsRoad(cell.Row, cell.Column))
                painter.PaintDashes(cell.Row, cell.Column, IsRoad(cell.Row, cell.Column + 1), IsRoad(cell.Row + 1, cell.Column));
            return true;
        });
        if (_drawings.Count > 0)
            PaintDrawings(sketch);
    }

    /// <summary>A patch, a manhole or a crossing here and there.</summary>
    private void PaintStrewnTiles(Sketch sketch)
    {
        int count = 0;
        _board.BrowseCells(_ => ++count > 0);
        int light = 0;
        foreach ((int row, int column) in Scatter(new Chance(GamePrefs.CurrentLevel), count / CellsPerStrewnTile, IsFree))
            sketch.Draw(_street.Picture(BoardPainter.IsDark(row, column) ? _strewnTiles[0] : _strewnTiles[1 + light++ % 2]), BoardPainter.Middle(row, column));
    }

    /// <summary>Chalk drawings of the season, two cells wide and high.</summary>
    private void PaintDrawings(Sketch sketch)
    {
        var chance = new Chance(GamePrefs.CurrentLevel);
        foreach ((int row, int column) in Scatter(chance, chance.Range(3, 5), (row, column) =>
            IsFree(row, column) && IsFree(row, column + 1) && IsFree(row + 1, column) && IsFree(row + 1, column + 1)))
            sketch.Draw(_drawings[chance.Range(0, _drawings.Count)], BoardPainter.Middle(row + 0.5f, column + 0.5f));
    }

    /// <summary>What a season puts on flower beds, where a street runs above them.</summary>
    private void PaintFlowerTops(Sketch sketch, Sprite top) => _board.BrowseCells(cell =>
    {
        if (cell.HasBlock() && _board.GetCell(cell.Row - 1, cell.Column)?.HasBlock() == false)
            sketch.Draw(top, BoardPainter.Middle(cell.Row, cell.Column));
        return true;
    });

    /// <summary>Chooses places by lot, never side by side.</summary>
    /// <param name="chance">Not the game's own: what is painted must not change what happens.</param>
    private List<(int Row, int Column)> Scatter(Chance chance, int count, Func<int, int, bool> accept)
    {
        var places = new List<(int Row, int Column)>();
        _board.BrowseCells(cell =>
        {
            places.Add((cell.Row, cell.Column));
            return true;
        });
        chance.Shuffle(CollectionsMarshal.AsSpan(places));
        var taken = new List<(int Row, int Column)>();
        foreach ((int row, int column) in places)
            if (taken.Count < count && accept(row, column) && !taken.Exists(other => Math.Abs(other.Row - row) < 3 && Math.Abs(other.Column - column) < 3))
                taken.Add((row, column));
        return taken;
    }

    /// <summary>Whether nothing lasting stands on a place. A pad counts in each of its cells.</summary>
    private bool IsFree(int row, int column) => IsRoad(row, column) && _board.GetCell(row, column) is
    {
        Ground: not { Type: EntityType.Helipad or EntityType.SpaceshipPad or EntityType.Runway or EntityType.Runway2 },
        Object: not Barrier and not FoldingBarrier,
    };

    private bool IsRoad(int row, int column) => _board.GetCell(row, column) is { } cell && cell.GetDeployer() == null && !cell.HasBlock();
}
