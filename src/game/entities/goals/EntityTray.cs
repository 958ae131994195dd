using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// A pallet over two by two cells with things piled on it. Each of them counts for the goal. Whoever hits it takes from the top;
/// the empty pallet jumps off the board.
/// </summary>
public abstract class EntityTray : EntityGroup
{
    private const int Side = 2;
    private const float DamagedStep = 0.1f;
    private const float DestroyDuration = 0.5f;
    private const float LayerOffsetY = 0.32f;
    private const int SlidingOrder = 1000;

    private readonly List<TrayItem> _items = [];
    private int _damageId = -1;
    private float _damagedDelay;
    private ActionBehaviour? _damagedAction;

    public override bool Target => true;

    /// <summary>It is there with the board.</summary>
    public override bool LayoutEnabled => false;

    protected override Vector3 ScorePosition => Transform.Position;

    /// <summary>What is still on it, the lowest layer first.</summary>
    protected IReadOnlyList<TrayItem> Items => _items;

    /// <summary>Where the first thing lies, from the middle of its cell.</summary>
    protected abstract Vector2 ItemOffset { get; }

    /// <summary>From one thing to the next.</summary>
    protected abstract Vector2 ItemStep { get; }

    protected abstract Template ItemTemplate { get; }

    private StageObject Body => Object.GetChild("Body")!;

    private static float UnscaledHalfCell => Configs.BoardCellSize / 2;

    /// <summary>Two rows high, it stands before what is in its lower one.</summary>
    public override void SetSortingOrder(int order) => base.SetSortingOrder(order + SortingOrders.ObjectStep + 1);

    public override float PlayHighlight() => PlayHighlight(Body.GetChild("Items")!);

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo) => OnDamaged(Cell!, damageType, damageInfo);

    public override float OnItemDamaged(EntityItem item, DamageType damageType, DamageInfo damageInfo) => OnDamaged(item.Cell!, damageType, damageInfo);

    /// <summary>Takes its cells and piles things on them, row by row and layer by layer.</summary>
    /// <param name="construct">Gets the number of each thing.</param>
    protected void Lay(int itemCount, Action<int, TrayItem>? construct = null)
    {
        Cover(Side, Side);
        var pile = new StageObject("Items", Body.Transform);
        pile.Transform.LocalPosition = -EntityFactory.Feet;
        var first = new Vector2(-UnscaledHalfCell, UnscaledHalfCell) + ItemOffset;
        for (int i = 0; i < itemCount; i++)
        {
            int layer = i / (Side * Side);
            int row = i / Side % Side;
            int column = i % Side;
            StageObject thing = ItemTemplate.Create(pile.Transform);
            thing.Transform.LocalPosition = new Vector3(first.X + column * ItemStep.X, first.Y - row * ItemStep.Y + layer * LayerOffsetY, 0);
            thing.GetInChildren<SpriteRenderer>()!.SortingOrder = layer * Side + row + 1;
            var item = new TrayItem(thing, Row + row, Column + column);
            construct?.Invoke(i, item);
            _items.Add(item);
        }
    }

    private float OnDamaged(Cell cell, DamageType damageType, DamageInfo damageInfo)
    {
        List<TrayItem> taken = damageType == DamageType.MatchingAdjacent
            ? Take(damageInfo.AdjacentDamageCount, item => item.Color.IsNoneOrEquals(damageInfo.Color))
            : damageType.IsSpecialCar() ? Take(1, item => cell.IsAt(item.Row, item.Column)) : [];
        if (taken.Count == 0)
            return -1;

        // What is taken in one wave leaves one after another.
        _damagedDelay = _damageId == Board.DamageId ? _damagedDelay + DamagedStep : 0;
        if (_damageId != Board.DamageId)
            Replay(ref _damagedAction, Body, AnimationConfig.Instance.FountainDamaged);
        _damageId = Board.DamageId;
        float time = 0;
        foreach (TrayItem item in taken)
        {
            time = CollectItem(item);
            _damagedDelay += DamagedStep;
        }
        if (_items.Count > 0)
            return time;
        DelayCall(time, OnEmpty);
        return time + DestroyDuration;
    }

    /// <summary>Takes things off the top, the last that was laid first.</summary>
    private List<TrayItem> Take(int count, Func<TrayItem, bool> accept)
    {
        var taken = new List<TrayItem>();
        for (int i = _items.Count - 1; i >= 0 && taken.Count < count; i--)
            if (accept(_items[i]))
                taken.Add(_items[i]);
        _items.RemoveAll(taken.Contains);
        return taken;
    }

    private float CollectItem(TrayItem item) => PlayCollect(item.Object, _damagedDelay, () =>
    {
        item.Object.Transform.SetParent(Game.Effects.Parent);
        Stage.Sound.Play("CollectTarget");
        Board.CountForGoal(Type);
        Board.RemoveColor(item.Color);
    });

    private void OnEmpty()
    {
        Stage.Sound.Play("ObstacleDestroyed");
        SpawnScore(0);
        RemoveFromCells();
        SetSortingOrder(SlidingOrder);
        Object.PlayAction(CreateRemoveTray(Object)).SetFinishType(FinishType.DestroyStageObject);
    }

    /// <summary>Jumps up and slides off to the nearer side.</summary>
    private static ActionX CreateRemoveTray(StageObject tray)
    {
        const float Jump = 0.5f;
        const float JumpTime = 0.1f;
        const float SlideTime = 0.3f;
        const float Beyond = 3;
        Vector3 place = tray.Transform.Position;
        Bounds view = Context.MainCamera!.Bounds;
        float side = place.X < 0 ? view.Left - Beyond : view.Right + Beyond;
        return Sequence.Create(
            Parallel.Create(
                Move1D.CreateMoveY(tray, LerpFloatController.Create(place.Y, place.Y + Jump, JumpTime)),
                Scale.Create(tray, 1, 2, JumpTime)),
            Scale.Create(tray, 2, 1.2f, JumpTime),
            Delay.Create(0.2f),
            Parallel.Create(
                Move1D.CreateMoveX(tray, LerpFloatController.Create(place.X, side, SlideTime, Easers.SineIn)),
                Fade.Create(tray, 1, 0, SlideTime)));
    }
}
