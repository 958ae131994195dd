namespace Tesmer.Actions;

// One call each for what the game does most. The callback of a movement comes when it has arrived by itself, never on a stop.
public static partial class ExtensionMethods
{
    /// <summary>Calls back after a delay. A forced stop calls at once.</summary>
    public static ActionBehaviour DelayCallFunc(this StageObject subject, float delay, Callback? callback, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Sequence.Create(delay, callback), updateType);

    public static ActionBehaviour MoveTo(
        this StageObject subject, Vector3 endPos, float duration, Easer? easer, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Actions.Move.Create(subject, endPos, duration, easer), callback, updateType);

    public static ActionBehaviour ScaleTo(
        this StageObject subject, float endScale, float duration, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.ScaleTo(endScale, duration, null, callback, updateType);

    public static ActionBehaviour ScaleTo(
        this StageObject subject, float endScale, float duration, Easer? easer, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Actions.Scale.Create(subject, endScale, duration, easer), callback, updateType);

    private static ActionBehaviour PlayAction(this StageObject subject, ActionX action, Callback? callback, UpdateType updateType) =>
        subject.PlayAction(callback == null ? action : ActionCallFunc.Create(action, callback), updateType);
}
