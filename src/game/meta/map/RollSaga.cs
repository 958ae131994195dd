using Brenvik;

namespace Tesmer;

/// <summary>
/// Moves a tall map under the finger: it follows, coasts on when it is let go, and never leaves its limits. All places are those of the
/// map's object in the world, so the way up is a way to lower places.
/// </summary>
public sealed class RollSaga : Component
{
    /// <summary>Who wants to go further than this by itself begins nearer to the goal: nobody would see anything on the way.</summary>
    public const float LongestWay = 40;

    /// <summary>Seconds in which it follows most of the way, and how much faster it does so under a finger.</summary>
    private const float Smooth = 0.1f;
    private const float FingerSpeed = 5;

    /// <summary>The part of its speed that is left after a second.</summary>
    private const float Decrease = 0.135f;

    /// <summary>Slower than this it stands.</summary>
    private const float MinVelocity = 0.1f;

    /// <summary>Faster than this nobody sees where he is, and the pictures don't come in time.</summary>
    private const float MaxVelocity = 50;

    private const float Epsilon = 0.01f;

    /// <summary>How far a tap may tremble, in parts of the view's width.</summary>
    private const float TapSize = 0.02f;

    /// <summary>How far a notch of the wheel goes.</summary>
    private const float WheelStep = 2.2f;

    /// <summary>The shortest and the longest time in which it goes somewhere by itself.</summary>
    private const float ShortestGlide = 0.35f;
    private const float LongestGlide = 1.6f;

    private float _bottomLimit;
    private float _topLimit;
    private Vector2 _lastPosition;
    private float _nextPositionY;
    private float _velocity;
    private float _followSpeed;
    private bool _isMoving;
    private bool _isDragged;
    private Tween _glide;
    private float _goal;
    private Callback? _onMovingCompleted;

    /// <summary>Called after every movement.</summary>
    public Callback? OnRolling { get; set; }

    /// <summary>Whether the last touch was meant for what lies under it: it neither dragged anything nor caught the map in flight.</summary>
    public bool WasTap { get; set; } = true;

    private float Y
    {
        get => Transform.Position.Y;
        set
        {
            Transform.SetPositionY(Math.Clamp(value, _bottomLimit, _topLimit));
            OnRolling?.Invoke();
        }
    }

    /// <summary>The lowest and the highest place that it may have. A map that is shorter than the view stands in its middle.</summary>
    public void OnSetBound(float min, float max)
    {
        float middle = (min + max) / 2;
        (_bottomLimit, _topLimit) = (MathF.Min(min, middle), MathF.Max(max, middle));
    }

    /// <summary>Stands there at once.</summary>
    public void SetPosition(float y)
    {
        Stop();
        Y = y;
    }

    /// <summary>Goes there by itself. A finger may stop it on the way. A held key asks for the same again and again: it goes on.</summary>
    /// <param name="onCompleted">Called once, also when it was stopped.</param>
    /// <param name="speed">A way as long as an area takes 2 / speed seconds.</param>
    public void GoToPosition(float y, Callback? onCompleted = null, float speed = 2)
    {
        float target = Math.Clamp(y, _bottomLimit, _topLimit);
        if (_glide.Playing && target == _goal && onCompleted == null)
            return;
        Stop();
        (_goal, _onMovingCompleted) = (target, onCompleted);
        Y = Math.Clamp(Y, target - LongestWay, target + LongestWay);
        float way = MathF.Abs(target - Y);
        if (way < Epsilon)
        {
            Arrive();
            return;
        }
        float seconds = Math.Clamp(2 / speed * MathF.Sqrt(way / SagaCamera.UsualSize / 2), ShortestGlide, LongestGlide);
        _glide = Tween.Value(this, Y, target, seconds, place => Y = place).Ease(EaseType.SineInOut).Unscaled().OnComplete(Arrive);
    }

    /// <summary>The wheel was turned.</summary>
    /// <returns>Whether there was a way to go.</returns>
    public bool OnScroll(Vector2 notches)
    {
        if (notches.Y == 0 || _glide.Playing)
            return notches.Y != 0;
        float from = _isMoving ? _nextPositionY : Y;
        (_nextPositionY, _followSpeed, _isMoving) = (Math.Clamp(from - notches.Y * WheelStep, _bottomLimit, _topLimit), 1, true);
        return true;
    }

    protected override void OnCreate()
    {
        PointerEvent2D.OnPointerDown2D += OnPointerDown;
        PointerEvent2D.OnPointerDrag2D += OnPointerDrag;
        PointerEvent2D.OnPointerUp2D += OnPointerUp;
        PointerEvent2D.OnStationary2D += OnStationary;
    }

    protected override void OnGone()
    {
        PointerEvent2D.OnPointerDown2D -= OnPointerDown;
        PointerEvent2D.OnPointerDrag2D -= OnPointerDrag;
        PointerEvent2D.OnPointerUp2D -= OnPointerUp;
        PointerEvent2D.OnStationary2D -= OnStationary;
    }

    protected override void OnDisable() => (_isMoving, _velocity) = (false, 0);

    protected override void OnLateFrame()
    {
        float seconds = Stage.Time.UnscaledDelta;
        if (seconds <= 0)
            return;
        if (_isMoving)
            Follow(seconds);
        else if (_velocity != 0)
            Coast(seconds);
    }

    private void Follow(float seconds)
    {
        float place = Y;
        if (MathF.Abs(place - _nextPositionY) <= Epsilon)
        {
            // A wheel has no end that anybody would tell.
            _isMoving = _followSpeed > 1;
            _velocity = 0;
            return;
        }
        float step = Math.Clamp(Approach(place, _nextPositionY, seconds * _followSpeed) - place, -MaxVelocity * seconds, MaxVelocity * seconds);
        _velocity = _followSpeed > 1 ? step / seconds : 0;
        Y = place + step;
    }

    private void Coast(float seconds)
    {
        _velocity *= MathF.Pow(Decrease, seconds);
        float next = Y + seconds * _velocity;
        if (MathF.Abs(_velocity) < MinVelocity || next < _bottomLimit || next > _topLimit)
            _velocity = 0;
        Y = next;
    }

    /// <summary>A step towards a place, quick at first and without overshooting.</summary>
    private static float Approach(float from, float to, float seconds)
    {
        float x = 2 / Smooth * seconds;
        float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        return to + (from - to) * (1 + x) * decay;
    }

    private void OnPointerDown(Vector2 position)
    {
        WasTap = _velocity == 0 && !_glide.Playing;
        Stop();
        (_lastPosition, _nextPositionY, _isDragged) = (position, Y, false);
    }

    private void OnPointerDrag(Vector2 position)
    {
        if (!_isDragged)
        {
            // A hand that only trembles moves nothing: it wants to press what lies under it.
            if (Vector2.Distance(position, _lastPosition) < TapSize * Stage.Screen.Width)
                return;
            (_isDragged, WasTap) = (true, false);
        }
        Vector2 way = position - _lastPosition;
        if (MathF.Abs(way.Y) > MathF.Abs(way.X) && Camera.Main is { } camera)
        {
            float moved = camera.ScreenToWorld(position).Y - camera.ScreenToWorld(_lastPosition).Y;
            (_nextPositionY, _followSpeed, _isMoving) = (Math.Clamp(_nextPositionY + moved, _bottomLimit, _topLimit), FingerSpeed, true);
        }
        _lastPosition = position;
    }

    private void OnStationary(Vector2 position) => _velocity = 0;

    private void OnPointerUp(Vector2 position) => _isMoving = false;

    /// <summary>Lets it stand where it is. Whoever waited for it to arrive doesn't wait any longer.</summary>
    private void Stop()
    {
        bool glided = _glide.Playing;
        _glide.Kill();
        (_isMoving, _velocity) = (false, 0);
        if (glided)
            Arrive();
    }

    private void Arrive()
    {
        Callback? completed = _onMovingCompleted;
        _onMovingCompleted = null;
        completed?.Invoke();
    }
}
