namespace Tesmer;

/// <summary>A belt round a rectangle of cells. At the end of each turn it carries all that stands on it on by a cell.</summary>
public sealed class ConveyorController
{
    private const int TransferPriority = 10;
    private const float SoundStep = 0.5f;

    private readonly List<ConveyorItem> _items = [];
    private readonly ConveyorPicture _picture;

    private ConveyorController(Board board, int row, int column, int width, int height, bool isClockwise)
    {
        board.BrowseCells(row, column, width, height, isClockwise, cell =>
            _items.Add(board.CreateEntity<ConveyorItem>(EntityFactory.Instance.Parts, cell.Row, cell.Column)));
        for (int i = 0; i < _items.Count; i++)
            _items[i].Construct(_items[(i + 1) % _items.Count]);
        _items[0].Text = LevelData.Serialize(EntityType.Conveyor, width, height, isClockwise.ToInt());
        _picture = new StageObject("Belt", board.Transform).Add<ConveyorPicture>(picture => picture.Construct(_items));
    }

    /// <summary>Lays a belt.</summary>
    /// <returns>What it has in its first cell.</returns>
    /// <exception cref="FormatException">It can't go round.</exception>
    public static Entity Create(Board board, int row, int column, int width, int height, bool isClockwise)
    {
        if (width < 2 || height < 2)
            throw new FormatException($"the belt at {row.ToText()}, {column.ToText()} is too narrow to go round");
        var controller = new ConveyorController(board, row, column, width, height, isClockwise);
        if (board.IsFirst(EntityType.Conveyor))
        {
            board.Events.AddListener(MainGameEventID.BoardLoaded, () => OnBoardLoaded(board));
            board.AddTaskOnFinished(callback => TransferAll(board, callback), TransferPriority);
        }
        board.All<ConveyorController>().Add(controller);
        return controller._items[0];
    }

    private static void OnBoardLoaded(Board board)
    {
        foreach (ConveyorController controller in board.All<ConveyorController>())
            foreach (ConveyorItem item in controller._items)
                item.OnBoardLoaded();
    }

    private static void TransferAll(Board board, Callback callback)
    {
        bool isAnyMoved = false;
        foreach (ConveyorController controller in board.All<ConveyorController>())
            isAnyMoved |= controller.Transfer();
        board.DirtyOnFinished |= isAnyMoved;
        // Nobody waits for a belt that runs empty.
        board.DelayCall(isAnyMoved ? MainGameConfig.Instance.ConveyorMoveDuration : 0, callback);
    }

    /// <summary>Answers whether it carried anything.</summary>
    private bool Transfer()
    {
        SoundTracker.PlaySound("Conveyor", SoundStep);
        float duration = MainGameConfig.Instance.ConveyorMoveDuration;
        // All are lifted before the first is put down again.
        bool isAnyMoved = false;
        foreach (ConveyorItem item in _items)
            isAnyMoved |= item.Lift();
        foreach (ConveyorItem item in _items)
            item.PutDown(duration);
        _picture.Move(duration);
        return isAnyMoved;
    }
}
