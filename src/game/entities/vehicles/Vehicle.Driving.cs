namespace Tesmer;

// How a vehicle gets from where it is to where it already stands on the board.
public abstract partial class Vehicle
{
    private const float FadePerCell = 0.2f;

    private float _deployTime = -1;
    private float _moveDelayTime;
    private float _stopMoveDelayTime;
    private Vector2 _start;
    private Vector2 _end;
    private Curve _curve = Curve.Identity;
    private float _elapsed;
    private float _duration;
    private float _speed;
    private float _maxSpeed;
    private bool _isMoved;
    private bool _isMoving;
    private bool _isExiting;
    private Callback? _moveCallback;
    private Callback? _driveCallback;

    protected virtual float Speed => MainGameConfig.CarSpeed;

    /// <summary>How long it waits on its first cell before it drives.</summary>
    protected virtual float DeployTime => 0;

    /// <summary>How long after it began to leave the board hears of it.</summary>
    protected virtual float ExitTime => MainGameConfig.Instance.CarExitTime;

    /// <summary>How far it is still to be seen while it leaves, in cells.</summary>
    protected virtual int ExitDistance => 1;

    /// <summary>Something takes it on its way: it arrives nowhere, and whoever waits for the end of its drive hears that now.</summary>
    public void BreakOff()
    {
        if (_moveCallback == null)
            return;
        _moveCallback = null;
        _isMoving = false;
        _moveDelayTime = 0;
        _stopMoveDelayTime = 0;
        _driveCallback!();
    }

    /// <summary>The shape of a drive and its time for each cell.</summary>
    /// <param name="isDeploy">It was sent just now.</param>
    protected virtual (Curve Curve, float Time) GetMove(MoveType moveType, bool isDeploy)
    {
        MainGameConfig config = MainGameConfig.Instance;
        return moveType switch
        {
            MoveType.Out when isDeploy => (config.CarDeployMoveOutCurve, config.CarDeployMoveOutTime),
            MoveType.Out => (config.CarMoveOutCurve, config.CarMoveOutTime),
            MoveType.InBack => (config.CarMoveBackCurve, config.CarMoveTime),
            _ => (config.CarMoveCurve, config.CarMoveTime),
        };
    }

    protected void MoveTo(float delay, Vector3 end, MoveType moveType, Callback callback)
    {
        (Curve curve, float time) = GetMove(moveType, isDeploy: !_isMoved);
        (_isMoved, _isMoving, _moveCallback) = (true, true, callback);
        _moveDelayTime = delay;
        _stopMoveDelayTime = moveType == MoveType.Out ? 0 : MainGameConfig.Instance.CarStopMoveDelayTime;
        Vector3 place = Transform.Position;
        (_start, _end) = (new Vector2(place.X, place.Y), new Vector2(end.X, end.Y));
        float cells = Vector2.Distance(_start, _end) / Board.CellSize;
        (_curve, _elapsed) = (curve, 0);
        _duration = time * (moveType == MoveType.Out ? cells : MathF.Max(cells, 2));
        if (delay <= 0)
            OnStartMove();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        float seconds = Stage.Time.Delta;
        if (_deployTime < 0)
            _deployTime = DeployTime;
        if (_deployTime > 0)
        {
            _deployTime = MathF.Max(_deployTime - seconds, 0);
        }
        else if (_moveDelayTime > 0)
        {
            _moveDelayTime -= seconds;
            if (_moveDelayTime <= 0)
                OnStartMove();
        }
        else if (_isExiting)
        {
            UpdateExit(seconds);
        }
        else if (_isMoving)
        {
            UpdateMove(seconds);
            if (!_isMoving && _stopMoveDelayTime <= 0)
                FinishMove();
        }
        else if (_stopMoveDelayTime > 0)
        {
            _stopMoveDelayTime -= seconds;
            if (_stopMoveDelayTime <= 0)
                FinishMove();
        }
    }

    protected virtual void UpdateMove(float seconds)
    {
        _elapsed += seconds;
        _isMoving = _elapsed < _duration;
        PlaceAt(_isMoving ? _start + (_end - _start) * _curve.Evaluate(_elapsed / _duration) : _end);
    }

    /// <summary>Drives on by a cell, faster and faster, and fades away. The board goes on before that is over.</summary>
    private void DriveOff(Callback callback)
    {
        Vector3 place = Transform.Position;
        Vector3 end = place + Direction.GetDeltaPosition(ExitDistance * Board.CellSize);
        (_start, _end) = (new Vector2(place.X, place.Y), new Vector2(end.X, end.Y));
        (_speed, _maxSpeed, _elapsed) = (Speed * 0.75f, Speed * 3, 0);
        _isExiting = true;
        float exitTime = ExitTime;
        DelayCall(exitTime, callback);
    }

    private void UpdateExit(float seconds)
    {
        _elapsed += seconds;
        _speed = MathF.Min(_speed + seconds * Speed * 1.5f, _maxSpeed);
        Vector3 place = Transform.Position;
        var here = new Vector2(place.X, place.Y);
        Vector2 way = _end - here;
        float step = seconds * _speed;
        PlaceAt(way.Length() <= step ? _end : here + Vector2.Normalize(way) * step);
        if (VehicleRenderer is { } body)
            body.SetAlpha(Math.Clamp(1 - _elapsed / (FadePerCell * ExitDistance), 0, 1));
        if (way.Length() <= step && _elapsed >= FadePerCell * ExitDistance)
            Object.Destroy();
    }

    private void FinishMove()
    {
        Callback? callback = _moveCallback;
        _moveCallback = null;
        callback?.Invoke();
    }

    private void PlaceAt(Vector2 place) => Transform.Position = new Vector3(place, Transform.Position.Z);
}
