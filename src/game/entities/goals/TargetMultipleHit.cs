/*
 * Counts hits up to the level that Construct sets, and plays an animation clip for each. Earlier
 * hits return only the time of their change, while the last one hands over to Collect.
 */
namespace Tesmer;

/// <summary>A goal that gets a little better with each hit, until the last one sends it off.</summary>
public sealed class TargetMultipleHit : Entity
{
    private const float ChangeTime = 0.5f;
    private const float CollectTime = 0.3f;
    private const float HighlightTime = 0.4f;
    private const float SoundStep = 0.2f;

    private EntityType _entityType = EntityType.None;
    private int _maxLevel = 2;
    private int _score;
    private int _hits;

    public override EntityType Type => _entityType;

    public override bool Target => true;

    public override int Score => _score;

    public override int Hits => _hits;

    public void Construct(EntityType entityType, int maxLevel, int score) => (_entityType, _maxLevel, _score) = (entityType, maxLevel, score);

    public override float PlayHighlight()
    {
        Play("Highlight");
        return HighlightTime;
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_hits == _maxLevel || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        // With a maximum of 2, the first hit plays "Hit1" and the second skips this block and
        // collects.
        if (++_hits < _maxLevel)
        {
            SoundTracker.PlaySound(_entityType == EntityType.GasPump && _hits == 1 ? "GasPump" : "TargetDamaged", SoundStep);
            Play($"Hit{_hits.ToText()}");
            return ChangeTime;
        }
        float delay = GetCollectDelayTime();
        DelayCall(delay, () => Play("Collect"));
        // Waits 0.3 seconds longer than the "Collect" clip does to start, so the clip is seen
        // before the goal leaves.
        return Collect(delay + CollectTime);
    }

    private void Play(string clip) => Object.Get<Animator>()?.Play(clip);
}
