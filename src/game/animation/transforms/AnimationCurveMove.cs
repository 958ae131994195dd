namespace Tesmer.Actions;

/// <summary>Moves an object evenly to the side, while a curve tells how high it is. It begins where the object is when it is played.</summary>
public sealed class AnimationCurveMove : ActionX
{
    private Curve _curve = null!;
    private Vector3 _startPos;
    private Vector3 _endPos;
    private float _duration;
    private bool _isLocal;
    private Curve _timeCurve = Curve.Identity;
    private float _time;

    /// <param name="curve">The part of the way up for each part of the time.</param>
    /// <param name="local">Moves in the parent, not in the world.</param>
    public static AnimationCurveMove Create(StageObject subject, Curve curve, Vector3 endPos, float duration, bool local = false)
    {
        var created = new AnimationCurveMove();
        created.Construct(subject, curve, endPos, duration, local);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(StageObject subject, Curve curve, Vector3 endPos, float duration, bool local = false)
    {
        Construct();
        _target = subject;
        _curve = curve;
        _endPos = endPos;
        _duration = duration;
        _isLocal = local;
    }

    /// <summary>Lets it linger and hurry: gives the part of the way for each part of the time.</summary>
    public AnimationCurveMove SetTimeCurve(Curve timeCurve)
    {
        _timeCurve = timeCurve;
        return this;
    }

    protected override bool OnPlay()
    {
        (_startPos, _time) = (Transform.GetPlace(_isLocal), 0);
        return false;
    }

    protected override bool OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        bool isThere = _time >= _duration;
        Transform.SetPlace(isThere ? _endPos : GetPoint(_timeCurve.Evaluate(_time / _duration)), _isLocal);
        return isThere;
    }

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd)
            Transform.SetPlace(_endPos, _isLocal);
    }

    private Vector3 GetPoint(float t)
    {
        Vector3 way = _endPos - _startPos;
        return new Vector3(_startPos.X + t * way.X, _startPos.Y + _curve.Evaluate(t) * way.Y, 0);
    }
}
