namespace Tesmer;

public sealed partial class EntityFactory
{
    private const int TrafficConeLevels = 3;

    /// <summary>Any obstacle with a single picture, which it chooses itself.</summary>
    public Template Obstacle { get; } = new("Obstacle", static root => AddBody(root));

    public Template DoubleTrafficCone { get; } = new("DoubleTrafficCone", static root =>
    {
        root.Add<SortingGroup>();
        AddPicture(root, "Inner", default, 0);
        AddPicture(root, "Outer", default, 1);
    });

    public Template Container { get; } = new("Container", static root =>
    {
        AddBody(root);
        AddPicture(root, "Chain2", default, 1, "board/container-chain-2");
        AddPicture(root, "Chain1", default, 2, "board/container-chain-1");
    });

    /// <summary>A thing that adds its parts itself, because their number is the level's.</summary>
    public Template Parts { get; } = new("Parts", static root => root.Add<SortingGroup>());

    /// <summary>Adds a picture of the size of a cell.</summary>
    public static StageObject AddPart(StageObject parent, string picture, int order) => AddPicture(parent, "Part", default, order, picture);

    /// <param name="level">The cones that are left.</param>
    public Sprite GetTrafficConeSprite(int level, EntityColor color) =>
        Stage.Pictures.Get(Colored($"board/traffic-cone-{Math.Clamp(level, 1, TrafficConeLevels).ToText()}", color));

    public Sprite GetDoubleTrafficCone(EntityColor color, bool isOuter) =>
        Stage.Pictures.Get(Colored(isOuter ? "fixtures/double-cone-outer" : "fixtures/double-cone-inner", color));

    public Sprite GetContainerSprite(EntityColor color) => Stage.Pictures.Get(Colored("board/container", color, none: "-gray"));
}
