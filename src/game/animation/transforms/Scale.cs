namespace Tesmer.Actions;

/// <summary>Makes an object larger or smaller.</summary>
/// <remarks>Given only an end, it begins with the size that the object has when the action is made.</remarks>
public sealed class Scale : PairAction
{
    /// <summary>The longer duration; less than 0 when one has no end.</summary>
    public override float Duration
    {
        get
        {
            float x = _xController.Duration;
            float y = _yController.Duration;
            return x < 0 ? x : y < 0 ? y : MathF.Max(x, y);
        }
    }

    public static Scale Create(Transform transform, BaseController<float> controller) => Create(transform, controller, controller);

    public static Scale Create(Transform transform, BaseController<float> xController, BaseController<float> yController)
    {
        var created = new Scale();
        created.Construct(transform, xController, yController);
        return created;
    }

    public static Scale Create(Transform transform, float start, float end, float duration, Easer? easer = null) =>
        Create(transform, LerpFloatController.Create(start, end, duration, easer));

    /// <param name="duration">Seconds for the whole diagram; less than 0 for its own time.</param>
    /// <param name="factor">Multiplied with every value.</param>
    public static Scale Create(Transform transform, FloatDiagram diagram, float duration, float factor = 1)
    {
        BaseController<float> controller = DiagramFloatController.Create(diagram, duration);
        return Create(transform, factor.Approximates(1) ? controller : FloatControllerAdapter.Create(controller, value => value * factor));
    }

    public static Scale Create(StageObject subject, BaseController<float> controller) => Create(subject.Transform, controller);

    public static Scale Create(StageObject subject, BaseController<float> xController, BaseController<float> yController) =>
        Create(subject.Transform, xController, yController);

    public static Scale Create(StageObject subject, float start, float end, float duration, Easer? easer = null) =>
        Create(subject.Transform, start, end, duration, easer);

    public static Scale Create(StageObject subject, float end, float duration, Easer? easer = null) =>
        Create(subject.Transform, subject.Transform.GetScale(), end, duration, easer);

    /// <inheritdoc cref="Create(Transform, FloatDiagram, float, float)"/>
    public static Scale Create(StageObject subject, FloatDiagram diagram, float duration) => Create(subject.Transform, diagram, duration);

    /// <summary>To and fro for ever, so many units a second.</summary>
    public static Scale CreatePingPong(Transform transform, float start, float end, float speed) =>
        Create(transform, PingPongFloatController.CreateLoop(start, end, speed));

    /// <inheritdoc cref="CreatePingPong(Transform, float, float, float)"/>
    public static Scale CreatePingPong(Component component, float start, float end, float speed) =>
        CreatePingPong(component.Transform, start, end, speed);

    /// <inheritdoc cref="CreatePingPong(Transform, float, float, float)"/>
    public static Scale CreatePingPong(StageObject subject, float start, float end, float speed) =>
        CreatePingPong(subject.Transform, start, end, speed);

    public void Construct(Transform transform, BaseController<float> xController, BaseController<float> yController)
    {
        Construct(xController, yController);
        _target = transform.Object;
    }

    protected override Vector2 Read() => new(Transform.LocalScale.X, Transform.LocalScale.Y);

    // The depth is that of a running one, 1; forced to its end before that, it keeps its own.
    protected override void OnStop(bool forceEnd)
    {
        float depth = Transform.LocalScale.Z;
        base.OnStop(forceEnd);
        Transform.LocalScale = Transform.LocalScale with { Z = depth };
    }

    protected override void Write(Vector2 value) => Transform.LocalScale = new Vector3(value, 1);
}
