/*
 * Damages the cells of a lane one by one, as the car reaches them. TryMoveTo marks the start of a
 * drive in the MoveDamageController, UpdateMove asks it after each step, and it calls DamageCell
 * back for each new cell. DamageCell feeds two fields: _damageTime, which can hold back the exit,
 * and _isPlanting, which decides whether grass is sown.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>The police car: races through its whole lane and hits all that stands there. Once it has touched grass, it plants grass.</summary>
public sealed class PoliceCar : SpecialCar
{
    private const float LampFrameTime = 0.02f;
    private const float DeploySoundDelay = 0.5f;

    private readonly MoveDamageController _moveDamageController;
    private bool _isPlanting;
    private bool _isDeployMove = true;
    private float _damageTime;

    public PoliceCar() => _moveDamageController = new MoveDamageController(this, DamageCell);

    public override EntityType Type => EntityType.PoliceCar;

    private RoofLamps Lamps => field ??= new RoofLamps(Object.GetChild("Body")!, "red", "blue");

    protected override TripleSprite Sprites => EntityFactory.Instance.PoliceCars;

    protected override Template MoveEffect => EffectFactory.Instance.PoliceCarMove;

    protected override float Speed => MainGameConfig.PoliceCarSpeed;

    /// <summary>
    /// The exit lasts at least as long as the longest damage still playing: with 0.3 s from the
    /// base and 0.5 s left in _damageTime, it takes 0.5 s.
    /// </summary>
    protected override float ExitTime => MathF.Max(base.ExitTime, _damageTime);

    /// <summary>It drives over everything.</summary>
    public override void SetSortingOrder(int order) => base.SetSortingOrder(SortingOrders.MaxObjectAbove + 1);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // It may have left that cell already.
        _isPlanting = Board.GetCell(Row, Column)?.HasEntity(EntityType.Grass) == true;
        Object.PlayAction(Repeat.Create(Lamps.Flash(LampFrameTime)));
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        (Vector2 red, Vector2 blue) = Direction switch
        {
            Direction.Down => (new Vector2(39, 30), new Vector2(71, 30)),
            Direction.Up => (new Vector2(39, 38), new Vector2(71, 38)),
            _ => (new Vector2(45, 20), new Vector2(45, 39)),
        };
        Lamps.Place(Direction, red, blue);
    }

    protected override bool IsBlockedByCell(Cell cell) => false;

    protected override (Curve Curve, float Time) GetMove(MoveType moveType, bool isDeploy)
    {
        MainGameConfig config = MainGameConfig.Instance;
        return (isDeploy ? config.PoliceCarDeployMoveCurve : config.PoliceCarMoveCurve, config.PoliceCarMoveTime);
    }

    protected override bool TryMoveTo(float delay, Cell? nextCell, IMoveBlocker? moveBlocker, Callback callback)
    {
        // Must come before the base call, while cell and position are still those of the start:
        // the cells are counted from there.
        _moveDamageController.StartMove();
        return base.TryMoveTo(delay, nextCell, moveBlocker, callback);
    }

    protected override void OnStartMove()
    {
        DelayCall(_isDeployMove ? DeploySoundDelay : 0, static () => Stage.Sound.Play("PoliceCarMove"));
        _isDeployMove = false;
        PlayMoveEffect();
        // A thing over several cells takes one hit from each of its drives.
        Board.DamageId++;
    }

    protected override void UpdateMove(float seconds)
    {
        base.UpdateMove(seconds);
        // Counted down before the new hits, so that damage dealt in this frame keeps its full
        // time. A long frame can reach two cells, and then DamageCell runs twice.
        _damageTime = MathF.Max(_damageTime - seconds, 0);
        _moveDamageController.UpdateMove();
    }

    /// <summary>It vanishes at the edge of the board, as fast as it is.</summary>
    protected override void OnExit(Cell cell)
    {
        base.OnExit(cell);
        Board.Clip(Object);
    }

    private void DamageCell(Cell cell)
    {
        // The hit comes first, so the grass checks see what is left of the cell. The cell where
        // grass is first found just sets the flag; planting starts with the next one that has
        // room.
        _damageTime = MathF.Max(_damageTime, cell.OnDamaged(DamageType.PoliceCar, DamageInfo.SharedDamageOwner(this)));
        if (!_isPlanting)
            _isPlanting = cell.HasEntity(EntityType.Grass);
        else if (cell.EnableToAdd(EntityType.Grass))
            Grass.Plant(cell, isSwept: true);
    }
}
