/*
 * Holds a car until its level is used up. OnDamaged lowers the level, then either ends the lock
 * through Marker or shows the damage and lets UpdateSprite change the picture.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Chains that keep a car from driving, but not from matching: each match of the car breaks one.</summary>
public sealed class Locker : Marker
{
    private const float DamagedTime = 0.5f;

    private ActionBehaviour? _damagedAction;

    public override EntityType Type => EntityType.Locker;

    public override int Score => Configs.LockerScore;

    /// <summary>The matches that it still takes.</summary>
    public int Level { get; private set; } = 1;

    protected override string AppearSound => "LockerAppear";

    /// <summary>
    /// Without this call the level is 1, as in the template's picture. Levels above 3 look like 3,
    /// so going from 5 to 4 doesn't change the picture.
    /// </summary>
    public void Construct(int level)
    {
        Level = level;
        UpdateSprite();
    }

    public override string Serialize() => LevelData.Serialize(Type, Level);

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        // A lock already used up takes no more hits, so it can't score twice.
        if (Level <= 0)
            return -1;
        if (damageType == DamageType.Matching)
            Level--;
        else if (damageType.IsSpecialCarOrRoadRoller())
            Level = 0;
        else
            return -1;
        if (Level == 0)
            return OnDestroyed();

        Stage.Sound.Play("ObstacleDamaged");
        Replay(ref _damagedAction, Body, AnimationConfig.Instance.LockerDamaged);
        // Changes the picture halfway, after 0.25 s. It reads Level only then, so a further hit in
        // between shows at once.
        SelfDelayCall(DamagedTime / 2, UpdateSprite);
        return DamagedTime;
    }

    private void UpdateSprite() => Body.GetInChildren<SpriteRenderer>()!.Sprite = EntityFactory.Instance.GetLockerSprite(Level);
}
