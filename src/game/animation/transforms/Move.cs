namespace Tesmer.Actions;

/// <summary>Moves an object.</summary>
/// <remarks>Given only an end, it begins where the object is when the action is made, not where it is when that is played.</remarks>
public sealed class Move : ControllerAction<Vector3>
{
    private bool _isLocal;

    /// <param name="local">Moves in the parent, not in the world.</param>
    public static Move Create(StageObject subject, Vector3Controller controller, bool local = false)
    {
        var created = new Move();
        created.Construct(subject, controller, local);
        return created;
    }

    /// <inheritdoc cref="Create(StageObject, Vector3Controller, bool)"/>
    public static Move Create(StageObject subject, Vector3 endPos, float duration, bool local = false) =>
        Create(subject, endPos, duration, null, local);

    /// <inheritdoc cref="Create(StageObject, Vector3Controller, bool)"/>
    public static Move Create(StageObject subject, Vector3 endPos, float duration, Easer? easer, bool local = false) =>
        Create(subject, subject.Transform.GetPlace(local), endPos, duration, easer, local);

    /// <inheritdoc cref="Create(StageObject, Vector3Controller, bool)"/>
    public static Move Create(StageObject subject, Vector3 startPos, Vector3 endPos, float duration, bool local = false) =>
        Create(subject, startPos, endPos, duration, null, local);

    /// <inheritdoc cref="Create(StageObject, Vector3Controller, bool)"/>
    public static Move Create(StageObject subject, Vector3 startPos, Vector3 endPos, float duration, Easer? easer, bool local = false) =>
        Create(subject, LerpVector3Controller.Create(startPos, endPos, duration, easer), local);

    /// <inheritdoc cref="Create(StageObject, Vector3Controller, bool)"/>
    public void Construct(StageObject subject, Vector3Controller controller, bool local = false)
    {
        Construct();
        (_target, _controller, _isLocal) = (subject, controller, local);
    }

    protected override void Write(Vector3 value) => Transform.SetPlace(value, _isLocal);
}
