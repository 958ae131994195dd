namespace Tesmer.Actions;

/// <summary>Runs an action on an object, in one phase of the frame.</summary>
public abstract class ActionBehaviour : Component
{
    private ActionX? _action;
    private DeltaTimeType _deltaTimeType = DeltaTimeType.Scaled;
    private FinishType _finishType = FinishType.DestroyAction;

    /// <summary>How fast the action's time runs.</summary>
    public float Speed { get; set; } = 1;

    public float Duration => _action?.Duration ?? 0;

    /// <summary>Whether it rests: it has nothing to run, or its action is over.</summary>
    public bool Finished { get; private set; } = true;

    /// <summary>Whether it goes at the end of this frame.</summary>
    internal bool Leaving { get; private set; }

    /// <summary>Takes an action without beginning it: <see cref="Replay"/> does.</summary>
    public void Construct(ActionX action) => _action = action;

    /// <summary>Begins an action. One that takes no time is over when this returns.</summary>
    public void Play(ActionX action)
    {
        _action = action;
        Finished = false;
        action.Play();
        CheckFinished();
    }

    public void Replay()
    {
        Finished = false;
        _action!.Replay();
        CheckFinished();
    }

    /// <param name="forceEnd">Jumps to the end of the action instead of leaving everything where it is.</param>
    public void Stop(bool forceEnd = false)
    {
        if (Finished)
            return;
        _action!.Stop(forceEnd);
        CheckFinished();
    }

    /// <summary>Lets so much time pass at once: to begin in the middle of an animation.</summary>
    public void ForceUpdate(float deltaTime)
    {
        if (!Finished)
            OnUpdate(deltaTime);
    }

    public ActionBehaviour SetDeltaTimeType(DeltaTimeType deltaTimeType)
    {
        _deltaTimeType = deltaTimeType;
        return this;
    }

    /// <summary>Set it before the action can finish: what takes no time is over when it has been played.</summary>
    public ActionBehaviour SetFinishType(FinishType finishType)
    {
        _finishType = finishType;
        return this;
    }

    public void IncreaseSpeed(float factor, float maxSpeed) => Speed = MathF.Min(Speed * factor, maxSpeed);

    /// <summary>Goes at once, as it is: nothing jumps to its end, and nothing is called.</summary>
    internal void Leave()
    {
        (Finished, Leaving) = (true, true);
        Destroy();
    }

    /// <summary>Jumps to its end, where it may have somebody to call.</summary>
    protected override void OnFailed()
    {
        if (!Stage.Try(() => Stop(forceEnd: true)))
            Leave();
    }

    private void OnUpdate(float deltaTime)
    {
        if (_deltaTimeType != DeltaTimeType.Scaled)
        {
            float scale = Stage.Time.Scale;
            if (scale > 0)
                deltaTime /= scale;
            else if (_deltaTimeType == DeltaTimeType.Unscaled)
                deltaTime = Stage.Time.UnscaledDelta;
            else
                return;
        }
        _action!.Update(deltaTime * Speed);
        CheckFinished();
    }

    private void CheckFinished()
    {
        // A callback may have stopped the runner, and so finished it, already.
        if (Finished || !_action!.Finished)
            return;
        Finished = true;
        if (_finishType == FinishType.DestroyStageObject)
            Object.Destroy();
        else if (_finishType == FinishType.DestroyAction)
            Leave();
    }

    public sealed class TickAction : ActionBehaviour
    {
        protected override void OnFrame() => ForceUpdate(Stage.Time.Delta);
    }

    public sealed class FixedTickAction : ActionBehaviour
    {
        protected override void OnFixedStep() => ForceUpdate(Clock.FixedDelta);
    }

    /// <summary>Lets a single step pass, after the first fixed one.</summary>
    public sealed class LateFixedTickAction : ActionBehaviour
    {
        protected override void OnFirstFrame() => StartRoutine(UpdateOnce());

        private IEnumerator<TootleTown.Engine.Wait?> UpdateOnce()
        {
            yield return Statics.WaitForFixedStep;
            ForceUpdate(Clock.FixedDelta);
        }
    }

    public sealed class LateTickAction : ActionBehaviour
    {
        protected override void OnLateFrame() => ForceUpdate(Stage.Time.Delta);
    }
}
