namespace Tesmer;

/// <summary>A move that would match.</summary>
/// <param name="StartCell">The launch pad to press.</param>
/// <param name="EndCell">Where the car would stop.</param>
/// <param name="Cars">The cars that it would match.</param>
public sealed record Hint(Cell StartCell, Cell EndCell, IReadOnlyList<Car> Cars)
{
    /// <summary>Whether another move would match the same cars.</summary>
    public bool IsSame(Hint other) => Cars.Count == other.Cars.Count && Cars.All(other.Cars.Contains);
}
