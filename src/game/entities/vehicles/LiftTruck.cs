/*
 * Runs a truck in two states, told apart by _box: empty, it looks for a box whenever a drive ends;
 * once LinkBox has set _box, it stays loaded. From then on the box counts in blocking, in the exit
 * and in the cells that are taken. During a drive the box is a child of the truck, and PutDown
 * gives it back to the board when the drive ends or the truck leaves.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Picks up a box that is ready ahead of it, and carries it off the board on its fork: the box stands one cell ahead of it.</summary>
public sealed class LiftTruck : Vehicle
{
    public const float LinkBoxDuration = 0.1f;

    private LiftTruckBox? _box;

    public override EntityType Type => EntityType.LiftTruck;

    protected override TripleSprite Sprites => EntityFactory.Instance.LiftTrucks;

    protected override SpriteRenderer? VehicleRenderer => Body.GetChild("Picture")!.Get<SpriteRenderer>();

    protected override int ExitDistance => _box == null ? 1 : 2;

    private StageObject Body => Object.GetChild("Body")!;

    private StageObject Lamp => Body.GetChild("Lamp", includeInactive: true)!;

    public void Construct(Direction direction)
    {
        SetDirection(direction);
        if (Board.IsFirst(Type))
            Board.Events.AddListener(MainGameEventID.BoardLoaded, OnBoardLoaded);
        Board.All<LiftTruck>().Add(this);
    }

    /// <summary>Pushes its fork under the box and lifts it.</summary>
    public void LinkBox(LiftTruckBox box, Callback? callback)
    {
        // The push takes 0.09 s of the 0.1 s, so it is over when OnLink is called. The box is
        // marked as taken at once, not after the delay, so that another truck that stops before it
        // meanwhile passes it over.
        const float PushTime = 0.9f * LinkBoxDuration;
        (_box, box.IsTaken) = (box, true);
        Lamp.SetActive(true);
        Vector3 rest = Body.Transform.LocalPosition;
        Vector3 push = Direction.GetDeltaPosition(Direction.IsHorizontal() ? 0.18f : 0.12f);
        Body.PlayAction(Move.Create(Body, rest, rest + push, PushTime, local: true));
        DelayCall(LinkBoxDuration, () => box.OnLink(callback));
    }

    public override void OnEntered()
    {
        if (_box != null && Board.GetNeighbourCell(Cell!, Direction) is { } ahead)
            _box.SetCell(ahead);
    }

    public override void OnLeft() => _box?.RemoveFromCell();

    /// <summary>The box must find room as well. It may still stand to the side, when an arrow has turned the truck.</summary>
    protected override bool IsBlockedByCell(Cell cell)
    {
        // The cell where its own box stands isn't tested, or the box would block its own truck.
        // With the truck in column 2 and the box in column 3, heading right, column 4 decides. At
        // the edge there is no cell beyond, and nothing more is asked.
        if (_box == null)
            return base.IsBlockedByCell(cell);
        return _box.Cell != cell && base.IsBlockedByCell(cell)
            || Board.GetNeighbourCell(cell, Direction) is { } beyond && base.IsBlockedByCell(beyond);
    }

    protected override void OnStartMove()
    {
        Stage.Sound.Play("CarMoveOuts", 0);
        if (_box == null)
            return;
        // Parent first, then place, since the place is measured from the truck. This also brings a
        // box that stood to the side round to the front.
        _box.Transform.SetParent(Transform);
        _box.Transform.LocalPosition = Direction.GetDeltaPosition(Configs.BoardCellSize);
    }

    protected override void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback)
    {
        PutDown();
        if (_box == null && Cell is { } cell && Board.GetNeighbourCell(cell, Direction)?.Object is LiftTruckBox { Ready: true, IsTaken: false } box)
            LinkBox(box, callback);
        else
            callback();
    }

    /// <summary>It stops so that the box stands on the last cell.</summary>
    protected override Vector3 GetExitPosition(Cell exitCell) =>
        exitCell.Position - (_box == null ? default : Direction.GetDeltaPosition(Board.CellSize));

    protected override void Leave(Cell cell, Callback callback)
    {
        PutDown();
        if (_box == null)
        {
            base.Leave(cell, callback);
            return;
        }
        // The base gets an empty callback and the box the real one, so that it isn't called by
        // both.
        LiftTruckBox box = _box;
        base.Leave(cell, static () => { });
        box.OnLiftTruckExited(callback);
    }

    protected override void OnDirectionChanged()
    {
        base.OnDirectionChanged();
        Body.GetChild("Fork", includeInactive: true)!.SetActive(Direction == Direction.Up);
        (Vector2 place, string picture) = Direction switch
        {
            Direction.Left => (new Vector2(73, 26), "side"),
            Direction.Right => (new Vector2(37, 26), "side"),
            Direction.Up => (new Vector2(54, 34), "up"),
            _ => (new Vector2(55, 17), "up"),
        };
        Lamp.Get<SpriteRenderer>()!.Sprite = Stage.Pictures.Get($"vehicles/lift-truck-lamp-{picture}");
        // The lamp hangs on the body, which sits at the feet, so Feet is taken off: for Up, (54,
        // 34) is (-0.01, 0.21) from the middle of the cell and (-0.01, 0.63) from the body.
        Lamp.Transform.LocalPosition = EntityFactory.InCell(place) - EntityFactory.Feet;
    }

    /// <summary>Each truck tells the first pad ahead from where it will come.</summary>
    private void OnBoardLoaded()
    {
        // One call serves the whole list, which is why Construct doesn't add a listener for each
        // truck.
        foreach (LiftTruck truck in Board.All<LiftTruck>())
        {
            (int row, int column) = (truck.Row, truck.Column);
            LiftTruckBox? box = null;
            // Other things on the way don't end the search; the nearest box does. If two trucks
            // find the same box, the later one in the list tells it last.
            for (int i = 1; box == null && i < Configs.BoardMaxColumn; i++)
            {
                truck.Direction.Move(ref row, ref column);
                box = Board.GetCell(row, column)?.Object as LiftTruckBox;
            }
            box?.SetDirection(truck.Direction);
        }
    }

    /// <summary>The box goes its own ways again.</summary>
    private void PutDown() => _box?.Transform.SetParent(Board.Transform);
}
