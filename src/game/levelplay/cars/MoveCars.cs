namespace Tesmer;

/// <summary>
/// The car in the player's hand, those that wait behind it, and from where the next one comes. Cars whose colour has left the board
/// are dropped.
/// </summary>
public sealed class MoveCars(Board board)
{
    private const int MinCount = 2;

    private readonly List<MoveCarData> _next = [];
    private bool _isMergedWaiting;

    /// <summary>The car that a press on a launch pad sends; none while it is on its way.</summary>
    public MoveCarData InHand { get; private set; } = MoveCarData.None;

    /// <summary>Waiting cars, the next one first.</summary>
    public IReadOnlyList<MoveCarData> Next => _next;

    /// <summary>The car after the one in hand, as the player has seen it last; none while nobody shows it.</summary>
    public MoveCarData Previewed { get; private set; } = MoveCarData.None;

    /// <summary>Whether the car in hand can't match any more, though others could.</summary>
    public bool IsOutdated => InHand.CarColor != EntityColor.None && !board.HasColor(InHand.CarColor) && board.HasColor();

    /// <param name="cars">Come first, in this order.</param>
    public void Init(IEnumerable<MoveCarData> cars)
    {
        _next.AddRange(cars);
        while (_next.Count < MinCount)
            _next.Add(CreateRandom());
    }

    /// <summary>A move begins: from the garage, from a group that left a special car behind, or from those that wait.</summary>
    public MoveCarSourceType ChooseSource(bool isGarageFull)
    {
        if (isGarageFull && !InHand.IsSpecialCar)
            return MoveCarSourceType.Garage;
        bool isMerged = _isMergedWaiting;
        _isMergedWaiting = false;
        return isMerged ? MoveCarSourceType.Merged : MoveCarSourceType.None;
    }

    /// <summary>The player gets a car into their hand.</summary>
    public void Take(MoveCarData car) => (InHand, _isMergedWaiting) = (car, false);

    /// <summary>The car leaves the player's hand.</summary>
    public MoveCarData Send()
    {
        MoveCarData car = InHand;
        Take(MoveCarData.None);
        return car;
    }

    /// <summary>A group left a special car behind. What was in the player's hand waits behind it.</summary>
    public void Merge(SpecialCarType car)
    {
        if (!InHand.IsNone)
            Push(InHand);
        (InHand, _isMergedWaiting) = (new MoveCarData(car.ToCarType(), MoveCarSourceType.Merged), true);
    }

    /// <summary>Tells which car comes next: from now on there always is one.</summary>
    public MoveCarData Preview()
    {
        if (_next.Count == 0)
            _next.Add(CreateRandom());
        return Previewed = _next[0];
    }

    /// <summary>Takes the next car that can match something; the last one when none can.</summary>
    public MoveCarData Pop()
    {
        MoveCarData car = _next.Count == 0 ? CreateRandom() : MoveCarData.None;
        while (_next.Count > 0)
        {
            car = _next[0];
            _next.RemoveAt(0);
            if (car.IsSpecialCar || board.HasColor(car.CarColor))
                break;
        }
        board.Events.Broadcast(MainGameEventID.PopMoveCar, car);
        return car;
    }

    /// <summary>Drops the cars that can't match any more. On a board without coloured cars those stay that go with the one in hand.</summary>
    public void Update()
    {
        bool hasColor = board.Cars.Any(car => car.Color != EntityColor.None);
        EntityColor wanted = InHand.CarColor != EntityColor.None ? InHand.CarColor : board.LastRemovedColor;
        int dropped = _next.RemoveAll(car => !car.IsSpecialCar && (hasColor ? !board.HasColor(car.CarColor) : car.CarColor != wanted));
        if (dropped > 0)
            board.Events.Broadcast(MainGameEventID.NextMoveCarsChanged);
    }

    /// <summary>The colour of a car to come; on a board without colours that of a car which the player sees, or the one that was there last.</summary>
    public EntityColor GetRandomColor()
    {
        foreach (EntityColor color in (ReadOnlySpan<EntityColor>)[board.GetRandomColor(), InHand.CarColor, Previewed.CarColor])
            if (color != EntityColor.None)
                return color;
        return board.LastRemovedColor;
    }

    private void Push(MoveCarData car)
    {
        _next.Insert(0, car);
        if (!Previewed.IsNone)
            Previewed = car;
        board.Events.Broadcast(MainGameEventID.PushMoveCar, car);
    }

    private MoveCarData CreateRandom() => new(GetRandomColor().ToCarType());
}
