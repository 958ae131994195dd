using System.Runtime.InteropServices;

namespace Tesmer;

/// <summary>What lies under the things on a board: the streets with their kerb and the flower beds, painted once for each level.</summary>
public sealed class BoardPicture : Component
{
    private const float CellSize = 110;

    /// <summary>The frame and its shadow reach so far beyond the cells.</summary>
    private const int Margin = 80;

    private static readonly Color _road = Color.Parse("#8F9CC0");

    private IReadOnlyList<Sprite> _drawings = [];
    private StreetColors _colors = null!;
    private Board _board = null!;

    public void Construct(Board board) => _board = board;

    protected override void OnCreate()
    {
        foreach (string name in Stage.Pictures.Names)
            if (name.StartsWith("board/road-") || name.StartsWith("board/flower-bed-"))
                Stage.Pictures.Get(name);
        _drawings = EventAssetBundle.Drawings;
        Object.Add<SpriteRenderer>(renderer => (renderer.Maker, renderer.SortingOrder) = (Paint, -1));
    }

    private Sprite Paint()
    {
        _colors = StreetColors.Current;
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
        Fill(24, 40, 20, _colors.Shadow.WithAlpha(0.13f), new Vector2(8, 46));
        Fill(13, 32, 20, _colors.Shadow.WithAlpha(0.28f), new Vector2(5, 40));
        for (int depth = 28; depth > 0; depth -= 7)
            Fill(13, 32, 20, _colors.Front, new Vector2(0, depth));
        Fill(13, 32, 20, _colors.FrontEdge, new Vector2(0, 6));
        Fill(13, 32, 20, _colors.Kerb, default);
        using (Shape rim = outline.ToShape(CellSize, 13, 32, 20))
            sketch.Line(rim, 1.5f, Color.White);
        using (Shape joints = outline.ToShape(CellSize, 6.5f, 26, 26))
            sketch.Line(joints, 13, _colors.Joints, 2.5f, 52.5f);

        using Shape road = outline.ToShape(CellSize, 0, 21, 33);
        sketch.Fill(road, _road);
        sketch.BeginClip(road);
        PaintTiles(sketch);
        sketch.Fill(road, Vector2.Zero, new Vector2(_board.ColumnCount, _board.RowCount) * CellSize,
            Color.White.WithAlpha(0.2f), Color.White.WithAlpha(0), UIFactory.Ink.WithAlpha(0.1f));
        Vector2 origin = sketch.Origin;
        sketch.Origin = origin + new Vector2(2, 4);
        for (int line = 10; line <= 28; line += 6)
            sketch.Line(road, line, UIFactory.Ink.WithAlpha(0.035f));
        sketch.Origin = origin;
        sketch.Line(road, 5, _colors.RoadEdge);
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
        Sprite dark = Stage.Pictures.Get("board/road-dark");
        Sprite light = Stage.Pictures.Get("board/road-light");
        Sprite dash = Stage.Pictures.Get("board/road-dash");
        _board.BrowseCells(cell =>
        {
            sketch.Draw((cell.Row + cell.Column) % 2 == 0 ? dark : light, Middle(cell.Row, cell.Column));
            return true;
        });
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

    /// <summary>Chalk drawings of the season on free places, two cells wide and high, never side by side.</summary>
    private void PaintDrawings(Sketch sketch)
    {
        // Not the game's own chance: what is painted must not change what happens.
        var chance = new Chance(GamePrefs.CurrentLevel);
        var places = new List<(int Row, int Column)>();
        _board.BrowseCells(cell =>
        {
            places.Add((cell.Row, cell.Column));
            return true;
        });
        chance.Shuffle(CollectionsMarshal.AsSpan(places));
        var taken = new List<(int Row, int Column)>();
        int count = chance.Range(3, 5);
        foreach ((int row, int column) in places)
        {
            if (taken.Count == count)
                return;
            if (!IsFree(row, column) || !IsFree(row, column + 1) || !IsFree(row + 1, column) || !IsFree(row + 1, column + 1)
                || taken.Exists(other => Math.Abs(other.Row - row) < 3 && Math.Abs(other.Column - column) < 3))
                continue;
            taken.Add((row, column));
            sketch.Draw(_drawings[chance.Range(0, _drawings.Count)], Middle(row + 0.5f, column + 0.5f));
        }
    }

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
            sketch.Fill(shadow, _colors.BedFront);
            sketch.Origin = origin;
            sketch.Fill(shadow, _colors.BedRim);
        }
        using Shape soil = outline.ToShape(CellSize, -12, 18, 20);
        sketch.Fill(soil, _colors.Soil);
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
