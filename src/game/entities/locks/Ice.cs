namespace Tesmer;

/// <summary>A car frozen in ice: it neither drives nor matches. Two matches beside it set it free.</summary>
public sealed class Ice : Marker
{
    private const float CrackTime = 0.2f;

    private int _level = 2;

    public override EntityType Type => EntityType.Ice;

    public override int Score => Configs.IceScore;

    public override int Hits => 2 - _level;

    protected override string AppearSound => "IceAppear";

    protected override string DestroyedSound => "ObstacleDamaged";

    protected override bool HoldsMatching => true;

    /// <summary>What is frozen stands on the board from the beginning: it would drop without its ice.</summary>
    public override void Activate()
    {
        base.Activate();
        Cell!.GetCar()?.IsLayoutEnabled = false;
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (damageType != DamageType.MatchingAdjacent && !damageType.IsSpecialCarOrRoadRoller())
            return -1;
        Game.Effects.Create(EffectFactory.Instance.Ice, Position);
        if (damageType != DamageType.MatchingAdjacent || --_level == 0)
            return OnDestroyed();
        Body.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetIceSprite(_level);
        return CrackTime;
    }

    /// <summary>Other vehicles don't freeze.</summary>
    protected override Vehicle? FindVehicle(Cell cell) => cell.GetCar();
}
