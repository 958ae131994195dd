/*
 * Builds playable actions from designed curves. A CurveSet becomes a list of PropertyCurve, the
 * list overload asks the single-curve overload for one action per entry, and the results run
 * together in one Parallel. The private helpers work the curve's offset into its controller before
 * the action gets it.
 */
namespace Tesmer.Actions;

// Actions from designed curves.
public abstract partial class ActionX
{
    /// <summary>An action that leads one property of an object along a curve; none for a property that nothing can lead.</summary>
    public static ActionX? Create(StageObject subject, PropertyCurve curve)
    {
        BaseController<float> controller = AnimationCurveFloatController.Create(curve.Curve, duration: -1);
        // Active, SortingOrder and EulerAnglesRawZ take the controller as it is, so curve.Offset
        // has no effect on them. Null comes from an unlisted type, and also from SortingOrder when
        // no sprite is found.
        return curve.PropertyType switch
        {
            PropertyType.PositionX => Move1D.CreateMoveX(subject, AddOffset(controller, curve.Offset)),
            PropertyType.PositionY => Move1D.CreateMoveY(subject, AddOffset(controller, curve.Offset)),
            PropertyType.LocalPositionX => Move1D.CreateMoveLocalX(subject, AddOffset(controller, curve.Offset)),
            PropertyType.LocalPositionY => Move1D.CreateMoveLocalY(subject, AddOffset(controller, curve.Offset)),
            PropertyType.AnchoredPositionX => AnchoredMove1D.CreateMoveX(subject, AddOffset(controller, curve.Offset)),
            PropertyType.AnchoredPositionY => AnchoredMove1D.CreateMoveY(subject, AddOffset(controller, curve.Offset)),
            PropertyType.LocalScaleX => Scale1D.CreateScaleX(subject, MultiplyOffset(controller, curve.Offset)),
            PropertyType.LocalScaleY => Scale1D.CreateScaleY(subject, MultiplyOffset(controller, curve.Offset)),
            PropertyType.SizeDeltaX => ChangeSizeDelta1D.CreateSizeDeltaX(subject, AddOffset(controller, curve.Offset)),
            PropertyType.SizeDeltaY => ChangeSizeDelta1D.CreateSizeDeltaY(subject, AddOffset(controller, curve.Offset)),
            PropertyType.Alpha => Fade.Create(subject, AddOffset(controller, curve.Offset)),
            PropertyType.Active => ChangeActive.Create(subject, controller),
            PropertyType.SortingOrder => CreateSorting(subject, controller),
            PropertyType.EulerAnglesRawZ => Rotate.Create(subject, controller),
            _ => null,
        };
    }

    /// <inheritdoc cref="Create(StageObject, IReadOnlyList{PropertyCurve}, bool)"/>
    public static ActionX Create(StageObject subject, CurveSet curves, bool isLoop = false) =>
        Create(subject, PropertyCurve.CreateList(curves), isLoop);

    /// <summary>All curves side by side on one object.</summary>
    /// <param name="isLoop">Begins again for ever.</param>
    public static ActionX Create(StageObject subject, IReadOnlyList<PropertyCurve> curves, bool isLoop = false)
    {
        var actions = new List<ActionX>(curves.Count);
        // Curves that give null are left out: three curves, one of an unlisted type, make a
        // Parallel of two.
        foreach (PropertyCurve curve in curves)
            if (Create(subject, curve) is { } action)
                actions.Add(action);
        // An empty list still gives an action, so callers need no null check. Repeat goes round
        // the whole Parallel, not round each curve.
        ActionX all = Parallel.Create(actions);
        return isLoop ? Repeat.Create(all) : all;
    }

    /// <summary>
    /// The sprite is looked up once, when the action is built, and later values go to that one. The
    /// cast cuts towards zero: 2.9 gives order 2.
    /// </summary>
    private static CallFuncFloat? CreateSorting(StageObject subject, BaseController<float> controller) =>
        subject.GetInChildren<SpriteRenderer>(includeInactive: true) is { } sprite
            ? CallFuncFloat.Create(controller, order => sprite.SortingOrder = (int)order)
            : null;

    private static BaseController<float> AddOffset(BaseController<float> controller, float offset) =>
        offset == 0 ? controller : FloatControllerAdapter.Create(controller, value => value + offset);

    /// <summary>
    /// An offset of 0 means no factor, not a scale of nothing: a curve value of 2 stays 2, while an
    /// offset of 0.5 makes it 1.
    /// </summary>
    private static BaseController<float> MultiplyOffset(BaseController<float> controller, float offset) =>
        offset == 0 ? controller : FloatControllerAdapter.Create(controller, value => value * offset);
}
