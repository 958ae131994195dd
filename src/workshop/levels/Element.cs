using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>A thing in a cell of a level.</summary>
/// <param name="Numbers">As the text has them: first its kind, then what the kind takes.</param>
/// <param name="Cell">Where its text stands; it may reach further.</param>
internal sealed record Element(EntityType Type, int[] Numbers, Point Cell)
{
    /// <summary>Where it looks, for kinds that begin with a direction.</summary>
    public Direction Direction => Numbers[1].IdToDirection();

    /// <summary>The number at a place; the default when the text leaves it out.</summary>
    public int Number(int place, int otherwise) => Numbers.Get(place, otherwise);
}
