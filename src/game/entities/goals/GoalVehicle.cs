using Tesmer.Actions;

namespace Tesmer;

/// <summary>A vehicle that the player helps off the board. At the edge it flies to the counter of the goal.</summary>
public abstract class GoalVehicle : Vehicle
{
    private const float MinRest = 2;
    private const float MaxRest = 5;
    private const float SoundStep = 0.15f;

    /// <summary>Seconds for which signs rest before they shake.</summary>
    private const float SignRest = 1.33f;

    private ActionBehaviour? _idleAction;
    private int _moveSoundId = -1;

    /// <summary>Heard when it sets off.</summary>
    protected virtual string? MoveSound => null;

    protected StageObject Body => Object.GetChild("Body")!;

    protected override SpriteRenderer? VehicleRenderer => Body.GetChild("Picture")!.Get<SpriteRenderer>();

    protected override void OnStartMove()
    {
        if (MoveSound is { } sound)
            _moveSoundId = SoundTracker.PlaySound(sound, SoundStep);
        StopIdle();
    }

    protected override void OnMoveFinished(IMoveBlocker? moveBlocker, Callback callback)
    {
        SoundTracker.StopPlaySound(_moveSoundId);
        PlayIdle();
        callback();
    }

    protected override void Leave(Cell cell, Callback callback)
    {
        SoundTracker.StopPlaySound(_moveSoundId);
        RemoveFromCell();
        Transform.Position = cell.Position;
        SetDirection(Direction.Right);
        Collect(callback: callback);
    }

    /// <summary>Shakes the sign of a vehicle that needs help, now and then. Each begins at its own time, but none waits for long.</summary>
    protected void ShakeSign(StageObject sign, IReadOnlyList<PropertyCurve> curves) => SelfDelayCall(Stage.Random.Value, () =>
        sign.PlayAction(ActionX.Create(sign, curves, isLoop: true)).ForceUpdate(SignRest));

    /// <summary>Hums now and then while it waits.</summary>
    protected void PlayIdle()
    {
        StopIdle();
        _idleAction = Body.PlayAction(Repeat.Create(Sequence.Create(
            Delay.Create(MinRest, MaxRest), ActionX.Create(Body, AnimationConfig.Instance.VehicleIdle))));
    }

    private void StopIdle()
    {
        _idleAction.OrNone()?.Stop(forceEnd: true);
        _idleAction = null;
        Body.Transform.ResetScale();
    }
}
