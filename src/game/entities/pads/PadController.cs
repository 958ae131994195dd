namespace Tesmer;

/// <summary>A pad on which something lands as soon as all its cells are free. The goal counts the landings.</summary>
public abstract class PadController
{
    private const float CountDelay = 0.2f;
    private const float EndDelay = 0.5f;

    private static readonly List<PadController> _waiting = [];

    private readonly List<Cell> _cells = [];

    public abstract EntityType PadType { get; }

    protected Pad Pad { get; private set; } = null!;

    protected static Board Board => Board.Instance!;

    protected static MainGame Game => MainGame.Instance!;

    /// <summary>So long after it has begun to land, the next one may begin.</summary>
    protected abstract float ClearDelayTime { get; }

    /// <summary>Whether it shows itself when the level begins.</summary>
    protected virtual bool HighlightEnabled => true;

    protected virtual Vector3 ScorePosition => Pad.Transform.Position;

    protected abstract int Score { get; }

    /// <summary>What stands on the left is approached from the left.</summary>
    protected bool IsLeft => Pad.Transform.Position.X < 0.1f;

    protected int ObjectSortingOrder => SortingOrders.GetObject(_cells[0].Row) + 1;

    /// <summary>Its text in a level file.</summary>
    public virtual string Serialize() => LevelData.Serialize(PadType);

    /// <summary>Lays the pad over a rectangle of cells.</summary>
    public Entity Construct(Template template, int row, int column, int rowCount, int columnCount)
    {
        Pad = Board.CreateEntity<Pad>(template, row, column, pad => pad.Construct(this));
        Pad.Cover(rowCount, columnCount);
        for (int i = 0; i < rowCount * columnCount; i++)
            if (Board.GetCell(row + i / columnCount, column + i % columnCount) is { } cell)
                _cells.Add(cell);
        _waiting.Add(this);
        if (EntityStatics.AddStatic(PadType, _waiting.Clear))
            Board.SetCheckTargets(callback => CheckAll(PadType, callback))
                .SetHighlightTargets(HighlightEnabled ? callback => HighlightAll(PadType, callback) : static callback => callback());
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
            part.Set(cell.Row, cell.Column);
            cell.AddPart(part);
        }
    }

    /// <summary>Pads show themselves with all that stands on them.</summary>
    private static void HighlightAll(EntityType padType, Callback callback)
    {
        PadController[] pads = [.. _waiting.Where(pad => pad.PadType == padType)];
        Board.HighlightTargets(pads.Length, i =>
        {
            foreach (Cell cell in pads[i]._cells)
                cell.HighlightJump();
            return pads[i].Pad.OnHighlight(i, Board.IsSkipLayout);
        }, callback);
    }

    private bool IsClear() => _cells.TrueForAll(static cell => cell.EnableToEnter(EntityType.EmptyObject, Direction.None));

    private static void CheckAll(EntityType padType, Callback<bool> callback)
    {
        PadController[] clear = [.. _waiting.Where(pad => pad.PadType == padType && pad.IsClear())];
        _waiting.RemoveAll(clear.Contains);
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
        TargetController counter = TargetController.Instance!;
        int missing = counter.TargetCount;
        MainGameEvent.Broadcast(PadType.GetTargetType().GetEventID());
        bool isCounted = counter.TargetCount < missing;
        Game.AddScore(Score, ScorePosition, EntityColor.None);
        Game.DelayCall(CountDelay, () =>
        {
            if (isCounted)
                counter.OnTargetCollected();
        });
        if (callback != null)
            Game.DelayCall(CountDelay + EndDelay, () => callback(false));
    }
}
