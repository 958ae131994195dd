namespace Tesmer;

/// <summary>What a level can place on a board: a row for each kind, with what its numbers mean.</summary>
internal static class EntityKinds
{
    /// <param name="numbers">The kind and what follows it in the level's text.</param>
    /// <param name="count">How many of them the text has.</param>
    private delegate Entity? Maker(Board board, int row, int column, int[] numbers, int count);

    private static readonly Dictionary<EntityType, Maker> Kinds = new()
    {
        [EntityType.Deployer] = static (board, row, column, numbers, _) => board.CreateEntity<Deployer>(
            EntityFactory.Instance.Deployer, row, column, deployer => deployer.Construct(LevelData.GetDirection(numbers))),
        [EntityType.Block] = static (board, row, column, _, _) => board.CreateEntity<Block>(EntityFactory.Instance.Block, row, column),
        [EntityType.Car] = static (board, row, column, numbers, _) =>
        {
            (EntityColor color, Direction direction) = LevelData.GetColorDirection(numbers);
            return board.CreateCar(row, column, board.SwapColor(color), direction);
        },
    };

    public static Entity? Create(Board board, int row, int column, int[] numbers, int count)
    {
        EntityType type = LevelData.GetEntityType(numbers);
        if (Kinds.TryGetValue(type, out Maker? create))
            return create(board, row, column, numbers, count);
        Stage.Log.Warn($"a level places {type} at {row}, {column}, and nothing knows how to build that");
        return null;
    }
}
