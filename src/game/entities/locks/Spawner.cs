/*
 * Stops a car or joker on its square and puts a marker on that cell, picked by the entity type
 * that Construct has set. The two IsBlock overloads say which vehicles it holds; OnVehicleEntered
 * then creates the marker and hands it the callback. A Locker2Spawner differs: it holds clowns
 * too, is gone after one marker, and can be destroyed by a special car.
 */
namespace Tesmer;

/// <summary>A square that puts something onto each car that drives in: a chain, a bubble, ice. The car stops there.</summary>
public sealed class Spawner : Entity, IMoveBlocker
{
    private EntityType _entityType = EntityType.None;

    public override EntityType Type => _entityType;

    public bool IsForceStop => true;

    public bool IsDisableMatching => _entityType is EntityType.SleeperSpawner or EntityType.IceSpawner;

    /// <summary>The one with strong locks has a single one to give.</summary>
    private bool IsOnce => _entityType == EntityType.Locker2Spawner;

    public void Construct(EntityType entityType) => _entityType = entityType;

    public override bool EnableToHint(Direction direction) => !IsDisableMatching;

    public bool IsBlock(Vehicle vehicle) => vehicle.Type is EntityType.Car or EntityType.Joker || IsOnce && vehicle.Type == EntityType.Clown;

    public bool IsBlock(SpecialCarType specialCarType, Direction direction) => specialCarType switch
    {
        SpecialCarType.None or SpecialCarType.Joker => true,
        SpecialCarType.Clown => IsOnce,
        _ => false,
    };

    public BaseCell? GetNextStartCell(ref Direction direction) => null;

    public void OnVehicleEntered(Vehicle vehicle, Callback callback)
    {
        Cell cell = Cell!;
        Marker marker = _entityType switch
        {
            EntityType.SleeperSpawner => Board.CreateMarker<Sleeper>(cell.Row, cell.Column),
            EntityType.IceSpawner => Board.CreateMarker<Ice>(cell.Row, cell.Column),
            EntityType.Locker2Spawner => Board.CreateMarker<Locker2>(cell.Row, cell.Column),
            _ => Board.CreateMarker<Locker>(cell.Row, cell.Column, static locker => locker.Construct(1)),
        };
        // The callback is passed on to the marker and not called here, so when the turn goes on is
        // up to OnSpawned.
        marker.OnSpawned(callback);
        if (!IsOnce)
            return;
        RemoveFromCell();
        Object.Destroy();
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (!IsOnce || !damageType.IsSpecialCar())
            return -1;
        // SpawnScore reads its position at once, so it comes before RemoveFromCell, while the cell
        // still gives the place.
        Stage.Sound.Play("ObstacleDestroyed");
        SpawnScore(0);
        RemoveFromCell();
        return PlayDestroyed();
    }
}
