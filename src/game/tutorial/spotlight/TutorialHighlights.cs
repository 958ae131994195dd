namespace Tesmer;

/// <summary>What is lifted from the board over the shade of a lesson, until all of it goes back together.</summary>
public sealed class TutorialHighlights(Board board)
{
    private readonly List<SortingAdapter> _lifted = [];
    private StageObject? _flowerBeds;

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

    /// <summary>Lets the flower beds be seen over the shade, without the street around them.</summary>
    public void HighlightFlowerBeds() =>
        _flowerBeds = board.Object.GetInChildren<BoardPicture>()!.LiftFlowerBeds(SortingLayer.UI, SortingOrders.UIAboveTutorialOverlay);

    public void UnhighlightAll()
    {
        foreach (SortingAdapter adapter in _lifted)
            adapter.Reset();
        _lifted.Clear();
        _flowerBeds?.Destroy();
        _flowerBeds = null;
    }
}
