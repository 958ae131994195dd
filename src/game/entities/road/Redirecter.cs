/*
 * Turns a vehicle into the arrow's direction and lets it drive on from the same cell. IsBlock
 * catches it, OnVehicleEntered notes and turns it, and GetNextStartCell tells a path search the
 * same cell with the new direction. The list of noted vehicles makes IsBlock let them pass until
 * the turn finishes and clears it.
 */
namespace Tesmer;

/// <summary>An arrow that sends each vehicle another way, once a turn: so none drives in circles.</summary>
public class Redirecter : Entity, IMoveBlocker
{
    private const float TurnTime = 0.2f;

    private readonly List<Vehicle> _enteredVehicles = [];
    private Direction _direction = Direction.None;

    public override EntityType Type => EntityType.Redirecter;

    public override Direction Direction => _direction;

    public bool IsForceStop => false;

    public bool IsDisableMatching => false;

    protected StageObject Arrow => Object.GetChild("Arrow", includeInactive: true)!;

    public virtual void Construct(Direction direction)
    {
        Turn(direction);
        Board.Events.AddListener(MainGameEventID.TurnFinished, _enteredVehicles.Clear);
    }

    public override string Serialize() => LevelData.Serialize(Type, _direction);

    public override bool EnableToHint(Direction direction) => false;

    public bool IsBlock(Vehicle vehicle) => vehicle.CanBeRedirected && !Cell!.HasObject() && !_enteredVehicles.Contains(vehicle);

    /// <summary>
    /// No vehicle is at hand here to look up in the list, so a direction that already matches the
    /// arrow is what lets one pass.
    /// </summary>
    public bool IsBlock(SpecialCarType specialCarType, Direction direction) => direction != _direction && !Cell!.HasObject();

    public BaseCell? GetNextStartCell(ref Direction direction)
    {
        direction = _direction;
        return Cell;
    }

    public void OnVehicleEntered(Vehicle vehicle, Callback callback)
    {
        _enteredVehicles.Add(vehicle);
        // Turned here, it isn't where it was: tunnels may take it once more.
        foreach (Tunnel tunnel in Board.All<Tunnel>())
            tunnel.Forget(vehicle);
        Stage.Sound.Play("Redirecter");
        vehicle.SetDirection(_direction);
        DelayCall(TurnTime, callback);
    }

    /// <summary>
    /// Sets the field and the picture together, so that what players see agrees with where vehicles
    /// are sent.
    /// </summary>
    protected void Turn(Direction direction)
    {
        _direction = direction;
        Arrow.Transform.LocalRotation = direction.GetRotation();
    }
}
