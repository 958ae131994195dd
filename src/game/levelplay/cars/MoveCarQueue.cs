namespace Tesmer;

/// <summary>The cars that the player gets next. Cars whose colour has left the board are dropped from it.</summary>
public sealed class MoveCarQueue(Board board)
{
    private const int MinCount = 2;

    private readonly List<MoveCarData> _cars = [];

    /// <summary>Waiting cars, the next one first.</summary>
    public IReadOnlyList<MoveCarData> Cars => _cars;

    /// <param name="cars">Come first, in this order.</param>
    public void Init(IEnumerable<MoveCarData> cars, MoveCarData inHand)
    {
        _cars.AddRange(cars);
        while (_cars.Count < MinCount)
            _cars.Add(CreateRandom(inHand));
    }

    /// <summary>Takes the next car that can match something; the last one when none can.</summary>
    /// <param name="inHand">The car that the player holds: tells a colour when nothing else does.</param>
    public MoveCarData Pop(MoveCarData inHand)
    {
        MoveCarData car = _cars.Count == 0 ? CreateRandom(inHand) : MoveCarData.None;
        while (_cars.Count > 0)
        {
            car = _cars[0];
            _cars.RemoveAt(0);
            if (car.IsSpecialCar || board.HasColor(car.CarColor))
                break;
        }
        board.Events.Broadcast(MainGameEventID.PopMoveCar, car);
        return car;
    }

    public void Push(MoveCarData car)
    {
        _cars.Insert(0, car);
        board.Events.Broadcast(MainGameEventID.PushMoveCar, car);
    }

    /// <summary>Drops the cars that can't match any more. On a board without coloured cars those stay that go with the one in hand.</summary>
    public void Update(MoveCarData inHand)
    {
        bool hasColor = board.Cars.Any(car => car.Color != EntityColor.None);
        EntityColor wanted = inHand.CarColor != EntityColor.None ? inHand.CarColor : board.LastRemovedColor;
        int dropped = _cars.RemoveAll(car => !car.IsSpecialCar && (hasColor ? !board.HasColor(car.CarColor) : car.CarColor != wanted));
        if (dropped > 0)
            board.Events.Broadcast(MainGameEventID.NextMoveCarsChanged);
    }

    private MoveCarData CreateRandom(MoveCarData inHand)
    {
        EntityColor color = board.GetRandomColor();
        if (color == EntityColor.None)
            color = inHand.CarColor;
        return new MoveCarData((color == EntityColor.None ? board.LastRemovedColor : color).ToCarType());
    }
}
