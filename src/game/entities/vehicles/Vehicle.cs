using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Anything that drives on the board: straight on, as far as it can, one direction at a time. It takes its new cell when it
/// starts, so that the next one in the line already finds the road free.
/// </summary>
public abstract partial class Vehicle : Entity
{
    private const float DrainTime = 0.4f;

    private Direction _direction = Direction.None;
    private int _moveDisabledCount;

    public override Direction Direction => _direction;

    public override int Score => MainGameConfig.Instance.VehicleScore;

    /// <summary>Whether it drives at all now: locks, ice and belts hold it.</summary>
    public virtual bool MoveEnabled => _moveDisabledCount < 1;

    /// <summary>Whether the board may ask it to drive; some drive by rules of their own.</summary>
    public virtual bool TryMoveEnabled => true;

    public virtual bool CanMatch => false;

    public virtual bool CanBeRedirected => true;

    /// <summary>The effect that it leaves behind while it drives; it turns with the vehicle.</summary>
    protected StageObject? Wake
    {
        get;
        set
        {
            field = value;
            TurnWake();
        }
    }

    /// <summary>Its pictures, seen from the front, the side and behind.</summary>
    protected abstract TripleSprite Sprites { get; }

    protected virtual SpriteRenderer? VehicleRenderer => Object.GetInChildren<SpriteRenderer>();

    public void IncreaseMoveDisabled() => _moveDisabledCount++;

    public void DecreaseMoveDisabled() => _moveDisabledCount--;

    /// <summary>Holds it from matching, as <see cref="IncreaseMoveDisabled"/> holds it from driving.</summary>
    public virtual void IncreaseMatchDisabled() { }

    public virtual void DecreaseMatchDisabled() { }

    public void SetDirection(Direction direction)
    {
        if (direction == _direction)
            return;
        _direction = direction;
        TurnWake();
        OnDirectionChanged();
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction);

    /// <summary>
    /// Drives as far as it can, if it heads that way and is free. Answers whether it drives; only then it calls back, once,
    /// when the drive and all that follows from it is over.
    /// </summary>
    public bool TryMove(Direction direction, float delay, Callback callback)
    {
        if (direction != _direction || !MoveEnabled)
            return false;
        Cell? end = null;
        IMoveBlocker? blocker = null;
        for (Cell? next = Board.GetNeighbourCell(Cell!, direction); next != null; next = Board.GetNeighbourCell(next, direction))
        {
            if (IsBlockedByCell(next) || !CanMoveToCell(next))
                break;
            end = next;
            if (next.GetComponent<IMoveBlocker>() is { } found && found.IsBlock(this))
            {
                blocker = found;
                break;
            }
        }
        _driveCallback = callback;
        return TryMoveTo(delay, end, blocker, callback);
    }

    /// <summary>Jumps to another cell and heads another way.</summary>
    public virtual void TeleportTo(Cell cell, Direction direction)
    {
        SetCell(cell);
        Transform.Position = cell.Position;
        SetDirection(direction);
    }

    public override void OnPlay(bool isTutorial) => _isMoved = true;

    /// <summary>The board is about to ask all vehicles that head its way to drive: the last moment at which they all stand.</summary>
    public virtual void CheckForMove() { }

    protected virtual bool IsBlockedByCell(Cell cell) =>
        !cell.EnableToEnter(Type, _direction) || cell.GetEntity(EntityType.Tunnel) is Tunnel tunnel && tunnel.HasCarried(this);

    protected virtual bool CanMoveToCell(Cell cell) => true;

    protected virtual bool TryMoveTo(float delay, Cell? nextCell, IMoveBlocker? moveBlocker, Callback callback)
    {
        if (nextCell == null)
        {
            if (Cell!.IsExit(_direction))
            {
                Leave(Cell, callback);
                return true;
            }
            _isMoved = true;
            return false;
        }

        RemoveFromCell();
        if (moveBlocker != null)
        {
            nextCell.Add(this);
            MoveTo(delay, nextCell.Position, MoveType.In, () => OnHitBlocker(moveBlocker, () =>
                moveBlocker.OnVehicleEntered(this, () => OnMoveFinished(moveBlocker, callback))));
        }
        else if (nextCell.IsExit(_direction))
        {
            // It knows the cell that it leaves by, but no longer stands there.
            Cell = nextCell;
            MoveTo(delay, GetExitPosition(nextCell), MoveType.Out, () => Leave(nextCell, callback));
        }
        else
        {
            nextCell.Add(this);
            MoveTo(delay, nextCell.Position, MoveType.InBack, () => OnMoveFinished(null, callback));
        }
        return true;
    }

    /// <summary>Where it is when it begins to leave by a cell.</summary>
    protected virtual Vector3 GetExitPosition(Cell exitCell) => exitCell.Position;

    /// <summary>Lets an old colour drain away over the new one, and answers how long that takes.</summary>
    /// <param name="sprites">What is seen draining.</param>
    protected float PlayChangeColor(TripleSprite sprites, Template effect)
    {
        Vector3 position = Position;
        var old = new StageObject("OldColor", Game.Effects.Parent);
        old.Transform.Position = position;
        FilledSprite filled = old.Add<FilledSprite>();
        filled.Construct(sprites.Get(Direction), Configs.BoardCellSize, FillOriginType.Bottom, 1, Direction.IsLeft());
        old.PlayAction(Sequence.Create(
            CallFuncFloat.Create(LerpFloatController.Create(1, 0, DrainTime, Easers.CubeOut), amount => filled.FillAmount = amount), old.Destroy));
        DelayCall(DrainTime / 4, () => Game.Effects.Create(effect, position));
        return DrainTime;
    }

    /// <summary>Changes what a vehicle does on hitting something that stops it.</summary>
    protected virtual void OnHitBlocker(IMoveBlocker moveBlocker, Callback callback) => callback();

    protected virtual void OnStartMove() { }

    /// <summary>The drive is over, and what stopped it has done its work.</summary>
    protected virtual void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback) => callback();

    /// <summary>It leaves the board by a cell: time to count it.</summary>
    protected virtual void OnExit(Cell cell) { }

    protected virtual void OnDirectionChanged() => VehicleRenderer?.SetSprite(Sprites, _direction);

    /// <summary>The effect stays where it is and plays out.</summary>
    protected void LeaveWake()
    {
        if (Wake.OrNone() is { } wake)
        {
            wake.Transform.SetParent(Game.Effects.Parent);
            wake.GetInChildren<ParticleSystem>()?.Stop();
        }
        Wake = null;
    }

    /// <summary>Leaves the board by a cell. It calls back when the board may go on.</summary>
    protected virtual void Leave(Cell cell, Callback callback)
    {
        RemoveFromCell();
        OnExit(cell);
        DriveOff(callback);
    }

    /// <summary>The effects are made for a drive to the right.</summary>
    private void TurnWake()
    {
        if (Wake is not { } wake)
            return;
        wake.SetFlipX(_direction.IsLeft());
        wake.Transform.LocalRotation = _direction.IsHorizontal() ? 0 : _direction.GetRotation();
    }
}
