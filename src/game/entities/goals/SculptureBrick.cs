namespace Tesmer;

/// <summary>Hides a cell of a sculpture. A car that is matched on it breaks it.</summary>
public sealed class SculptureBrick : Entity
{
    private const float MatchedDelay = 0.5f;
    private const float SpecialCarDelay = 0.05f;

    private Sculpture _sculpture = null!;
    private bool _isBroken;

    public override EntityType Type => EntityType.SculptureBrick;

    public void Construct(Sculpture sculpture)
    {
        _sculpture = sculpture;
        Object.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetRandomSculptureBrick();
    }

    /// <summary>No level can place one: it comes with its sculpture.</summary>
    public override string Serialize() => "";

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_isBroken || damageType != DamageType.Matching && !damageType.IsSpecialCar())
            return -1;
        _isBroken = true;
        _sculpture.OnBrickDestroyed();
        float delay = damageType == DamageType.Matching ? MatchedDelay : SpecialCarDelay;
        DelayCall(delay, () =>
        {
            Stage.Sound.Play("ObstacleDamaged");
            Game.Effects.Create(EffectFactory.Instance.SculptureBrick, Position);
            RemoveFromCell();
            Object.Destroy();
        });
        return delay + DestroyedTime;
    }
}
