using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>A level's things in their places, and what is wrong with it.</summary>
internal sealed class LevelBoard
{
    private static readonly EntityType[] _riders = [EntityType.Train, EntityType.Tram, EntityType.RaceCar];

    private readonly Dictionary<(Point, EntityLayer), EntityType> _taken = [];
    private readonly ILookup<EntityType, Element> _byType;

    public LevelBoard(LevelData level)
    {
        Level = level;
        for (int row = 0; row < level.Cells.GetRowCount(); row++)
            for (int column = 0; column < level.Cells.GetColumnCount(); column++)
                if (level.Cells[row, column] != LevelData.NullCell)
                    Cells.Add(new Point(row, column), Read(level.Cells[row, column], new Point(row, column)));
        _byType = Cells.Values.SelectMany(elements => elements).ToLookup(element => element.Type);
        Paths = [.. (level.TrainPath is { } rail ? [rail] : level.TramPaths.Concat(level.RaceCarPaths)).Select(CellsOf)];
        LayThings();
        PutRiders();
    }

    public LevelData Level { get; }

    public List<string> Faults { get; } = [];

    /// <summary>The things in each cell that there is, in the order of the text. Those with wrong numbers are left out.</summary>
    public Dictionary<Point, List<Element>> Cells { get; } = [];

    /// <summary>The cells of each rail or track, in the order of travel.</summary>
    public List<List<Point>> Paths { get; }

    public IEnumerable<Element> Of(params EntityType[] types) => types.SelectMany(type => _byType[type]);

    public bool Has(EntityType type) => _byType.Contains(type);

    /// <summary>What lies in a layer of a cell; none for nothing.</summary>
    public EntityType At(Point cell, EntityLayer layer = EntityLayer.Object) => _taken.GetValueOrDefault((cell, layer), EntityType.None);

    /// <summary>Whether something moves or stands on the cell, as its text says.</summary>
    public bool Holds(Point cell, params EntityType[] types) => Cells[cell].Exists(element => types.Contains(element.Type));

    /// <summary>Whether a highway forbids driving that way on a cell.</summary>
    public bool IsAcross(Point cell, Direction way) =>
        Of(EntityType.Highway).FirstOrDefault(road => ElementRules.CellsOf(road).Contains(cell)) is { } road && way.IsHorizontal() != road.Numbers[2] > 0;

    public void Need(bool truth, string otherwise)
    {
        if (!truth)
            Faults.Add(otherwise);
    }

    /// <summary>Names the place too. Rows and columns are counted from 0, as in the files.</summary>
    public void Need(bool truth, Point cell, string otherwise) => Need(truth, $"row {cell.Row}, column {cell.Column}: {otherwise}");

    private List<Element> Read(string text, Point cell)
    {
        var elements = new List<Element>();
        string[] things = text == "" ? [] : text.Split(LevelData.EntitySeparator);
        Need(things.Length <= 5, cell, "more than five things in a cell");
        foreach (string thing in things)
        {
            int[] numbers = JsonHelper.SplitArray(thing) ?? [0];
            if (JsonHelper.Join(numbers) != thing)
            {
                Need(false, cell, $"'{thing}' is no thing: write its numbers with '_' between them");
                continue;
            }
            var element = new Element(numbers[0].IdToEntityType(), numbers, cell);
            if (ElementRules.FindFault(element) is { } fault)
                Need(false, cell, fault);
            else
                elements.Add(element);
        }
        return elements;
    }

    private List<Point> CellsOf(Tesmer.Path path)
    {
        for (int i = 1; i < path.Points.Count; i++)
            Need(!path.Points[i - 1].GetDirectionTo(path.Points[i]).IsNone(), path.Points[i], "a piece of a path is slanting or empty");
        var cells = new List<Point>();
        path.BrowseCells((row, column) =>
        {
            cells.Add(new Point(row, column));
            return true;
        });
        return cells;
    }

    /// <summary>Lays everything onto the board. Things of one layer can't share a cell.</summary>
    private void LayThings()
    {
        foreach (Element element in Cells.Values.SelectMany(elements => elements))
            foreach (Point cell in ElementRules.CellsOf(element))
            {
                Need(Cells.ContainsKey(cell), element.Cell, $"{element.Type} reaches over a hole");
                // Runways may cross.
                if (element.Type is EntityType.Runway or EntityType.Runway2 && cell != element.Cell)
                    continue;
                Need(_taken.TryAdd((cell, element.Type.GetEntityLayer()), element.Type), element.Cell, $"{element.Type} lies on another thing");
            }
    }

    /// <summary>Sets trains and race cars on their paths: the first that the text has on the first path.</summary>
    private void PutRiders()
    {
        Element[] riders = [.. Of(_riders)];
        Need(riders.Length == Paths.Count, $"{riders.Length} trains or race cars have {Paths.Count} paths");
        foreach ((Element rider, List<Point> path) in riders.Zip(Paths))
        {
            int place = path.IndexOf(rider.Cell);
            int length = rider.Type == EntityType.RaceCar ? 1 : rider.Numbers[1];
            Need(place >= 0, rider.Cell, $"{rider.Type} stands beside its path");
            Need(place < 0 || place < path.Count - 1, rider.Cell, $"{rider.Type} stands at the end of its path");
            Need(place < 0 || place + 1 >= length, rider.Cell, $"{rider.Type} is longer than the path behind it");
            for (int i = Math.Max(0, place - length + 1); i < place; i++)
                Need(_taken.TryAdd((path[i], EntityLayer.Object), rider.Type), path[i], $"a carriage of {rider.Type} stands on something");
        }
    }
}
