namespace Tesmer;

/// <summary>
/// What becomes of a car that is sent from a launch pad, before it is sent: it drives in the mind, by the rules of <see cref="Vehicle"/>
/// and <see cref="IMoveBlocker"/>. Paint changes its colour on the way, arrows and tunnels send it on, locks and belts hold it.
/// </summary>
public sealed class Forecast
{
    private readonly Board _board;

    /// <summary>The arrows and tunnels that it has met: none sends it on twice.</summary>
    private readonly List<IMoveBlocker> _met = [];

    private SpecialCarType _type;
    private bool _isHeld;
    private bool _canMatch = true;

    public Forecast(Cell pad, CarType car)
    {
        _board = pad.Board;
        _type = car.ToSpecialCarType();
        (End, Direction, Color) = (pad, pad.GetDeployDirection(), car.GetEntityColor());
        Drive();
        LaneEnd ??= End;
        if (_type == SpecialCarType.Joker && !Leaves)
            Color = Joker.GetChangeColor(End, Direction);
    }

    /// <summary>How far it drives before anything sends it elsewhere.</summary>
    public Cell LaneEnd { get; private set; }

    /// <summary>Where it comes to rest, or leaves the board.</summary>
    public Cell End { get; private set; }

    /// <summary>Where it drives last.</summary>
    public Direction Direction { get; private set; }

    /// <summary>
    /// The colour with which it arrives, also that of the car into which a rainbow bus turns; none for other special cars, and when chance decides.
    /// </summary>
    public EntityColor Color { get; private set; }

    public bool Leaves { get; private set; }

    /// <summary>Finds the cars that it will match.</summary>
    public bool GetMatchingCars(List<Car> cars)
    {
        cars.Clear();
        return _canMatch && !Leaves && _board.GetMatchingCars(Color, _isHeld ? Direction.None : Direction, End.Row, End.Column, cars);
    }

    private void Drive()
    {
        while (_board.GetNeighbourCell(End, Direction) is { } next)
        {
            IMoveBlocker? blocker = next.GetComponent<IMoveBlocker>();
            if (!CanEnter(next, blocker))
                return;
            End = next;
            if (blocker is ColorChanger paint)
                TakeColor(paint);
            else if (blocker is { IsForceStop: true } && blocker.IsBlock(_type, Direction))
            {
                (_isHeld, _canMatch) = (true, !blocker.IsDisableMatching);
                return;
            }
            else if (blocker is { IsForceStop: false })
                Follow(blocker);
        }
        Leaves = true;
    }

    private bool CanEnter(Cell cell, IMoveBlocker? blocker) => _type == SpecialCarType.PoliceCar
        || cell.EnableToEnter(_type.ToEntityType(), Direction) && !(blocker is Tunnel && _met.Contains(blocker));

    /// <summary>A rainbow bus turns into a car here, which drives on.</summary>
    private void TakeColor(ColorChanger paint)
    {
        if (_type is SpecialCarType.None or SpecialCarType.Joker)
            (_type, Color) = (SpecialCarType.None, paint.Color);
    }

    /// <summary>An arrow or a tunnel sends it on.</summary>
    private void Follow(IMoveBlocker blocker)
    {
        // Only a police car comes to an arrow on which something stands: it isn't turned there.
        if (_met.Contains(blocker) || (blocker is Redirecter ? End.HasObject() : !blocker.IsBlock(_type, Direction)))
            return;
        Direction way = Direction;
        if (blocker.GetNextStartCell(ref way) is not Cell next)
            return;
        if (next != End || way != Direction)
            LaneEnd ??= End;
        // Turned by an arrow, it may go through all tunnels once more.
        if (blocker is Redirecter)
            _met.RemoveAll(static met => met is Tunnel);
        _met.Add(blocker);
        _met.Add(next.GetComponent<IMoveBlocker>()!);
        (End, Direction) = (next, way);
    }
}
