/*
 * Moves the rollers of a board in one task at the end of a turn. TryMoveAll takes the four ways in
 * order and starts the next when the group before it has finished. Each roller goes through Move,
 * MoveTo and OnMoveFinished, and a tunnel leads from there through DriveThrough back to Move. The
 * callback is handed along this path and must be called once at its end, or the turn would not go
 * on.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Rolls on by a cell at the end of each turn, and flattens the car that stands there. At a wall it turns round.</summary>
public sealed class RoadRoller : Entity
{
    private const int MovePriority = 20;
    private const float SoundStep = 0.5f;
    private const float BackOffset = 0.2f;
    private const float MoveDuration = 0.2f;
    private const float TunnelTime = 0.2f;

    /// <summary>The ways in which they go, one after another.</summary>
    private static readonly Direction[] _ways = [Direction.Down, Direction.Left, Direction.Up, Direction.Right];

    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.RoadRoller;

    public override Direction Direction => _direction;

    public void Construct(Direction direction)
    {
        SetDirection(direction);
        // One task serves all the rollers. It copies the list at each run, because TryMoveAll
        // empties the one it is given.
        if (Board.IsFirst(Type))
            Board.AddTaskOnFinished(callback => TryMoveAll([.. Board.All<RoadRoller>()], 0, callback), MovePriority);
        Board.All<RoadRoller>().Add(this);
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction);

    /// <summary>All that head one way start together, the foremost first: it makes room for the next.</summary>
    private void TryMoveAll(List<RoadRoller> left, int way, Callback callback)
    {
        if (way == _ways.Length)
        {
            callback();
            return;
        }
        Direction direction = _ways[way];
        Vector3 ahead = direction.GetDeltaPosition(1);
        // Heading right, the key is the column, so rollers in columns 3 and 5 start as 5, 3. Equal
        // keys go by cell Id, which keeps the order the same each time.
        RoadRoller[] group = [.. left.Where(roller => roller._direction == direction)
            .OrderByDescending(roller => roller.Cell!.Column * ahead.X - roller.Cell.Row * ahead.Y)
            .ThenBy(static roller => roller.Cell!.Id)];
        // Taken out before they move, since a roller may turn round on its way: one that went down
        // and now heads up would otherwise move again with the Up group.
        left.RemoveAll(group.Contains);
        Board.Tasks.Do(group.Length, i => group[i].Move(Board.Tasks.OnTaskFinished), () => TryMoveAll(left, way + 1, callback));
    }

    private void Move(Callback callback)
    {
        Cell? next = FindNext();
        // It turns at most once. If both ways are shut, it stays where it is but keeps the new
        // direction, and tries that one first in the next turn.
        if (next == null)
        {
            SetDirection(_direction.Reverse());
            next = FindNext();
        }
        if (next == null)
            callback();
        else
            MoveTo(next, callback);
    }

    /// <summary>
    /// None stands both for the edge of the board and for a cell that doesn't let it in.
    /// </summary>
    private Cell? FindNext() => Board.GetNeighbourCell(Cell!, _direction) is { } next && next.EnableToEnter(Type, _direction) ? next : null;

    /// <summary>It takes its new cell at once, so that no other roller heads for it as well.</summary>
    private void MoveTo(Cell cell, Callback callback)
    {
        SoundTracker.PlaySound("RoadRoller", SoundStep);
        SetCell(cell);
        Board.DirtyOnFinished = true;
        SetSortingOrder(SortingOrders.GetObjectAbove(cell.Row) + 3);
        Vector3 start = Transform.Position;
        Vector3 back = start - _direction.GetDeltaPosition(BackOffset);
        StageObject trail = CreateTrail(start);
        // Actions.Move is named in full because plain Move is the method of this class. The two
        // steps of 0.2 s make up the 0.4 s after which the delayed call below ends the move.
        Object.PlayAction(Sequence.Create(
            Actions.Move.Create(Object, start, back, MoveDuration),
            Actions.Move.Create(Object, back, cell.Position, MoveDuration)));
        DelayCall(2 * MoveDuration, () =>
        {
            // The trail fades by itself for another second; the roller doesn't wait for it.
            trail.PlayAction(Sequence.Create(Fade.Create(trail, 1, 0, 1), CallFunc.Create(trail.Destroy)));
            OnMoveFinished(cell, callback);
        });
    }

    private void OnMoveFinished(Cell cell, Callback callback)
    {
        // It flattens a car with all that holds it, but not what another vehicle has left behind.
        if (cell.HasEntity(EntityType.Car))
        {
            cell.BrowseEntitiesTopDown(entity =>
            {
                // The roller has stood in this cell since MoveTo, so it must leave itself out.
                // What lies in layers below Object is spared.
                if (entity != this && entity.Layer >= EntityLayer.Object)
                    entity.OnDamaged(DamageType.RoadRoller, DamageInfo.SharedDamageOwner(this));
                return false;
            });
        }
        SetSortingOrder(SortingOrders.GetObject(cell.Row));
        // An arrow comes before a tunnel, and just turns the roller for its next move. A tunnel
        // without another end counts as plain road.
        if (cell.GetEntity(static entity => entity is Redirecter) is { } arrow)
            SetDirection(arrow.Direction);
        else if (cell.GetEntity(EntityType.Tunnel) is Tunnel { Other: { } other })
        {
            DriveThrough(other, callback);
            return;
        }
        callback();
    }

    private void DriveThrough(Tunnel exit, Callback callback)
    {
        // Hidden for 0.2 s, then it rolls on out of the exit in the same turn. It hits nothing in
        // the exit cell itself, since OnMoveFinished runs for the cell after it.
        Object.SetActive(false);
        DelayCall(TunnelTime, () =>
        {
            Object.SetActive(true);
            SetCell(exit.Cell!);
            Transform.Position = exit.Position;
            SetDirection(exit.ExitDirection);
            Move(callback);
        });
    }

    private void SetDirection(Direction direction)
    {
        _direction = direction;
        Object.GetChild("Body")!.GetChild("Picture")!.Get<SpriteRenderer>().SetSprite(EntityFactory.Instance.RoadRollers, direction);
    }

    /// <summary>What it leaves on the road.</summary>
    private StageObject CreateTrail(Vector3 start)
    {
        StageObject trail = EntityFactory.AddPart(Board.Object, "vehicles/road-roller-trail", SortingOrders.GetObjectBelow(0) - 1);
        // Half a cell ahead of the start: the trail lies across the border between the old cell
        // and the new one.
        trail.Transform.Position = start + _direction.GetDeltaPosition(Board.CellSize / 2);
        trail.Transform.LocalRotation = _direction.GetRotation();
        trail.PlayAction(Fade.Create(trail, 0, 1, 2 * MoveDuration));
        return trail;
    }
}
