/*
 * Runs the timed course of a bomb that subclasses fill with their own delays, effect and Spread. A
 * hit starts three delayed steps: the sound and body animation, then the burst, which scores and
 * frees the cell, and last Spread, followed by destroying the object. OnBurst runs between scoring
 * and leaving the cell.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Goes off when it is hit, and does something to the cells around it.</summary>
public abstract class Bomb : Entity
{
    private const float SparkTime = 0.07f;

    private static readonly (float Scale, float Angle)[] _sparkPoses =
        [(1.1f, 8), (0.9f, -12), (1.2f, 3), (0.85f, 15), (1.05f, -6), (1.15f, -18), (0.95f, 10)];

    private bool _isBursting;

    protected abstract DamagedDelayTime DamagedDelayTime { get; }

    protected abstract float EffectDelayTime { get; }

    protected abstract float SpawnDelayTime { get; }

    /// <summary>How long it is to be seen what it does to the cells.</summary>
    protected abstract float SpreadTime { get; }

    protected abstract Template BurstEffect { get; }

    private StageObject Body => Object.GetChild("Body")!;

    public override void OnPlay(bool isTutorial)
    {
        StageObject picture = Body.GetChild("Picture")!;
        picture.Add<PingPongZoom>(static zoom => zoom.Construct(0.9f, 1, 1, 0.9f, 1));
        StageObject spark = picture.GetChild("Spark")!;
        // Each of the 7 poses is set after a wait of 0.07 seconds, so a round takes 0.49 seconds
        // and then starts again.
        spark.PlayAction(Repeat.Create(Sequence.Create(_sparkPoses.Select(pose => Sequence.Create(SparkTime, CallFunc.Create(() =>
        {
            spark.Transform.SetScale(pose.Scale);
            spark.Transform.LocalRotation = pose.Angle;
        }))).ToArray())));
    }

    public override float OnDamaged(DamageType damageType, DamageInfo damageInfo)
    {
        if (_isBursting || !damageType.IsMatchingAdjacentOrSpecialCar())
            return -1;
        // Set at once, as the bomb stays on its cell until the burst and could be hit again
        // meanwhile.
        _isBursting = true;
        // Kept for Spread, which runs after the bomb has been taken off its cell.
        Cell cell = Cell!;
        float delay = DamagedDelayTime.GetDelayTime(damageType);
        DelayCall(delay, () =>
        {
            Stage.Sound.Play(Type.ToString());
            Body.PlayAction(ActionX.Create(Body, MainGameConfig.Instance.SnowBombDamaged));
        });
        DelayCall(delay + EffectDelayTime, () =>
        {
            Game.Effects.Create(BurstEffect, Position);
            SpawnScore(0);
            OnBurst();
            RemoveFromCell();
        });
        DelayCall(delay + EffectDelayTime + SpawnDelayTime, () =>
        {
            Spread(cell);
            Object.Destroy();
        });
        // Covers the whole course including SpreadTime, which goes on after the bomb itself is
        // destroyed.
        return delay + EffectDelayTime + SpawnDelayTime + SpreadTime;
    }

    protected virtual void OnBurst() { }

    /// <summary>Does it, from the cell that the bomb stood on.</summary>
    protected abstract void Spread(Cell cell);
}
