/*
 * Brings a spaceship in from the side of the screen along a curve, then lets its landing animation
 * finish the descent. The base class calls Land once the pad is clear; cells are blocked and the
 * landing reported only when the animation says that the ship is down.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Two cells by three, for a spaceship.</summary>
public sealed class SpaceshipPadController(bool isVertical) : PadController
{
    private const float MaxLandingTime = 1.25f;

    public override EntityType PadType => EntityType.SpaceshipPad;

    protected override float ClearDelayTime => MainGameConfig.Instance.SpaceshipPadClearDelayTime;

    protected override int Score => Configs.SpaceshipScore;

    public override string Serialize() => LevelData.Serialize(PadType, isVertical.ToInt());

    protected override void Land(Callback callback)
    {
        MainGameConfig config = MainGameConfig.Instance;
        Stage.Sound.Play("Rocket");
        Vector3 pad = Pad.Transform.Position;
        StageObject spaceship = EntityFactory.Instance.Spaceship.Create(Board.Transform);
        // The outer object stands on the pad from the start, and only its inner part flies. The
        // animator, the sorting group and the blocked cells belong to the outer one.
        spaceship.Transform.Position = pad;
        spaceship.SetFlipX(!IsLeft);
        StageObject ship = spaceship.GetChild(["All", "SpaceshipAll"])!;
        Bounds seen = Context.MainCamera!.WindowBounds;
        float x = IsLeft ? seen.Left - config.SpaceshipScreenOffsetX : seen.Right + config.SpaceshipScreenOffsetX;
        // Starts beyond the window's edge, on the side nearer to the pad.
        ship.Transform.Position = new Vector3(x, pad.Y + config.SpaceshipMoveOffsetY - config.SpaceshipLandingOffsetY, 0);
        spaceship.PlayAction(Sequence.Create(
            QuadBezierMove.Create(ship, pad, pad + new Vector3(config.SpaceshipControlOffset, 0), config.SpaceshipMoveDuration, config.SpaceshipMoveEaseType),
            CallFunc.Create(() =>
            {
                Stage.Sound.Play("RocketLand");
                spaceship.Get<Animator>()!.Play(isVertical ? "Land2" : "Land");
            }),
            AnimationEventCallback.Create(spaceship, AnimationEventType.SpaceshipLanded, MaxLandingTime, () =>
            {
                // Sorting and blocking come before the callback, which counts the landing.
                SortingGroup group = spaceship.Get<SortingGroup>()!;
                (group.SortingLayer, group.SortingOrder) = (SortingLayer.Default, ObjectSortingOrder);
                Occupy(spaceship);
                callback();
            })));
    }
}
