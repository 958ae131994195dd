namespace Tesmer.Actions;

/// <summary>Moves an object along a curve that one point draws towards itself, from where it is when the action is made.</summary>
public sealed class QuadBezierMove : ActionX
{
    private Vector3 _startPos;
    private Vector3 _endPos;
    private Vector3 _controlPos;
    private float _duration;
    private Easer _easer = null!;
    private bool _isLocal;
    private float _time;

    /// <param name="isLocal">Moves in the parent, not in the world.</param>
    public static QuadBezierMove Create(
        StageObject subject, Vector3 endPos, Vector3 controlPos, float duration, EaseType easeType = EaseType.Linear, bool isLocal = false)
    {
        var created = new QuadBezierMove();
        created.Construct(subject, endPos, controlPos, duration, easeType, isLocal);
        return created;
    }

    /// <inheritdoc cref="Create(StageObject, Vector3, Vector3, float, EaseType, bool)"/>
    public static QuadBezierMove Create(
        Transform transform, Vector3 endPos, Vector3 controlPos, float duration, EaseType easeType = EaseType.Linear, bool isLocal = false) =>
        Create(transform.Object, endPos, controlPos, duration, easeType, isLocal);

    /// <inheritdoc cref="Create(StageObject, Vector3, Vector3, float, EaseType, bool)"/>
    public void Construct(StageObject subject, Vector3 endPos, Vector3 controlPos, float duration, EaseType easeType, bool isLocal)
    {
        Construct();
        (_target, _isLocal) = (subject, isLocal);
        (_startPos, _endPos, _controlPos) = (Transform.GetPlace(isLocal), endPos, controlPos);
        (_duration, _easer, _time) = (duration, Easers.GetEaser(easeType), 0);
    }

    /// <summary>Goes back to the start.</summary>
    public override void Reset()
    {
        base.Reset();
        _time = 0;
        Transform.SetPlace(_startPos, _isLocal);
    }

    protected override bool OnPlay() => false;

    protected override bool OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        bool isThere = _time >= _duration;
        Transform.SetPlace(isThere ? _endPos : new Vector3(Bezier.GetPoint(_startPos, _controlPos, _endPos, _easer(_time / _duration)), 0), _isLocal);
        return isThere;
    }

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd)
            Transform.SetPlace(_endPos, _isLocal);
    }
}
