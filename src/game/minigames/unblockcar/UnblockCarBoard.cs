/*
 * Builds the scene of one LevelData: OnCreate hands the ground to a renderer that paints it
 * through Paint, sets the gate at the way out and adds a child object for each car. Cars are added
 * in the order of Level.CarDatas, so an index from Level.Find is also the index in Cars. Level has
 * to be set by the time OnCreate runs; callers do it in the callback of Add.
 */
namespace Tesmer.MiniGames.UnblockCar;

/// <summary>The board of a puzzle: a parking lot in a ring of flowers, its way out, and the cars on it.</summary>
public sealed class UnblockCarBoard : Component
{
    private const float CellSize = Configs.BoardCellSize;

    /// <summary>Over all cars: the ambulance vanishes below it.</summary>
    private const int GateOrder = 100;

    private readonly List<Car> _cars = [];
    private Street _street = null!;

    public LevelData Level { get; set; } = null!;

    /// <summary>In the order of the level.</summary>
    public IReadOnlyList<Car> Cars => _cars;

    /// <summary>
    /// Throws on a level without an ambulance; ReadAll lets only levels with exactly one through.
    /// </summary>
    public Ambulance Ambulance => _cars.OfType<Ambulance>().First();

    /// <summary>A place of the world in cells, from the upper left corner of the first one.</summary>
    public Vector2 ToCells(Vector3 position)
    {
        // The board's origin is its middle and Y points up, while rows count downwards, so Y is
        // turned round. On 6 x 6 cells, a local place of (-2.5, 0.5) cells becomes (0.5, 2.5):
        // column 0, row 2 once rounded down.
        Vector2 local = Transform.ToLocal(new Vector2(position.X, position.Y)) / CellSize;
        return new Vector2(local.X + Level.ColumnCount / 2f, Level.RowCount / 2f - local.Y);
    }

    protected override void OnCreate()
    {
        // Set before the renderer gets Paint, which reads it.
        _street = Street.Of(UIFactory.GetMainGameBackgroundName(GamePrefs.MaxLevel));
        BoardPainter.Preload(_street);
        Stage.Pictures.Get("meta/puzzle-exit-road");
        Object.Add<SpriteRenderer>(ground => (ground.Maker, ground.SortingOrder) = (Paint, -1));
        var gate = new StageObject("Gate", Transform);
        // On the outer edge of the ring, at the height of the exit row. With 6 x 6 cells and row 2
        // that is (4, 0.5) cells from the middle.
        gate.Transform.LocalPosition = new Vector3(Level.ColumnCount / 2f + 1, (Level.RowCount - 1) / 2f - Level.TargetRow, 0) * CellSize;
        gate.Add<SpriteRenderer>(static gate =>
            (gate.Sprite, gate.SortingOrder) = (Stage.Pictures.Get("meta/puzzle-gate"), GateOrder));

        (int shortCars, int longCars) = (0, 0);
        // The callbacks read i and raise the counters, so this relies on Add running them at once.
        for (int i = 0; i < Level.CarDatas.Count; i++)
        {
            var car = new StageObject("Car", Transform);
            CarData data = Level.CarDatas[i];
            if (data.Type == CarType.Ambulance)
                _cars.Add(car.Add<Ambulance>(added => SetUp(added, i, Ambulance.Picture)));
            else if (data.Length == 2)
                _cars.Add(car.Add<Car>(added => SetUp(added, i, GetPicture(UnblockCarConfig.Instance.ShortCars, shortCars++))));
            else
                _cars.Add(car.Add<Car>(added => SetUp(added, i, GetPicture(UnblockCarConfig.Instance.LongCars, longCars++))));

            // Short and long cars are counted apart, and names start over when the list ends. The
            // eighth long car has number 7: 7 % 6 takes the second name, and as 7 is odd it looks
            // "up" unless it lies horizontally.
            string GetPicture(IReadOnlyList<string> cars, int number) =>
                $"meta/puzzle-{cars[number % cars.Count]}-{(data.IsHorizontal ? "side" : number % 2 == 0 ? "down" : "up")}";
        }
    }

    private void SetUp(Car car, int index, string picture) => (car.Level, car.Index, car.Sprite) = (Level, index, Stage.Pictures.Get(picture));

    /// <summary>
    /// Counts in cells with the ring included, so row 2 of the level is row 3 here.
    /// </summary>
    private Sprite Paint()
    {
        // The ring is a cell wide.
        (int rows, int columns, int exit) = (Level.RowCount + 2, Level.ColumnCount + 2, Level.TargetRow + 1);
        using Sketch sketch = BoardPainter.Begin(rows, columns);
        var painter = new BoardPainter(sketch, _street);
        painter.PaintStreets(new BoardOutline(rows, columns, (row, column) => row >= 0 && row < rows && column >= 0 && column < columns), rows, columns, () =>
        {
            for (int row = 1; row < rows - 1; row++)
                for (int column = 1; column < columns - 1; column++)
                    painter.PaintTile(row, column);
            // A second pass, so that no tile is painted over dashes already drawn.
            for (int row = 1; row < rows - 1; row++)
                for (int column = 1; column < columns - 1; column++)
                    painter.PaintDashes(row, column, column < columns - 2, row < rows - 2);
            sketch.Draw(Stage.Pictures.Get("meta/puzzle-exit-road"), BoardPainter.Middle(exit, columns / 2f));
        });
        // Beds fill the ring except for the cell of the way out: 27 of 28 cells on a 6 x 6 level.
        // Cells outside the ring get false.
        painter.PaintBeds(rows, columns, (row, column) =>
            row >= 0 && row < rows && column >= 0 && column < columns
            && (row == 0 || row == rows - 1 || column == 0 || column == columns - 1) && !(row == exit && column == columns - 1));
        return sketch.ToSprite("puzzle");
    }
}
