/*
 * Plays the merging of a matched group as a chain of timed actions. SpawnSpecialCar starts one
 * flight per car, and the last flight to end starts ShowSpecialCar, which grows the new car at the
 * centre and moves it to the hand. The callback travels through the whole chain and is called only
 * at its end, so whoever waits for it waits for the entire show.
 */
using Tesmer.Actions;

namespace Tesmer;

// Four cars and more meet in the middle and become a special one, which flies into the player's hand.
public sealed partial class Board
{
    private const float MatchingCarMoveOutOffset = 0.2f;
    private const float MatchingCarMoveOutSpace = 0.5f;
    private const float MatchingCarMoveDuration = 0.5f;
    private const float SpawnSpecialCarMoveDuration = 0.5f;
    private const float SpawnSpecialCarEndScale = 3;

    /// <summary>The part of a car's flight in which it backs away to take a run.</summary>
    private const float MoveOutPart = 0.4f;

    /// <summary>
    /// The group must hold at least one car, since only a finished flight leads on to the callback.
    /// Centre and type are read at once because the flights end after this method has returned,
    /// when the group may have been refilled.
    /// </summary>
    private void SpawnSpecialCar(MatchingGroup group, Callback callback)
    {
        (Vector3 center, SpecialCarType type) = (group.Center, group.SpecialCarType);
        Game.Effects.Create(EffectFactory.Instance.MergeCar, center);
        int waiting = group.Cars.Count;
        foreach (Car car in group.Cars)
        {
            // A car that something holds leaves as it would without the others; its likeness flies.
            StageObject flying = car.Merged ? car.Object : car.CreateFake();
            SortingAdapter.Create(flying).SortingOrder = car.SortingOrder + SortingOrders.MaxObjectAbove;
            Vector3 start = car.Transform.Position;
            // Only merged cars give mana, at the place where they stood before the flight, hence
            // the stored start.
            if (car.Merged && Game.Mana is { } mana)
                DelayCall(MainGameConfig.Instance.MergingSpawnManaDelayTime, () => mana.Spawn(start));
            Vector3 back = GetMoveOutPosition(start, center);
            flying.PlayAction(Sequence.Create(
                Move.Create(flying, start, back, MatchingCarMoveDuration * MoveOutPart),
                Move.Create(flying, back, center, MatchingCarMoveDuration * (1 - MoveOutPart)),
                () =>
                {
                    flying.Destroy();
                    // All flights share this counter: with four cars it runs 3, 2, 1, 0, and only
                    // the last shows the special car.
                    if (--waiting == 0)
                        ShowSpecialCar(type, center, callback);
                }));
        }
    }

    /// <summary>Where a car backs away to: further the further it is from the middle.</summary>
    private Vector3 GetMoveOutPosition(Vector3 position, Vector3 center)
    {
        const float tolerance = 0.01f;
        Vector3 away = position - center;
        // Sideways distance wins over vertical, so a car placed diagonally from the centre backs
        // away along X alone.
        bool aside = MathF.Abs(away.X) > tolerance;
        float distance = aside ? away.X : away.Y;
        // A car already in the centre has no side to back away to and stays there.
        if (MathF.Abs(distance) <= tolerance)
            return position;
        // Taking off the tolerance keeps whole distances from counting one cell too many: one cell
        // away gives 0 and a step of 0.2, two cells give 1 and 0.7, before scaling.
        float cellsBetween = MathF.Truncate((MathF.Abs(distance) - tolerance) / CellSize);
        float step = MathF.Sign(distance) * Transform.GetScale() * (MatchingCarMoveOutOffset + MatchingCarMoveOutSpace * cellsBetween);
        return position + (aside ? new Vector3(step, 0, 0) : new Vector3(0, step, 0));
    }

    private void ShowSpecialCar(SpecialCarType type, Vector3 center, Callback callback)
    {
        Stage.Sound.Play($"Select{type}");
        StageObject car = Game.Effects.Create(EffectFactory.Instance.SpawnSpecialCar, center)!;
        Vector3 slot = Game.CarPosition;
        car.PlayAction(Sequence.Create(
            Delay.Create(0.05f),
            CallFunc.Create(() => Game.Effects.Create(EffectFactory.Instance.HighlightSpecialCar, center)),
            Scale.Create(car, SpawnSpecialCarEndScale, 0.4f, Easers.BackOut),
            Delay.Create(0.15f),
            Parallel.Create(
                QuadBezierMove.Create(car, slot, new Vector3(center.X, slot.Y, 0), SpawnSpecialCarMoveDuration),
                Scale.Create(car, SpawnSpecialCarEndScale, 1, SpawnSpecialCarMoveDuration)),
            CallFunc.Create(() =>
            {
                car.SetSpriteAlpha(0);
                car.GetInChildren<ParticleSystem>()?.Stop();
                // The game hears of the car before the callback lets the caller go on.
                Game.OnSpecialCarMerged(type);
                if (Game.Mana is { } mana)
                    mana.CollectManas(callback);
                else
                    callback();
            })));
    }
}
