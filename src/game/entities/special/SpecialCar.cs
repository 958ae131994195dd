namespace Tesmer;

/// <summary>A vehicle that players send in the place of a car.</summary>
public abstract class SpecialCar : Vehicle
{
    protected override float DeployTime => MainGameConfig.Instance.SpecialCarDeployTime;

    /// <summary>What it leaves behind while it drives.</summary>
    protected abstract Template MoveEffect { get; }

    public override void TeleportTo(Cell cell, Direction direction)
    {
        StopMoveEffect();
        base.TeleportTo(cell, direction);
    }

    /// <summary>It drives on its own effect until <see cref="StopMoveEffect"/>.</summary>
    public void PlayMoveEffect() => Wake ??= MoveEffect.Create(Transform);

    /// <summary>The effect stays where it is and plays out.</summary>
    public void StopMoveEffect() => LeaveWake();

    protected override void OnFirstFrame() => Game.Effects.Create(EffectFactory.Instance.PutSpecialCar, Position);

    protected override void OnExit(Cell cell) => StopMoveEffect();
}
