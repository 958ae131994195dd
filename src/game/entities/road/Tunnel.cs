namespace Tesmer;

/// <summary>One end of a tunnel. Who drives in comes out at the other end a moment later, and drives on from there.</summary>
public sealed class Tunnel : Entity, IMoveBlocker
{
    private const float DriveTime = 0.2f;

    /// <summary>Ends that lead into one another: further on, nobody looks.</summary>
    private const int MaxDepth = 8;

    private static readonly string[] _lights = ["orange", "turquoise", "pink", "white", "lilac", "navy"];

    private static int _depth;

    private readonly List<Vehicle> _carriedVehicles = [];
    private Direction _direction = Direction.None;
    private (int Row, int Column) _otherPlace;
    private Tunnel? _other;

    public override EntityType Type => EntityType.Tunnel;

    /// <summary>Where one drives who drives in.</summary>
    public override Direction Direction => _direction;

    /// <summary>The other end.</summary>
    public Tunnel? Other => _other;

    public Direction ExitDirection => _direction.Reverse();

    public bool IsForceStop => false;

    public bool IsDisableMatching => false;

    /// <param name="otherPlace">Where the level has its other end.</param>
    public void Construct(Direction direction, (int Row, int Column) otherPlace)
    {
        (_direction, _otherPlace) = (direction, otherPlace);
        string view = direction.IsHorizontal() ? "side" : direction == Direction.Up ? "up" : "down";
        Show("Ground", $"fixtures/tunnel-ground-{view}");
        Show("Roof", $"fixtures/tunnel-roof-{view}");
        Board.Events.AddListener(MainGameEventID.TurnFinished, _carriedVehicles.Clear);

        void Show(string name, string picture)
        {
            SpriteRenderer part = Object.GetChild(name)!.Get<SpriteRenderer>()!;
            (part.Sprite, part.FlipX) = (Stage.Pictures.Get(picture), direction.IsLeft());
        }
    }

    /// <summary>Both ends of a tunnel carry the same light.</summary>
    public void Link(Tunnel other)
    {
        (_other, other._other) = (other, this);
        Sprite light = Stage.Pictures.Get($"fixtures/tunnel-light-{_lights[Board.All<Tunnel>().Count % _lights.Length]}");
        foreach (Tunnel end in (ReadOnlySpan<Tunnel>)[this, other])
            end.Object.GetChild("Light")!.Get<SpriteRenderer>()!.Sprite = light;
        Board.All<Tunnel>().Add(this);
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction.ToId(), _otherPlace.Row, _otherPlace.Column);

    /// <summary>The ground lies under the cars, the roof over them.</summary>
    public override void SetSortingOrder(int order)
    {
        Object.GetChild("Ground")!.Get<SpriteRenderer>()!.SortingOrder = SortingOrders.GetObjectBelow(Row);
        Object.GetChild("Roof")!.Get<SpriteRenderer>()!.SortingOrder = order + 4;
        Object.GetChild("Light")!.Get<SpriteRenderer>()!.SortingOrder = order + 5;
    }

    public override bool EnableToEnter(EntityType type, Direction direction) => direction == _direction && _other?.EnableToExit(type) == true;

    public override bool EnableToHint(Direction direction) => false;

    public override bool EnableToAdd(EntityType type) => type != EntityType.Smog && base.EnableToAdd(type);

    /// <summary>Nobody goes through a tunnel twice in a turn, unless an arrow has turned them meanwhile: so none drives in circles.</summary>
    public bool HasCarried(Vehicle vehicle) => _carriedVehicles.Contains(vehicle) || _other?._carriedVehicles.Contains(vehicle) == true;

    /// <summary>Lets a vehicle through this tunnel again, from both ends.</summary>
    public void Forget(Vehicle vehicle)
    {
        _carriedVehicles.Remove(vehicle);
        _other?._carriedVehicles.Remove(vehicle);
    }

    /// <summary>A police car drives over everything, and only falls in from the front.</summary>
    public bool IsBlock(Vehicle vehicle) => (vehicle.Type != EntityType.PoliceCar || vehicle.Direction == _direction) && !HasCarried(vehicle);

    public bool IsBlock(SpecialCarType specialCarType, Direction direction) => specialCarType != SpecialCarType.PoliceCar || direction == _direction;

    public BaseCell? GetNextStartCell(ref Direction direction)
    {
        if (_other == null)
            return null;
        direction = _other.ExitDirection;
        return _other.Cell;
    }

    public void OnVehicleEntered(Vehicle vehicle, Callback callback)
    {
        if (_other is not { } other)
        {
            callback();
            return;
        }
        _carriedVehicles.Add(vehicle);
        vehicle.Object.SetActive(false);
        DelayCall(DriveTime, () => other.Release(vehicle, callback));
    }

    private void Release(Vehicle vehicle, Callback callback)
    {
        vehicle.Object.SetActive(true);
        // A police car may have hit it in the dark.
        if (vehicle.Cell == null)
        {
            callback();
            return;
        }
        vehicle.TeleportTo(Cell!, ExitDirection);
        if (!vehicle.TryMove(ExitDirection, 0, callback))
            callback();
    }

    /// <summary>Whether somebody could drive out here.</summary>
    private bool EnableToExit(EntityType type)
    {
        if (_depth >= MaxDepth || Cell!.HasObject() || Board.GetNeighbourCell(Cell, ExitDirection) is not { } next)
            return false;
        _depth++;
        bool isFree = next.EnableToEnter(type, ExitDirection) && (_other!._direction != _direction || !IsApproached(next, type));
        _depth--;
        return isFree;
    }

    /// <summary>Whether somebody is about to drive in where another one would come out.</summary>
    private bool IsApproached(Cell? cell, EntityType type)
    {
        for (; cell != null; cell = Board.GetNeighbourCell(cell, ExitDirection))
        {
            if (cell.GetVehicle() is { } vehicle)
                return vehicle.MoveEnabled && vehicle.Direction == _direction;
            if (!cell.EnableToEnter(type, ExitDirection))
                return false;
        }
        return false;
    }
}
