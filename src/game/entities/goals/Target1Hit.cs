namespace Tesmer;

/// <summary>A goal that one hit collects. A coloured one wants a group of its colour.</summary>
public sealed class Target1Hit : Entity
{
    private EntityType _entityType = EntityType.None;
    private EntityColor _color = EntityColor.None;
    private bool _isCollected;

    public override EntityType Type => _entityType;

    public override bool Target => true;

    public override EntityColor Color => _color;

    public override int Score => Configs.Target1HitScore;

    public void Construct(EntityType entityType, EntityColor color)
    {
        (_entityType, _color) = (entityType, color);
        Board.AddColor(color);
    }

    public override string Serialize() =>
        _entityType == EntityType.TrashCan ? LevelData.Serialize(_entityType, _color.ToId()) : base.Serialize();

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        bool isHit = damageType == DamageType.MatchingAdjacent ? _color.IsNoneOrEquals(damageInfo.Color) : damageType.IsSpecialCar();
        // It flies after a moment. Until then it is still there, and must not be hit again.
        if (!isHit || _isCollected)
            return -1;
        _isCollected = true;
        return Collect(GetCollectDelayTime(), () => Board.RemoveColor(_color));
    }
}
