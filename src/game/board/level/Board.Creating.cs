namespace Tesmer;

// How things come onto the board, also while it is played.
public sealed partial class Board
{
    /// <summary>Builds an entity at a place: from its template, then constructed, then put into its cell.</summary>
    /// <param name="construct">Tells it what it is; runs before it takes its place, which depends on that.</param>
    public T CreateEntity<T>(Template template, int row, int column, Action<T>? construct = null) where T : Entity, new()
    {
        T entity = null!;
        template.Create(Transform, root =>
        {
            entity = root.GetOrAdd<T>();
            entity.Set(this, row, column);
        });
        construct?.Invoke(entity);
        Add(row, column, entity);
        return entity;
    }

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
            Events.Broadcast(MainGameEventID.CarAdded, car);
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
