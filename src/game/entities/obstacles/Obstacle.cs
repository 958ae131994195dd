using Tesmer.Actions;

namespace Tesmer;

/// <summary>Something on one cell that breaks after some groups have left beside it. A coloured one wants groups of its colour.</summary>
public abstract class Obstacle : Entity
{
    private const float MinDamagedTime = 0.2f;

    private ActionBehaviour? _damagedAction;

    /// <summary>The hits that are left.</summary>
    public int Level { get; private set; } = 1;

    public override EntityColor Color => BaseColor;

    public override bool HasBonusScore => true;

    protected EntityColor BaseColor { get; private set; } = EntityColor.None;

    /// <summary>Whether a group of another colour harms nothing that it covers.</summary>
    protected virtual bool BlockDamage => false;

    protected virtual string DestroyedSound => "ObstacleDestroyed";

    protected virtual float DamagedTime => 0.4f;

    /// <summary>What rattles when it is hit.</summary>
    protected virtual StageObject Body => Object;

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (Level <= 0)
            return -1;
        if (damageType.IsSpecialCar())
        {
            Level = 0;
            return OnDestroyed(damageType);
        }
        if (damageType != DamageType.MatchingAdjacent)
            return -1;
        if (!Color.IsNoneOrEquals(damageInfo.Color))
            return BlockDamage ? 0 : -1;
        OnHit();
        Level--;
        UpdateSprite();
        return Level < 1 ? OnDestroyed(damageType) : OnDamaged();
    }

    protected void Init(int level, EntityColor color)
    {
        (Level, BaseColor) = (level, color);
        Board.AddColor(color);
        UpdateSprite();
    }

    /// <summary>Shows what is left.</summary>
    protected virtual void UpdateSprite() { }

    /// <summary>A group took a hit off it.</summary>
    protected virtual void OnHit() { }

    protected virtual void PlayDamagedEffect() { }

    protected virtual void PlayDestroyedEffect(DamageType damageType) { }

    /// <summary>It is off the board: plays how it goes, and answers how long the board waits.</summary>
    protected virtual float PlayDestroyed(DamageType damageType) => PlayDestroyed();

    protected virtual float OnDestroyed(DamageType damageType)
    {
        Stage.Sound.Play(DestroyedSound);
        PlayDestroyedEffect(damageType);
        Board.RemoveColor(BaseColor);
        SpawnScore(0);
        RemoveFromCell();
        return PlayDestroyed(damageType);
    }

    private float OnDamaged()
    {
        Stage.Sound.Play("ObstacleDamaged");
        PlayDamagedEffect();
        Replay(ref _damagedAction, Body, AnimationConfig.Instance.TrafficConeDamaged);
        return MathF.Max(MinDamagedTime, DamagedTime);
    }
}
