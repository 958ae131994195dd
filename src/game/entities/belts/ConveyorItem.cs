using Tesmer.Actions;

namespace Tesmer;

/// <summary>A cell of a belt. Cars that drive onto it are locked to it for good.</summary>
public sealed class ConveyorItem : Entity, IMoveBlocker
{
    private const float LockTime = 0.2f;

    private readonly List<Entity> _entities = [];
    private ConveyorItem _next = null!;
    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.Conveyor;

    /// <summary>Where the belt runs from here.</summary>
    public override Direction Direction => _direction;

    /// <summary>What a level writes into the first cell of a belt.</summary>
    public string Text { private get; set; } = "\"";

    public bool IsForceStop => true;

    public bool IsDisableMatching => false;

    public void Construct(ConveyorItem next)
    {
        _next = next;
        _direction = Cell!.GetDirectionTo(next.Cell!);
    }

    public override string Serialize() => Text;

    public override bool EnableToEnter(EntityType type, Direction direction) => type != EntityType.RoadRoller;

    public override bool EnableToAdd(EntityType type) => type != EntityType.Grass && base.EnableToAdd(type);

    public bool IsBlock(Vehicle vehicle) => vehicle.Type is EntityType.Car or EntityType.Joker;

    public bool IsBlock(SpecialCarType specialCarType, Direction direction) => specialCarType is SpecialCarType.None or SpecialCarType.Joker;

    public BaseCell? GetNextStartCell(ref Direction direction) => null;

    /// <summary>A rainbow bus has become a car by now: that one is locked.</summary>
    public void OnVehicleEntered(Vehicle vehicle, Callback callback)
    {
        if ((vehicle is Joker ? Cell!.GetCar() : vehicle) is { } locked)
            Lock(locked);
        DelayCall(LockTime, callback);
    }

    public void OnBoardLoaded()
    {
        if (Cell!.GetVehicle() is Car or Joker)
            Lock(Cell.GetVehicle()!);
    }

    /// <summary>Takes up all that stands here. Answers whether there was anything.</summary>
    public bool Lift()
    {
        Cell cell = Cell!;
        cell.BrowseEntities(entity =>
        {
            // A trailer goes where its truck goes.
            if (entity.Layer >= EntityLayer.Object && entity is not Trailer)
                _entities.Add(entity);
            return false;
        });
        foreach (Entity entity in _entities)
            entity.RemoveFromCell();
        return _entities.Count > 0;
    }

    /// <summary>Puts it into the next cell, and shows how it gets there.</summary>
    public void PutDown(float duration)
    {
        Vector3 way = _next.Position - Position;
        foreach (Entity entity in _entities)
        {
            // A lift truck has put its box down already.
            if (entity.Cell == null)
                _next.Cell!.Add(entity);
            // What rides on another thing comes along with it.
            if (entity.Transform.Parent == Board.Transform)
                entity.Object.PlayAction(Move.Create(entity.Object, entity.Transform.Position, entity.Transform.Position + way, duration));
            if (entity is Car or Joker)
                DelayCall(duration, () => (entity.OrNone() as Vehicle)?.SetDirection(_next._direction));
        }
        _entities.Clear();
    }

    private void Lock(Vehicle vehicle)
    {
        vehicle.SetDirection(_direction);
        vehicle.IncreaseMoveDisabled();
        EntityFactory.AddPart(vehicle.Object, "fixtures/conveyor-lock", 9);
    }
}
