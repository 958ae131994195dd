using System.Runtime.InteropServices;

namespace Tesmer;

/// <summary>What lies under the things on a board: the streets with their kerb and the flower beds, painted once for each level.</summary>
public sealed class BoardPicture : Component
{
    private const float CellSize = 110;

    /// <summary>The frame and its shadow reach so far beyond the cells.</summary>
    private const int Margin = 80;

    private const int CellsPerStrewnTile = 12;

    private static readonly string[] _tiles = ["road-dark", "road-light", "road-dash"];

    /// <summary>The first lies among the dark ones.</summary>
    private static readonly string[] _strewnTiles = ["road-dark-patch", "road-light-manhole", "road-crossing"];

    private IReadOnlyList<Sprite> _drawings = [];
    private Street _street = null!;
    private Board _board = null!;

    public void Construct(Board board) => _board = board;

    protected override void OnCreate()
    {
        _street = Street.Current;
        // Asked for here, they are there when the board is painted.
        foreach (string name in _street.HasStrewnTiles ? [.. _tiles, .. _strewnTiles] : _tiles)
            _street.Picture(name);
        Stage.Pictures.Preload("board/flower-bed-");
        _drawings = EventAssetBundle.Drawings;
        Object.Add<SpriteRenderer>(renderer => (renderer.Maker, renderer.SortingOrder) = (Paint, -1));
    }

    private Sprite Paint()
    {
        int width = (int)(_board.ColumnCount * CellSize) + 2 * Margin;
        int height = (int)(_board.RowCount * CellSize) + 2 * Margin;
        using var sketch = new Sketch(width, height, Stage.Screen.Width / 1080f);
        sketch.Origin = new Vector2(Margin, Margin);
        PaintStreets(sketch, new BoardOutline(_board.RowCount, _board.ColumnCount, _board.HasCell));
        var beds = new BoardOutline(_board.RowCount, _board.ColumnCount, IsBed);
        PaintBeds(sketch, beds);
        return sketch.ToSprite("board");
    }

    private bool IsBed(int row, int column) => _board.GetCell(row, column)?.HasBlock() == true;

    private void PaintStreets(Sketch sketch, BoardOutline outline)
    {
        Fill(24, 40, 20, _street.Shadow.WithAlpha(0.13f), new Vector2(8, 46));
        Fill(13, 32, 20, _street.Shadow.WithAlpha(0.28f), new Vector2(5, 40));
        for (int depth = 28; depth > 0; depth -= 7)
            Fill(13, 32, 20, _street.Front, new Vector2(0, depth));
        Fill(13, 32, 20, _street.FrontEdge, new Vector2(0, 6));
        Fill(13, 32, 20, _street.Kerb, default);
        using (Shape rim = outline.ToShape(CellSize, 13, 32, 20))
            sketch.Line(rim, 1.5f, Color.White);
        foreach ((Shape loop, float length) in outline.ToLoops(CellSize, 6.5f, 26, 26))
        {
            // As many whole strokes as fit: else two of them met where the line closes.
            float stretch = length / MathF.Max(MathF.Round(length / (_street.Joint + _street.Gap)), 1) / (_street.Joint + _street.Gap);
            sketch.Line(loop, 13, _street.Joints, _street.Joint * stretch, _street.Gap * stretch);
            loop.Dispose();
        }

        using Shape road = outline.ToShape(CellSize, 0, 21, 33);
        sketch.Fill(road, _street.Road);
        sketch.BeginClip(road);
        PaintTiles(sketch);
        sketch.Fill(road, Vector2.Zero, new Vector2(_board.ColumnCount, _board.RowCount) * CellSize,
            Color.White.WithAlpha(0.2f), Color.White.WithAlpha(0), UIFactory.Ink.WithAlpha(0.1f));
        Vector2 origin = sketch.Origin;
        sketch.Origin = origin + new Vector2(2, 4);
        for (int line = 10; line <= 28; line += 6)
            sketch.Line(road, line, UIFactory.Ink.WithAlpha(0.035f));
        sketch.Origin = origin;
        sketch.Line(road, 5, _street.RoadEdge);
        sketch.EndClip();

        void Fill(float grow, float outerRadius, float innerRadius, Color color, Vector2 offset)
        {
            Vector2 before = sketch.Origin;
            sketch.Origin = before + offset;
            using Shape shape = outline.ToShape(CellSize, grow, outerRadius, innerRadius);
            sketch.Fill(shape, color);
            sketch.Origin = before;
        }
    }

    private void PaintTiles(Sketch sketch)
    {
        Sprite dark = _street.Picture("road-dark");
        Sprite light = _street.Picture("road-light");
        Sprite dash = _street.Picture("road-dash");
        _board.BrowseCells(cell =>
        {
            sketch.Draw(IsDark(cell.Row, cell.Column) ? dark : light, Middle(cell.Row, cell.Column));
            return true;
        });
        if (_street.HasStrewnTiles && _drawings.Count == 0)
            PaintStrewnTiles(sketch);
        _board.BrowseCells(cell =>
        {
            if (IsRoad(cell.Row, cell.Column) && IsRoad(cell.Row, cell.Column + 1))
                sketch.Draw(dash, Middle(cell.Row, cell.Column + 0.5f));
            if (IsRoad(cell.Row, cell.Column) && IsRoad(cell.Row + 1, cell.Column))
                sketch.Draw(dash, Middle(cell.Row + 0.5f, cell.Column), 90);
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
            sketch.Draw(_street.Picture(IsDark(row, column) ? _strewnTiles[0] : _strewnTiles[1 + light++ % 2]), Middle(row, column));
    }

    /// <summary>Chalk drawings of the season, two cells wide and high.</summary>
    private void PaintDrawings(Sketch sketch)
    {
        var chance = new Chance(GamePrefs.CurrentLevel);
        foreach ((int row, int column) in Scatter(chance, chance.Range(3, 5), (row, column) =>
            IsFree(row, column) && IsFree(row, column + 1) && IsFree(row + 1, column) && IsFree(row + 1, column + 1)))
            sketch.Draw(_drawings[chance.Range(0, _drawings.Count)], Middle(row + 0.5f, column + 0.5f));
    }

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

    private static bool IsDark(int row, int column) => (row + column) % 2 == 0;

    /// <summary>Whether nothing lasting stands on a place.</summary>
    private bool IsFree(int row, int column) => IsRoad(row, column) && _board.GetCell(row, column) is { Ground: not Pad, Object: not Barrier and not FoldingBarrier };

    private bool IsRoad(int row, int column) => _board.GetCell(row, column) is { } cell && cell.GetDeployer() == null && !cell.HasBlock();

    private static Vector2 Middle(float row, float column) => new Vector2(column + 0.5f, row + 0.5f) * CellSize;

    private void PaintBeds(Sketch sketch, BoardOutline outline)
    {
        Vector2 origin = sketch.Origin;
        using (Shape shadow = outline.ToShape(CellSize, -5, 24, 14))
        {
            sketch.Origin = origin + new Vector2(5, 10);
            sketch.Fill(shadow, UIFactory.Ink.WithAlpha(0.2f));
            sketch.Origin = origin + new Vector2(0, 5.5f);
            sketch.Fill(shadow, _street.BedFront);
            sketch.Origin = origin;
            sketch.Fill(shadow, _street.BedRim);
        }
        using Shape soil = outline.ToShape(CellSize, -12, 18, 20);
        sketch.Fill(soil, _street.Soil);
        sketch.BeginClip(soil);
        PaintPlants(sketch);
        sketch.EndClip();
    }

    private void PaintPlants(Sketch sketch)
    {
        var bushes = new List<Vector2>();
        var flowers = new List<(Vector2 Place, int Color)>();
        _board.BrowseCells(cell =>
        {
            if (!cell.HasBlock())
                return true;
            Vector2 corner = new Vector2(cell.Column, cell.Row) * CellSize;
            foreach (Vector2 place in (ReadOnlySpan<Vector2>)[new(30, 30), new(78, 28), new(54, 56), new(30, 82), new(80, 84)])
                bushes.Add(corner + place);
            if (IsBed(cell.Row, cell.Column + 1))
                bushes.AddRange([corner + new Vector2(110, 54), corner + new Vector2(108, 92)]);
            if (IsBed(cell.Row + 1, cell.Column))
                bushes.Add(corner + new Vector2(54, 110));
            int color = 2 * cell.Row + cell.Column;
            foreach (Vector2 place in (ReadOnlySpan<Vector2>)[new(36, 38), new(77, 47), new(49, 77)])
                flowers.Add((corner + place, color++ % 5 + 1));
            return true;
        });
        int bush = 0;
        foreach (Vector2 place in bushes.OrderBy(place => place.Y))
            sketch.Draw(Stage.Pictures.Get($"board/flower-bed-bush-{(bush++ % 3 + 1).ToText()}"), place);
        foreach ((Vector2 place, int color) in flowers)
            sketch.Draw(Stage.Pictures.Get($"board/flower-bed-flower-{color.ToText()}"), place);
    }
}
