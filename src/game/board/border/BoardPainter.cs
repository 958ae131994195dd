/*
 * Draws a board with a shared sketch, layer over layer, so the order of the calls decides what
 * covers what. Begin makes the sketch and moves its origin in by the margin; cell coordinates
 * count from there. PaintStreets lays down shadows, front and kerb, then runs the caller's
 * callback, which paints tiles and dashes, inside a clip of the road. PaintBeds comes after it and
 * derives its own outline from the cells that hold beds. Methods that shift the sketch's origin
 * put it back, since later drawing relies on it.
 */
namespace Tesmer;

/// <summary>Paints what boards are made of: streets with their kerb, and flower beds. The first cell begins at the sketch's origin.</summary>
internal sealed class BoardPainter(Sketch sketch, Street street)
{
    public const float CellSize = 110;

    /// <summary>The frame and its shadow reach so far beyond the cells.</summary>
    private const int Margin = 80;

    /// <summary>
    /// The pictures are numbered from 1 up to these counts, which is why PaintPlants adds 1 after
    /// its modulo.
    /// </summary>
    private const int BushCount = 3, FlowerCount = 5;

    /// <summary>Asks for all that is painted with: so it is there in time.</summary>
    public static void Preload(Street street)
    {
        foreach (string tile in (ReadOnlySpan<string>)["road-dark", "road-light", "road-dash"])
            street.Picture(tile);
        for (int i = 1; i <= BushCount; i++)
            GetBush(i);
        for (int i = 1; i <= FlowerCount; i++)
            GetFlower(i);
    }

    /// <summary>An empty picture with room for so many cells.</summary>
    public static Sketch Begin(int rowCount, int columnCount) =>
        new((int)(columnCount * CellSize) + 2 * Margin, (int)(rowCount * CellSize) + 2 * Margin, Stage.Screen.Width / 1080f) { Origin = new Vector2(Margin, Margin) };

    /// <summary>
    /// Halves reach the seams between cells: (0, 0) gives (55, 55), and (0, 0.5) gives (110, 55),
    /// on the edge shared with the next column.
    /// </summary>
    public static Vector2 Middle(float row, float column) => new Vector2(column + 0.5f, row + 0.5f) * CellSize;

    public static bool IsDark(int row, int column) => (row + column) % 2 == 0;

    /// <param name="paintTiles">Paints what lies inside of the kerb.</param>
    public void PaintStreets(BoardOutline outline, int rowCount, int columnCount, Action paintTiles)
    {
        // Painted from the lowest layer to the highest: two shadows, four copies of the front at
        // 28, 21, 14 and 7 down, its edge at 6, and the kerb in place. Each leaves only a strip of
        // the one before in sight below it.
        Fill(24, 40, 20, street.Shadow.WithAlpha(0.13f), new Vector2(8, 46));
        Fill(13, 32, 20, street.Shadow.WithAlpha(0.28f), new Vector2(5, 40));
        for (int depth = 28; depth > 0; depth -= 7)
            Fill(13, 32, 20, street.Front, new Vector2(0, depth));
        Fill(13, 32, 20, street.FrontEdge, new Vector2(0, 6));
        Fill(13, 32, 20, street.Kerb, default);
        using (Shape rim = outline.ToShape(CellSize, 13, 32, 20))
            sketch.Line(rim, 1.5f, Color.White);
        foreach ((Shape loop, float length) in outline.ToLoops(CellSize, 6.5f, 26, 26))
        {
            // As many whole strokes as fit: else two of them met where the line closes.
            float stretch = length / MathF.Max(MathF.Round(length / (street.Joint + street.Gap)), 1) / (street.Joint + street.Gap);
            // With joint and gap 40 together and a length of 1010, 25 strokes fit and the stretch
            // is 1.01. At least one is counted, so a very short loop doesn't divide by zero.
            sketch.Line(loop, 13, street.Joints, street.Joint * stretch, street.Gap * stretch);
            loop.Dispose();
        }

        using Shape road = outline.ToShape(CellSize, 0, 21, 33);
        sketch.Fill(road, street.Road);
        sketch.BeginClip(road);
        paintTiles();
        sketch.Fill(road, Vector2.Zero, new Vector2(columnCount, rowCount) * CellSize,
            Color.White.WithAlpha(0.2f), Color.White.WithAlpha(0), UIFactory.Ink.WithAlpha(0.1f));
        Vector2 origin = sketch.Origin;
        sketch.Origin = origin + new Vector2(2, 4);
        for (int line = 10; line <= 28; line += 6)
            sketch.Line(road, line, UIFactory.Ink.WithAlpha(0.035f));
        sketch.Origin = origin;
        sketch.Line(road, 5, street.RoadEdge);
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

    public void PaintTile(int row, int column) => sketch.Draw(street.Picture(IsDark(row, column) ? "road-dark" : "road-light"), Middle(row, column));

    /// <summary>Paints the strokes between a cell and the next ones.</summary>
    public void PaintDashes(int row, int column, bool toTheRight, bool below)
    {
        Sprite dash = street.Picture("road-dash");
        if (toTheRight)
            sketch.Draw(dash, Middle(row, column + 0.5f));
        // Only right and below are looked at, so a seam isn't painted again from its other cell.
        if (below)
            sketch.Draw(dash, Middle(row + 0.5f, column), 90);
    }

    /// <param name="isBed">Whether there is a bed at a row and column. It is asked beyond the edges too.</param>
    public void PaintBeds(int rowCount, int columnCount, Func<int, int, bool> isBed)
    {
        var outline = new BoardOutline(rowCount, columnCount, isBed);
        Vector2 origin = sketch.Origin;
        using (Shape shadow = outline.ToShape(CellSize, -5, 24, 14))
        {
            sketch.Origin = origin + new Vector2(5, 10);
            sketch.Fill(shadow, UIFactory.Ink.WithAlpha(0.2f));
            sketch.Origin = origin + new Vector2(0, 5.5f);
            sketch.Fill(shadow, street.BedFront);
            sketch.Origin = origin;
            // The soil is drawn 7 further in than this shape, which leaves the rim visible around
            // it.
            sketch.Fill(shadow, street.BedRim);
        }
        using Shape soil = outline.ToShape(CellSize, -12, 18, 20);
        sketch.Fill(soil, street.Soil);
        sketch.BeginClip(soil);
        // Bushes near the edge hang over the soil; the clip cuts them off there.
        PaintPlants(rowCount, columnCount, isBed);
        sketch.EndClip();
    }

    private static Sprite GetBush(int number) => Stage.Pictures.Get($"board/flower-bed-bush-{number.ToText()}");

    private static Sprite GetFlower(int number) => Stage.Pictures.Get($"board/flower-bed-flower-{number.ToText()}");

    /// <summary>
    /// Nothing here is drawn by lot, so beds painted a second time match the first ones exactly.
    /// </summary>
    private void PaintPlants(int rowCount, int columnCount, Func<int, int, bool> isBed)
    {
        var bushes = new List<Vector2>();
        var flowers = new List<(Vector2 Place, int Color)>();
        for (int row = 0; row < rowCount; row++)
            for (int column = 0; column < columnCount; column++)
                if (isBed(row, column))
                    Plant(row, column);
        int bush = 0;
        // Sorted by height, so that lower bushes overlap those behind them. Flowers wait in a list
        // of their own to end up above all bushes.
        foreach (Vector2 place in bushes.OrderBy(place => place.Y))
            sketch.Draw(GetBush(bush++ % BushCount + 1), place);
        foreach ((Vector2 place, int color) in flowers)
            sketch.Draw(GetFlower(color), place);

        void Plant(int row, int column)
        {
            Vector2 corner = new Vector2(column, row) * CellSize;
            foreach (Vector2 place in (ReadOnlySpan<Vector2>)[new(30, 30), new(78, 28), new(54, 56), new(30, 82), new(80, 84)])
                bushes.Add(corner + place);
            // Bushes on the seam close the gap between neighbouring beds.
            if (isBed(row, column + 1))
                bushes.AddRange([corner + new Vector2(110, 54), corner + new Vector2(108, 92)]);
            if (isBed(row + 1, column))
                bushes.Add(corner + new Vector2(54, 110));
            // Shifts the colours from cell to cell: row 1, column 2 starts at 4 and gets flowers
            // 5, 1 and 2.
            int color = 2 * row + column;
            foreach (Vector2 place in (ReadOnlySpan<Vector2>)[new(36, 38), new(77, 47), new(49, 77)])
                flowers.Add((corner + place, color++ % FlowerCount + 1));
        }
    }
}
