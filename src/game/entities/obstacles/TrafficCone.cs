/*
 * Gives Obstacle the pictures, effects, score and level text of cones, while the base class counts
 * the hits.
 */
namespace Tesmer;

/// <summary>Cones on one cell, one for each hit. Three are drawn for more.</summary>
public sealed class TrafficCone : Obstacle
{
    public override EntityType Type => EntityType.TrafficCone;

    public override int Score => Configs.TrafficConeScore;

    public void Construct(int level, EntityColor color) => Init(level, color);

    public override string Serialize() => LevelData.Serialize(Type, Level, Color.ToId());

    /// <summary>
    /// The factory clamps the level to 1 to 3: level 5 shows three cones, and 0, drawn just before
    /// destruction, shows one.
    /// </summary>
    protected override void UpdateSprite() =>
        Object.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetTrafficConeSprite(Level, Color);

    protected override void PlayDamagedEffect() => Game.Effects.Create(EffectFactory.Instance.TrafficConeDamaged, Position);

    protected override void PlayDestroyedEffect(DamageType damageType) => PlayDamagedEffect();
}
