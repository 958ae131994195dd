namespace Tesmer;

// What comes onto the board while it is played.
public sealed partial class Board
{
    /// <summary>Puts a car onto the board that the player sends.</summary>
    public Vehicle CreateCar(int row, int column, CarType car, Direction direction)
    {
        Template template = EntityFactory.Instance.Vehicle;
        return car switch
        {
            CarType.Joker => CreateEntity<Joker>(template, row, column, joker => joker.SetDirection(direction)),
            CarType.Clown => CreateEntity<Clown>(template, row, column, clown => clown.SetDirection(direction)),
            CarType.PoliceCar => CreateEntity<PoliceCar>(template, row, column, police => police.SetDirection(direction)),
            _ => CreateCar(row, column, car.GetEntityColor(), direction),
        };
    }

    public Car CreateCar(int row, int column, EntityColor color, Direction direction)
    {
        Car car = CreateEntity<Car>(EntityFactory.Instance.Car, row, column, car => car.Construct(color, direction));
        OnCarAdded(car);
        if (LevelData == null)
            MainGameEvent.Broadcast(MainGameEventID.CarAdded, car);
        return car;
    }

    public Grass CreateGrass(int row, int column)
    {
        Grass grass = CreateEntity<Grass>(EntityFactory.Instance.Grass, row, column);
        grass.Construct();
        return grass;
    }

    /// <summary>Puts something onto the vehicle in a cell that holds it.</summary>
    public T CreateMarker<T>(int row, int column, Action<T>? construct = null) where T : Marker, new()
    {
        EntityFactory factory = EntityFactory.Instance;
        Template template = typeof(T) == typeof(Locker) ? factory.Locker
            : typeof(T) == typeof(Locker2) ? factory.Locker2
            : typeof(T) == typeof(Sleeper) ? factory.Sleeper
            : factory.Ice;
        T marker = CreateEntity(template, row, column, construct);
        marker.Activate();
        return marker;
    }
}
