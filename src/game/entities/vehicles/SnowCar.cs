/*
 * Damages the Snow entity of cells that a MoveDamageController hands back, which TryMoveTo starts
 * and UpdateMove advances after the base has placed the car for the frame.
 */
namespace Tesmer;

/// <summary>The snow plough clears the snow of each cell that it reaches.</summary>
public sealed class SnowCar : Vehicle
{
    private readonly MoveDamageController _moveDamageController;

    public SnowCar() => _moveDamageController = new MoveDamageController(this, cell =>
        cell.GetEntity(EntityType.Snow)?.OnDamaged(DamageType.SnowCar, DamageInfo.SharedDamageOwner(this)));

    public override EntityType Type => EntityType.SnowCar;

    protected override TripleSprite Sprites => EntityFactory.Instance.SnowCars;

    protected override bool TryMoveTo(float delay, Cell? nextCell, IMoveBlocker? moveBlocker, Callback callback)
    {
        // Comes before the base call, because that one already takes the car out of its cell and
        // seats it at the end of the drive.
        _moveDamageController.StartMove();
        return base.TryMoveTo(delay, nextCell, moveBlocker, callback);
    }

    protected override void UpdateMove(float seconds)
    {
        base.UpdateMove(seconds);
        _moveDamageController.UpdateMove();
    }

    protected override void OnExit(Cell cell) => SpawnScore(0);
}
