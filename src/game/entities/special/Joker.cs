/*
 * Swaps the bus for a car of a fitting colour in the cell where it stops. A blocker that forces a
 * stop leads through OnHitBlocker to OnChange, the plain end of a move through OnMoveFinished.
 * _isChanged keeps the second from making another car when the first already has. GetChangeColor
 * uses no state of a bus, so it can be asked about any cell in advance.
 */
namespace Tesmer;

/// <summary>The rainbow bus: where it comes to rest, it turns into a car of the colour that fits there best.</summary>
public sealed class Joker : SpecialCar
{
    private const float StuckTime = 0.1f;

    /// <summary>
    /// Set only by a colour changer that was hit; while it is None, GetChangeColor decides.
    /// </summary>
    private EntityColor _changeColor = EntityColor.None;
    private bool _isChanged;

    public override EntityType Type => EntityType.Joker;

    public override int Score => Configs.JokerScore;

    protected override TripleSprite Sprites => EntityFactory.Instance.Jokers;

    protected override Template MoveEffect => EffectFactory.Instance.JokerMove;

    /// <summary>The colour that a bus takes which comes to rest on a cell; none when nothing there says one.</summary>
    /// <param name="direction">Where it drives.</param>
    public static EntityColor GetChangeColor(Cell endCell, Direction direction)
    {
        if (endCell.GetEntity(EntityType.ColorChanger) is { } changer)
            return changer.Color;
        Board board = endCell.Board;
        (int row, int column) = (endCell.Row, endCell.Column);
        (EntityColor color, int along) = Choose(direction);
        (EntityColor side, int across) = Choose(direction.GetLeft());
        // On a tie the line along the drive wins, as only a larger count across replaces it.
        if (across > along)
            color = side;

        // A goal beside it counts more than single cars.
        if (along <= 1 && across <= 1 && board.GetNeighbourTargetColor(row, column, direction) is not EntityColor.None and var target)
            return target;
        // From here on each step runs only if the ones before found no colour: the car ahead,
        // unless a container lies over it, then the neighbours, then a colour sought on the whole
        // board.
        if (color == EntityColor.None && board.GetNeighbourCell(endCell, direction) is { } ahead && !ahead.HasEntityAbove(EntityType.Container))
            color = ahead.GetCar()?.Color ?? EntityColor.None;
        if (color == EntityColor.None)
            color = board.GetNeighbourColor(row, column, direction);
        if (color == EntityColor.None)
            board.GetUniqueColor(out color);
        return color;

        // The cars ahead and behind count together when they are of one colour.
        (EntityColor Color, int Count) Choose(Direction way)
        {
            EntityColor front = EntityColor.None;
            EntityColor back = EntityColor.None;
            int frontCount = board.GetMatchingCount(row, column, way, ref front);
            int backCount = board.GetMatchingCount(row, column, way.Reverse(), ref back);
            // Red 1 ahead and red 1 behind give red 2. Red 1 ahead and blue 2 behind give blue 2,
            // and at equal counts the front wins.
            if (front == back)
                return (front, frontCount + backCount);
            return backCount > frontCount ? (back, backCount) : (front, frontCount);
        }
    }

    protected override bool TryMoveTo(float delay, Cell? nextCell, IMoveBlocker? moveBlocker, Callback callback)
    {
        // A bus that can't move changes where it stands after 0.1, so the move counts as made
        // either way.
        if (base.TryMoveTo(delay, nextCell, moveBlocker, callback))
            return true;
        DelayCall(StuckTime, () => OnMoveFinished(moveBlocker, callback));
        return true;
    }

    protected override void OnStartMove()
    {
        Stage.Sound.Play("JokerMove");
        PlayMoveEffect();
    }

    protected override void OnHitBlocker(IMoveBlocker moveBlocker, Callback callback)
    {
        // An arrow or a tunnel sends the bus on, so it must stay a bus.
        if (!moveBlocker.IsForceStop)
        {
            callback();
            return;
        }
        if (moveBlocker is ColorChanger changer)
            _changeColor = changer.Color;
        OnChange(callback);
    }

    protected override void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback)
    {
        StopMoveEffect();
        // Three ends: the drive goes on elsewhere, the car is already made and the bus just
        // leaves, or it changes first and leaves after the effect.
        if (moveBlocker is { IsForceStop: false })
            callback();
        else if (_isChanged)
            Leave();
        else
            OnChange(Leave);

        void Leave()
        {
            callback();
            Object.Destroy();
        }
    }

    protected override void OnExit(Cell cell)
    {
        base.OnExit(cell);
        SpawnScore(0, isSmall: false);
    }

    private void OnChange(Callback callback)
    {
        _isChanged = true;
        Stage.Sound.Play("JokerStop");
        Cell cell = Cell!;
        // The changer's colour goes first, and a random one steps in when the cell offers none, so
        // CreateCar isn't given None from the search.
        EntityColor color = _changeColor != EntityColor.None ? _changeColor : GetChangeColor(cell, Direction);
        if (color == EntityColor.None)
            color = Game.GetRandomColor();
        // The bus frees the cell before the new car is put there. It is only hidden, as it still
        // has to play the effect and run the callback; Leave destroys it.
        RemoveFromCell();
        Hide();
        Board.CreateCar(cell.Row, cell.Column, color, Direction);
        float time = PlayChangeColor(Sprites, EffectFactory.Instance.JokerChange);
        DelayCall(time, callback);
    }
}
