namespace Tesmer;

/// <summary>What is lifted from the board over the shade of a lesson, until all of it goes back together.</summary>
public sealed class TutorialHighlights(Board board)
{
    private readonly List<SortingAdapter> _lifted = [];
    private readonly List<StageObject> _pictures = [];

    public void HighlightCells(IReadOnlyList<Point> cells)
    {
        foreach (Point cell in cells)
            HighlightCell(cell.Row, cell.Column);
    }

    /// <summary>Lifts all that stands on a cell, the lower things lower.</summary>
    public void HighlightCell(int row, int column)
    {
        if (board.GetCell(row, column) is not { } cell)
            return;
        int order = row + SortingOrders.TutorialOverlay + 1;
        cell.BrowseEntities(entity =>
        {
            Add(entity, order++);
            return false;
        });
    }

    /// <summary>Lifts one thing.</summary>
    public void Add(Entity entity, int sortingOrder)
    {
        var adapter = SortingAdapter.Create(entity);
        adapter.Set(SortingLayer.UI, sortingOrder);
        _lifted.Add(adapter);
    }

    /// <summary>Lets the flower beds be seen over the shade: pieces of the painted board lie above it.</summary>
    public void HighlightFlowerBeds()
    {
        SpriteRenderer streets = board.Object.GetInChildren<BoardPicture>()!.Object.Get<SpriteRenderer>()!;
        board.BrowseCells(cell =>
        {
            if (cell.HasBlock())
                _pictures.Add(AddPiece(streets, cell));
            return true;
        });
    }

    public void UnhighlightAll()
    {
        foreach (SortingAdapter adapter in _lifted)
            adapter.Reset();
        foreach (StageObject picture in _pictures)
            picture.Destroy();
        _lifted.Clear();
        _pictures.Clear();
    }

    private StageObject AddPiece(SpriteRenderer streets, Cell cell)
    {
        Vector3 place = board.GetLocalPosition(cell.Row, cell.Column);
        var piece = new StageObject("lit bed", streets.Transform);
        piece.Transform.LocalPosition = place;
        piece.Add<SpriteRenderer>(renderer =>
        {
            (renderer.SortingLayer, renderer.SortingOrder) = (SortingLayer.UI, SortingOrders.UIAboveTutorialOverlay);
            // The board is painted when it is first seen.
            renderer.Maker = () => Cut(streets.Sprite!, new Vector2(place.X, place.Y));
        });
        return piece;
    }

    private Sprite Cut(Sprite painted, Vector2 place)
    {
        float half = board.UnscaledCellSize / 2 * painted.PixelsPerUnit;
        Vector2 middle = new Vector2(painted.Area.Left, painted.Area.Bottom) + painted.Pivot + place * painted.PixelsPerUnit;
        return new Sprite
        {
            Name = painted.Name,
            Texture = painted.Texture,
            Area = new Bounds(middle.X - half, middle.Y - half, middle.X + half, middle.Y + half),
            Pivot = new Vector2(half, half),
            PixelsPerUnit = painted.PixelsPerUnit,
            IsPiece = true,
        };
    }
}
