namespace Tesmer;

/// <summary>The pictures and templates of all that stands on a board.</summary>
public sealed class EntityFactory : SingletonTableAsset<EntityFactory>
{
    private readonly TripleSprite[] _cars = [.. new[] { "red", "green", "blue", "yellow", "purple" }.Select(color => Views($"board/car-{color}"))];

    public TripleSprite GetCars(EntityColor color) => _cars[(int)color];

    private static TripleSprite Views(string name) =>
        new(Stage.Pictures.Get($"{name}-down"), Stage.Pictures.Get($"{name}-side"), Stage.Pictures.Get($"{name}-up"));
}
