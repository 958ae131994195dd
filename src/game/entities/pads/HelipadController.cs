/*
 * Flies a helicopter in from the nearer side, sets it down on the pad and reports back after a
 * pause. PadController decides when Land is called and may start several flights that overlap.
 * They share the board's list of flying helipads, which keeps a single engine sound looping from
 * the first start to the last landing.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Two cells square, for a helicopter.</summary>
public sealed class HelipadController : PadController
{
    private const float StartOffsetY = 3.3f;
    private const float StartOffsetX = 1.5f;
    private const float FlyTime = 0.5f;
    private const float SetDownTime = 0.6f;

    /// <summary>Where the helicopter's object stands when its skids are in the middle of the pad.</summary>
    private static readonly Vector3 _landingOffset = new(0.23f, -0.32f, 0);

    public override EntityType PadType => EntityType.Helipad;

    protected override float ClearDelayTime => MainGameConfig.Instance.HelipadClearDelayTime;

    protected override int Score => Configs.HelicopterScore;

    protected override void Land(Callback callback)
    {
        List<HelipadController> flying = Board.All<HelipadController>();
        if (flying.Count == 0)
            SoundManager.PlaySound("HelicopterFly", loop: true);
        // Added after the count is tested, so only the flight that finds the list empty starts the
        // loop. Each one leaves the list after 1.1 seconds, and the last to leave stops it.
        flying.Add(this);
        Vector3 pad = Pad.Transform.Position;
        // The picture is flipped on the right, so X of the offset turns from 0.23 to -0.23.
        Vector3 end = pad + _landingOffset with { X = _landingOffset.X * (IsLeft ? 1 : -1) };
        Bounds seen = Context.MainCamera!.WindowBounds;
        StageObject helicopter = EntityFactory.Instance.Helicopter.Create(Board.Transform);
        helicopter.Transform.Position = new Vector3(IsLeft ? seen.Left - StartOffsetX : seen.Right + StartOffsetX, pad.Y + StartOffsetY, 0);
        helicopter.SetFlipX(!IsLeft);
        // The cells are blocked from the start of the flight, not from the landing.
        Occupy(helicopter);
        Animator animator = helicopter.Get<Animator>()!;
        animator.Play("Fly");
        helicopter.PlayAction(Sequence.Create(
            Move.Create(helicopter, end, FlyTime, Easers.SineOut),
            CallFunc.Create(() => animator.Play("Land")),
            Delay.Create(SetDownTime),
            CallFunc.Create(() =>
            {
                flying.Remove(this);
                if (flying.Count == 0)
                    SoundManager.StopSound("HelicopterFly");
                Stage.Sound.Play("HelicopterLand");
                // On the ground it is sorted by the pad's row, among the things on the board.
                helicopter.Get<SortingGroup>()!.SortingLayer = SortingLayer.Default;
                helicopter.Get<SortingGroup>()!.SortingOrder = ObjectSortingOrder;
                Game.Effects.Create(EffectFactory.Instance.HelicopterLand, end);
                Game.DelayCall(MainGameConfig.Instance.HelicopterLandingTime, callback);
            })));
    }
}
