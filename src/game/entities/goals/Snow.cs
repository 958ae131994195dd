using Tesmer.Actions;

namespace Tesmer;

/// <summary>Lies on the road. A car that is matched on it marks it; after the group has left, all marked snow is swept away.</summary>
public sealed class Snow : Entity
{
    private const float MarkTime = 0.5f;
    private const float SparkleFrame = 0.1f;

    /// <summary>Above the car of its cell, below all that lies on that.</summary>
    private const int DriftOrder = 5;

    public override EntityType Type => EntityType.Snow;

    public override bool Target => true;

    public override int Score => Configs.SnowScore;

    private StageObject Drift => Object.GetChild("Drift", includeInactive: true)!;

    public void Construct()
    {
        if (Board.IsFirst(Type) && Board.TargetType == TargetType.ClearSnow)
            Board.SetMatched((_, callback) => ClearDamagedSnows(callback)).SetHighlightTargets(HighlightAll);
    }

    /// <summary>A car hides most of what lies below it: a drift reaches over its wheels.</summary>
    public override void SetSortingOrder(int order)
    {
        base.SetSortingOrder(order);
        Drift.Get<SpriteRenderer>()!.SortingOrder = SortingOrders.GetObject(Row) + DriftOrder;
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        switch (damageType)
        {
            case DamageType.Matching:
                Board.All<Snow>().Add(this);
                return MarkTime;
            case DamageType.SnowCar or DamageType.TowTruck or DamageType.PoliceCar:
                return OnCleared(isSwept: damageType == DamageType.PoliceCar);
            default:
                return -1;
        }
    }

    /// <summary>Lets snow sparkle once. Answers how long that takes.</summary>
    /// <param name="frame">How long each picture of it stays.</param>
    public static float Sparkle(Transform parent, Vector3 position, float frame)
    {
        StageObject sparkle = EffectFactory.Instance.SnowHighlight.Create(parent);
        sparkle.Transform.Position = position;
        ActionX frames = ActionHelper.CreateSpriteAnimation(sparkle.GetInChildren<SpriteRenderer>()!, EffectFactory.Instance.SnowSprites, frame);
        sparkle.PlayAction(Sequence.Create(frames, sparkle.Destroy));
        return frames.Duration;
    }

    /// <summary>Lets all snow sparkle at once.</summary>
    private void HighlightAll(Callback callback) => Board.HighlightTargets(1, _ =>
    {
        Stage.Sound.Play("HighlightObject");
        float time = 0;
        foreach (Entity snow in Board.GetEntities(EntityType.Snow))
            time = Sparkle(Board.Transform, snow.Position, SparkleFrame);
        return time;
    }, callback);

    private void ClearDamagedSnows(Callback callback)
    {
        Snow[] snows = [.. Board.All<Snow>()];
        Board.All<Snow>().Clear();
        if (snows.Length == 0)
        {
            callback();
            return;
        }
        GroundSweep.Play(Game, MainGameConfig.Instance.SnowClearDelayTime, snows.Length, i => snows[i].OnCleared(), callback);
    }

    private float OnCleared(bool isSwept = false) =>
        Cell == null ? -1 : Collect(onLeave: () => Drift.SetActive(false), sound: "Snow", isSwept: isSwept);
}
