namespace Tesmer;

// Which colours are on the board, and so which cars the player is given. A colour that has left for good doesn't come again.
public sealed partial class Board
{
    private readonly int[] _colorCounts = new int[Entity.ColorCount];
    private readonly List<EntityColor> _removedColors = [];
    private readonly List<Car> _cars = [];
    private ColorDecision _colorDecision = new();

    /// <summary>Whether colours that have left the board leave the cars to come as well.</summary>
    public bool RemoveColorEnabled { get; set; } = true;

    /// <summary>The colour that left the board last.</summary>
    public EntityColor LastRemovedColor { get; private set; } = EntityColor.None;

    /// <summary>All coloured cars on the board.</summary>
    public IReadOnlyList<Car> Cars => _cars;

    /// <summary>One more thing of a colour stands on the board: a car, or something that asks for cars of that colour.</summary>
    public void AddColor(EntityColor color)
    {
        if (color != EntityColor.None)
            _colorCounts[(int)color]++;
    }

    public void RemoveColor(EntityColor color)
    {
        if (color == EntityColor.None || --_colorCounts[(int)color] > 0)
            return;
        LastRemovedColor = color;
        if (RemoveColorEnabled && !_removedColors.Contains(color))
            _removedColors.Add(color);
    }

    public bool HasColor() => Array.Exists(_colorCounts, count => count > 0);

    public bool HasColor(EntityColor color) => color != EntityColor.None && _colorCounts[(int)color] > 0;

    public bool HasColorExclude(EntityColor excludeColor)
    {
        for (int i = 0; i < _colorCounts.Length; i++)
            if (_colorCounts[i] > 0 && i != (int)excludeColor)
                return true;
        return false;
    }

    /// <summary>The only colour on the board; false when there are several or none.</summary>
    public bool GetUniqueColor(out EntityColor color)
    {
        int first = Array.FindIndex(_colorCounts, count => count > 0);
        bool isUnique = first >= 0 && Array.FindLastIndex(_colorCounts, count => count > 0) == first;
        color = isUnique ? (EntityColor)first : EntityColor.None;
        return isUnique;
    }

    /// <summary>The colour of the next car to come. When the level's cars have none to offer, one that stands on the board; none when there is none.</summary>
    public EntityColor GetRandomColor()
    {
        EntityColor color = _colorDecision.Get();
        return color == EntityColor.None ? (EntityColor)Array.FindIndex(_colorCounts, count => count > 0) : color;
    }

    public EntityColor GetRandomColorExclude(EntityColor excludeColor) => _colorDecision.GetColorExclude(excludeColor);

    /// <summary>Tells that the player was given a car of this colour in another way.</summary>
    public void SetLastColor(EntityColor color) => _colorDecision.SetLastColor(color);

    private void OnCarAdded(Car car)
    {
        Count(car, car.Color);
        _cars.Add(car);
    }

    private void OnCarRemoved(Car car, CarRemovedType removedType)
    {
        Forget(car);
        _cars.Remove(car);
    }

    private void Count(Car car, EntityColor color)
    {
        if (color == EntityColor.None)
            return;
        AddColor(color);
        GetMatchingHelper(color).Add(car);
    }

    private void Forget(Car car)
    {
        if (car.Color == EntityColor.None)
            return;
        RemoveColor(car.Color);
        GetMatchingHelper(car.Color).Remove(car);
    }

    /// <summary>A turn has ended: colours that left in it and didn't come back won't be given again.</summary>
    private void UpdateColor()
    {
        if (!RemoveColorEnabled)
            return;
        for (int i = _removedColors.Count - 1; i >= 0; i--)
            if (!HasColor(_removedColors[i]))
                _colorDecision.Remove(_removedColors[i]);
        _removedColors.Clear();
    }

    /// <summary>Where colours stay in the game, only those that are on the board are given, or the last that was.</summary>
    private bool IsColorWanted(EntityColor color) => _cars.Count > 0 && HasColor()
        ? HasColor(color)
        : LastRemovedColor.IsNoneOrEquals(color);
}
