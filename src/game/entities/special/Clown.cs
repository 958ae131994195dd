/*
 * Ends the drive of the tow truck and clears cars away with it. OnMoveFinished takes the truck off
 * its cell and damages that cell, Tow then gathers cars and damages the neighbours, and DriveBack
 * pulls the chain off the board. The callback is handed along this path and runs only after the
 * way back. _damageTime carries the longest damage time of the neighbours into ExitTime.
 */
namespace Tesmer;

/// <summary>The tow truck: where it comes to rest, it hooks the cars ahead and beside it and drives back with them.</summary>
public sealed class Clown : SpecialCar
{
    private const float MinHitTime = 0.1f;
    private const float MaxHitTime = 0.2f;

    private float _damageTime;

    public override EntityType Type => EntityType.Clown;

    protected override TripleSprite Sprites => EntityFactory.Instance.Clowns;

    protected override Template MoveEffect => EffectFactory.Instance.ClownMove;

    protected override float ExitTime => MathF.Max(base.ExitTime, _damageTime);

    /// <summary>
    /// A truck that can't move still does its work on the spot, so this returns true:
    /// OnMoveFinished has taken over the callback.
    /// </summary>
    protected override bool TryMoveTo(float delay, Cell? nextCell, IMoveBlocker? moveBlocker, Callback callback)
    {
        if (!base.TryMoveTo(delay, nextCell, moveBlocker, callback))
            OnMoveFinished(moveBlocker, callback);
        return true;
    }

    protected override void OnStartMove()
    {
        SoundManager.PlaySingleSound("ClownMove");
        PlayMoveEffect();
    }

    protected override void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback)
    {
        StopMove();
        // Blockers such as an arrow or a tunnel only interrupt the drive, so the truck stays whole
        // and hooks nothing yet.
        if (moveBlocker is { IsForceStop: false })
        {
            callback();
            return;
        }
        Stage.Sound.Play("ClownStop");
        Game.Effects.Create(EffectFactory.Instance.ClownActive, Position);
        // Kept here, because Hit and Tow need the cell after the truck has left it.
        Cell cell = Cell!;
        RemoveFromCell();
        // Raised once per stop, so the hits on this cell and on its neighbours fall under the same
        // id.
        Board.DamageId++;
        float time = Hit(cell);
        SelfDelayCall(Math.Clamp(time, MinHitTime, MaxHitTime), () => Tow(cell, callback));
    }

    protected override void OnExit(Cell cell)
    {
        SoundManager.StopSound("ClownMove");
        base.OnExit(cell);
        Board.Clip(Object);
    }

    private void StopMove()
    {
        SoundManager.StopSound("ClownMove");
        StopMoveEffect();
    }

    private float Hit(Cell cell) => cell.OnDamaged(DamageType.TowTruck, DamageInfo.SharedDamageOwner(this));

    private void Tow(Cell cell, Callback callback)
    {
        var towed = new List<Car>();
        Cell? ahead = Board.GetNeighbourCell(cell, Direction);
        // Asked before the loop, since Take removes that car from its cell.
        bool isAheadTowed = ahead?.HasCar() == true;
        foreach (Direction way in (ReadOnlySpan<Direction>)[Direction, Direction.GetLeft(), Direction.GetRight(), Direction.Reverse()])
        {
            if (Board.GetNeighbourCell(cell, way) is not { } beside)
                continue;
            // The car behind isn't towed, as the truck drives that way, but its cell is damaged
            // like the others. Cars are taken before the hit, so it no longer finds them in the
            // cell.
            if (way != Direction.Reverse() && beside.GetCar() is { } car)
                towed.Add(Take(car));
            _damageTime = MathF.Max(_damageTime, Hit(beside));
        }
        DriveBack(cell, towed, isAheadTowed, callback);
    }

    private Car Take(Car car)
    {
        Vector3 position = car.Position;
        car.BreakOff();
        car.RemoveFromCell();
        Board.Events.Broadcast(MainGameEventID.CarRemoved, car, CarRemovedType.DestroyedBySpecialCar);
        Game.AddScore(car.Score, position, EffectFactory.Instance.GetScoreColor(car.Color), isSmall: false);
        return car;
    }

    private void DriveBack(Cell cell, List<Car> towed, bool isAheadTowed, Callback callback)
    {
        float cellSize = Board.CellSize;
        Direction back = Direction.Reverse();
        // Far enough for the whole chain: with three cars the truck ends four cells past the last
        // one, and the third car, three cells behind it, is still one cell past.
        Vector3 end = Board.GetLastCell(cell, back).Position + back.GetDeltaPosition((towed.Count + 1) * cellSize);
        SetSortingOrder(SortingOrders.MaxObjectAbove + 1);
        for (int i = 0; i < towed.Count; i++)
        {
            Car car = towed[i];
            int place = i + 1;
            // The one ahead hangs on the hook already; the others join the chain one after another.
            float delay = (isAheadTowed ? i : i + 1) * cellSize / Speed;
            SelfDelayCall(delay, () => Pull(car, back, place * cellSize));
        }
        float started = Stage.Time.Now;
        MoveTo(0, end, MoveType.In, () =>
        {
            StopMove();
            // The damage ran on during the drive, so only the rest counts: 1.0 less a drive of 0.7
            // leaves 0.3. ExitTime takes the larger value, so a negative rest does no harm.
            _damageTime -= Stage.Time.Now - started;
            DelayCall(ExitTime, callback);
            Object.Destroy();
        });
        // With the effect that it has begun to leave behind.
        Board.Clip(Object);
    }

    /// <summary>Hooks a car behind the truck.</summary>
    /// <param name="way">Where the truck drives.</param>
    private void Pull(Car car, Direction way, float distance)
    {
        car.SetDirection(way);
        car.SetSortingOrder(SortingOrders.MaxObjectAbove + 1);
        Board.Clip(car.Object);
        car.Transform.SetParent(Transform);
        // Set after the parent, so the car hangs at its distance from where the truck is now and
        // moves along with it.
        car.Transform.Position = Transform.Position - way.GetDeltaPosition(distance);
    }
}
