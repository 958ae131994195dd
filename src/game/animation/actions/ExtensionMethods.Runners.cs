namespace Tesmer.Actions;

/// <summary>Starts and stops actions on objects.</summary>
public static partial class ExtensionMethods
{
    /// <summary>Adds an idle runner. An object may carry several.</summary>
    public static ActionBehaviour AddActionBehaviour(this StageObject subject, UpdateType updateType = UpdateType.Tick) => updateType switch
    {
        UpdateType.Tick => subject.Add<ActionBehaviour.TickAction>(),
        UpdateType.FixedTick => subject.Add<ActionBehaviour.FixedTickAction>(),
        UpdateType.LateFixedTick => subject.Add<ActionBehaviour.LateFixedTickAction>(),
        UpdateType.LateTick => subject.Add<ActionBehaviour.LateTickAction>(),
        _ => throw new ArgumentOutOfRangeException(nameof(updateType), updateType, null),
    };

    /// <summary>Begins an action on a runner of its own. Its first moment is there when this returns.</summary>
    public static ActionBehaviour PlayAction(this StageObject subject, ActionX action, UpdateType updateType = UpdateType.Tick)
    {
        ActionBehaviour runner = subject.AddActionBehaviour(updateType);
        runner.Play(action);
        return runner;
    }

    /// <inheritdoc cref="PlayAction(StageObject, ActionX, UpdateType)"/>
    public static ActionBehaviour PlayAction(this Component component, ActionX action, UpdateType updateType = UpdateType.Tick) =>
        component.Object.PlayAction(action, updateType);

    /// <summary>Stops the first runner of an object, if it has one.</summary>
    public static void StopAction(this StageObject subject, bool isForceEnd = false)
    {
        foreach (Component component in subject.Components)
        {
            if (component is not ActionBehaviour { Leaving: false } runner)
                continue;
            runner.Stop(isForceEnd);
            return;
        }
    }

    /// <inheritdoc cref="StopAction(StageObject, bool)"/>
    public static void StopAction(this Component? component, bool isForceEnd = false) => component?.Object.StopAction(isForceEnd);

    /// <summary>Takes all runners away. Everything stays as it is, and nothing is called.</summary>
    public static void StopAllActions(this StageObject subject)
    {
        foreach (Component component in subject.Components)
            (component as ActionBehaviour)?.Leave();
    }
}
