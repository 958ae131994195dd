namespace Tesmer;

/// <summary>A pad on which something lands as soon as all its cells are free. The goal counts the landings.</summary>
public abstract class PadController
{
    private const float CountDelay = 0.2f;
    private const float EndDelay = 0.5f;

    private readonly List<Cell> _cells = [];

    public abstract EntityType PadType { get; }

    public IReadOnlyList<Cell> Cells => _cells;

    protected Pad Pad { get; private set; } = null!;

    protected Board Board => Pad.Board;

    protected IGame Game => Board.Game;

    /// <summary>So long after it has begun to land, the next one may begin.</summary>
    protected abstract float ClearDelayTime { get; }

    /// <summary>Whether it shows itself when the level begins.</summary>
    protected virtual bool HighlightEnabled => true;

    protected virtual Vector3 ScorePosition => Pad.Transform.Position;

    protected abstract int Score { get; }

    /// <summary>What stands on the left is approached from the left.</summary>
    protected bool IsLeft => Pad.Transform.Position.X < 0.1f;

    private List<PadController> Waiting => Board.All<PadController>();

    protected int ObjectSortingOrder => SortingOrders.GetObject(_cells[0].Row) + 1;

    /// <summary>Its text in a level file.</summary>
    public virtual string Serialize() => LevelData.Serialize(PadType);

    /// <summary>Lays the pad over a rectangle of cells.</summary>
    public Entity Construct(Board board, Template template, int row, int column, int rowCount, int columnCount)
    {
        Pad = board.CreateEntity<Pad>(template, row, column, pad => pad.Construct(this));
        Pad.Cover(rowCount, columnCount);
        for (int i = 0; i < rowCount * columnCount; i++)
            if (Board.GetCell(row + i / columnCount, column + i % columnCount) is { } cell)
                _cells.Add(cell);
        Waiting.Add(this);
        if (board.IsFirst(PadType))
            board.SetCheckTargets(CheckAll).SetHighlightTargets(HighlightEnabled ? HighlightAll : static callback => callback());
        return Pad;
    }

    /// <summary>Lets it come down, then calls back.</summary>
    protected abstract void Land(Callback callback);

    /// <summary>Whether what has landed stands on a cell of the pad.</summary>
    protected virtual bool Occupies(Cell cell) => true;

    /// <summary>What has landed blocks the cells on which it stands.</summary>
    protected void Occupy(StageObject landed)
    {
        foreach (Cell cell in _cells.Where(Occupies))
        {
            CustomEntity part = landed.Add<CustomEntity>();
            part.Set(Board, cell.Row, cell.Column);
            cell.AddPart(part);
        }
    }

    /// <summary>Pads show themselves with all that stands on them.</summary>
    private void HighlightAll(Callback callback)
    {
        PadController[] pads = [.. Waiting.Where(pad => pad.PadType == PadType)];
        Board.HighlightTargets(pads.Length, i =>
        {
            foreach (Cell cell in pads[i]._cells)
                cell.HighlightJump();
            return pads[i].Pad.OnHighlight(i, Board.IsSkipLayout);
        }, callback);
    }

    private bool IsClear() => _cells.TrueForAll(static cell => cell.EnableToEnter(EntityType.EmptyObject, Direction.None));

    private void CheckAll(Callback<bool> callback)
    {
        PadController[] clear = [.. Waiting.Where(pad => pad.PadType == PadType && pad.IsClear())];
        Waiting.RemoveAll(clear.Contains);
        if (clear.Length == 0)
        {
            callback(false);
            return;
        }
        float delay = 0;
        foreach (PadController pad in clear)
        {
            bool isLast = pad == clear[^1];
            Game.DelayCall(delay, () => pad.Land(() => pad.OnLanded(isLast ? callback : null)));
            delay += pad.ClearDelayTime;
        }
    }

    private void OnLanded(Callback<bool>? callback)
    {
        Stage.Sound.Play("CollectTarget");
        TargetController counter = Board.TargetController;
        int missing = counter.TargetCount;
        Board.CountForGoal(PadType);
        bool isCounted = counter.TargetCount < missing;
        Game.AddScore(Score, ScorePosition, EffectFactory.Instance.GetScoreColor(EntityColor.None));
        Game.DelayCall(CountDelay, () =>
        {
            if (isCounted)
                counter.OnTargetCollected();
        });
        if (callback != null)
            Game.DelayCall(CountDelay + EndDelay, () => callback(false));
    }
}
