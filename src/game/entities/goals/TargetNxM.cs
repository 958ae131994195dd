using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// A goal over several cells. A group or a special car takes one hit off it, however many of its cells it touches, and the last
/// hit sends it off.
/// </summary>
public abstract class TargetNxM : EntityGroup
{
    private const float ChangeDelayTime = 0.25f;
    private const float AnimationTime = 0.5f;

    private int _hits;
    private int _damageId = -1;
    private ActionBehaviour? _damagedAction;

    public override bool Target => true;

    public override int Hits => _hits;

    /// <summary>It is there with the board.</summary>
    public override bool LayoutEnabled => false;

    protected abstract int MaxHits { get; }

    protected abstract Template DamagedEffect { get; }

    protected SpriteRenderer Picture => Object.GetInChildren<SpriteRenderer>()!;

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_hits == MaxHits || _damageId == Board.DamageId || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        _damageId = Board.DamageId;
        if (++_hits == MaxHits)
            return Collect(onLeave: RemoveFromCells);
        Stage.Sound.Play("TargetDamaged");
        Game.Effects.Create(DamagedEffect, Transform.Position);
        SelfDelayCall(ChangeDelayTime, () =>
        {
            UpdateSprite();
            Replay(ref _damagedAction, Object.GetChild("Body")!, AnimationConfig.Instance.FountainDamaged);
        });
        return ChangeDelayTime + AnimationTime;
    }

    /// <summary>Shows what the hits have made of it.</summary>
    protected abstract void UpdateSprite();
}
