namespace Tesmer;

/// <summary>Holds for good what drives onto it from one side. No level places it: the rules of a mode do. Police cars don't care.</summary>
public sealed class MoveBlocker : Entity, IMoveBlocker
{
    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.MoveBlocker;

    /// <summary>Where those drive that it stops; none stops nothing.</summary>
    public override Direction Direction => _direction;

    public bool IsForceStop => true;

    public bool IsDisableMatching => false;

    public void Construct(Direction direction) => _direction = direction;

    public bool IsBlock(Vehicle vehicle) => vehicle is not PoliceCar && IsStopped(vehicle.Direction);

    public bool IsBlock(SpecialCarType specialCarType, Direction direction) => specialCarType != SpecialCarType.PoliceCar && IsStopped(direction);

    public BaseCell? GetNextStartCell(ref Direction direction) => null;

    /// <summary>Nothing takes this hold back.</summary>
    public void OnVehicleEntered(Vehicle vehicle, Callback callback)
    {
        vehicle.IncreaseMoveDisabled();
        callback();
    }

    private bool IsStopped(Direction direction) => _direction != Direction.None && direction == _direction;
}
