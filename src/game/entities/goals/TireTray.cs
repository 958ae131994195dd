/*
 * Gives EntityTray the type, score, tire template and spacing for its items, and raises a tire
 * count below 1 to 1, so that 0 still asks for one tire.
 */
namespace Tesmer;

/// <summary>Tires for any group that leaves beside them.</summary>
public sealed class TireTray : EntityTray
{
    public override EntityType Type => EntityType.TireTray;

    public override int Score => Configs.TireTrayScore;

    protected override Vector2 ItemOffset => new(0.05f, -0.23f);

    protected override Vector2 ItemStep => new(1.01f, 0.85f);

    protected override Template ItemTemplate => EntityFactory.Instance.Tire;

    /// <summary>Takes its cells.</summary>
    public void Construct(int tireCount) => Lay(Math.Max(tireCount, 1));

    public override string Serialize() => LevelData.Serialize(Type, Items.Count);
}
