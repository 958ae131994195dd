namespace Tesmer.Actions;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Builders

    public static ActionBehaviour Move(
        this StageObject subject, Vector3Controller controller, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Actions.Move.Create(subject, controller), callback, updateType);

    public static ActionBehaviour MoveTo(
        this StageObject subject, Vector3 endPos, float duration, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.MoveTo(endPos, duration, null, callback, updateType);

    public static ActionBehaviour Scale(
        this StageObject subject, BaseController<float> controller, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Actions.Scale.Create(subject, controller), callback, updateType);

    public static ActionBehaviour Rotate(
        this StageObject subject, BaseController<float> controller, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Actions.Rotate.Create(subject, controller), callback, updateType);

    public static ActionBehaviour RotateTo(
        this StageObject subject, float endAngle, float duration, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.RotateTo(endAngle, duration, null, callback, updateType);

    /// <summary>Turns from the present angle, which is one from 0 to 360: from -10 to 10 it goes the long way round.</summary>
    public static ActionBehaviour RotateTo(
        this StageObject subject, float endAngle, float duration, Easer? easer, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.Rotate(LerpFloatController.Create(subject.Transform.LocalRotation, endAngle, duration, easer), callback, updateType);

    public static ActionBehaviour Fade(
        this StageObject subject, ColorAdapter colorAdapter, BaseController<float> controller, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Actions.Fade.Create(colorAdapter, controller), callback, updateType);

    /// <summary>Fades the sprites on and below an object.</summary>
    public static ActionBehaviour FadeTo(
        this StageObject subject, float endAlpha, float duration, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.FadeTo(endAlpha, duration, RendererType.SpriteRenderer, null, callback, updateType);

    /// <inheritdoc cref="FadeTo(StageObject, float, float, Callback?, UpdateType)"/>
    public static ActionBehaviour FadeTo(
        this StageObject subject, float endAlpha, float duration, Easer? easer, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.FadeTo(endAlpha, duration, RendererType.SpriteRenderer, easer, callback, updateType);

    /// <summary>Fades everything of some kinds on and below an object.</summary>
    public static ActionBehaviour FadeTo(
        this StageObject subject, float endAlpha, float duration, RendererType rendererType, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.FadeTo(endAlpha, duration, rendererType, null, callback, updateType);

    /// <inheritdoc cref="FadeTo(StageObject, float, float, RendererType, Callback?, UpdateType)"/>
    public static ActionBehaviour FadeTo(
        this StageObject subject, float endAlpha, float duration, RendererType rendererType, Easer? easer, Callback? callback = null,
        UpdateType updateType = UpdateType.Tick)
    {
        ColorAdapter colorAdapter = ColorAdapter.Create(subject, rendererType);
        return subject.Fade(colorAdapter, LerpFloatController.Create(colorAdapter.Alpha, endAlpha, duration, easer), callback, updateType);
    }

    /// <summary>Plays designed curves. The callback never comes when they loop; a forced stop calls too.</summary>
    public static ActionBehaviour PlayAction(
        this StageObject subject, IReadOnlyList<PropertyCurve> curves, bool isLoop = false, Callback? callback = null,
        UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(Sequence.Create(ActionX.Create(subject, curves, isLoop), callback), updateType);

    /// <inheritdoc cref="PlayAction(StageObject, IReadOnlyList{PropertyCurve}, bool, Callback?, UpdateType)"/>
    public static ActionBehaviour PlayAction(
        this Component component, IReadOnlyList<PropertyCurve> curves, bool isLoop = false, Callback? callback = null,
        UpdateType updateType = UpdateType.Tick) =>
        component.Object.PlayAction(curves, isLoop, callback, updateType);

    /// <inheritdoc cref="PlayAction(StageObject, IReadOnlyList{PropertyCurve}, bool, Callback?, UpdateType)"/>
    public static ActionBehaviour PlayAction(
        this StageObject subject, CurveSet curves, bool isLoop = false, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        subject.PlayAction(PropertyCurve.CreateList(curves), isLoop, callback, updateType);

    /// <inheritdoc cref="PlayAction(StageObject, IReadOnlyList{PropertyCurve}, bool, Callback?, UpdateType)"/>
    public static ActionBehaviour PlayAction(
        this Component component, CurveSet curves, bool isLoop = false, Callback? callback = null, UpdateType updateType = UpdateType.Tick) =>
        component.Object.PlayAction(curves, isLoop, callback, updateType);

    // Runners

    /// <summary>Adds a runner that holds an action until it is told to replay it. Set its finish type to keep it.</summary>
    public static ActionBehaviour AddAction(this StageObject subject, ActionX action, UpdateType updateType = UpdateType.Tick)
    {
        ActionBehaviour runner = subject.AddActionBehaviour(updateType);
        runner.Construct(action);
        return runner;
    }
}
