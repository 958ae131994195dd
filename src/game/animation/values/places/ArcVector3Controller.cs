/*
 * Blends an angle by the clock's progress and turns it into a point on the circle, at the centre's
 * z. Angles aren't wrapped, so 0 to 720 goes round twice.
 */
namespace Tesmer;

/// <summary>Leads a place evenly along a part of a circle. Angles are degrees, 0 to the right and 90 up.</summary>
public sealed class ArcVector3Controller : TimedVector3Controller
{
    private Vector3 _center;
    private float _radius;
    private float _startAngle;
    private float _endAngle;

    public override Vector3 Start => GetPoint(_startAngle);

    /// <param name="endAngle">Below the start's, the way leads clockwise.</param>
    public static ArcVector3Controller Create(Vector3 center, float radius, float startAngle, float endAngle, float duration)
    {
        var controller = new ArcVector3Controller();
        controller.Construct(center, radius, startAngle, endAngle, duration);
        return controller;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(Vector3 center, float radius, float startAngle, float endAngle, float duration)
    {
        _center = center;
        _radius = radius;
        _startAngle = startAngle;
        _endAngle = endAngle;
        // Start is worked out from the centre, radius and start angle, so these must be set first;
        // the point becomes the value shown before any update.
        Construct(Start, duration <= 0);
        _clock = new TweenClock(duration, null);
    }

    public override bool GetEnd(out Vector3 end)
    {
        end = GetPoint(_endAngle);
        return true;
    }

    protected override void OnUpdate(float deltaTime)
    {
        _isFinished = _clock.Advance(deltaTime, out float progress);
        // Progress is 1 on the last step, which lands on the end angle; from 90 to 0, progress 0.5
        // gives 45.
        _value = GetPoint(_startAngle + progress * (_endAngle - _startAngle));
    }

    /// <summary>
    /// SinCos takes radians, hence the factor: 90 degrees at radius 2 lies 2 above the centre.
    /// </summary>
    private Vector3 GetPoint(float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle * (MathF.PI / 180));
        return _center + new Vector3(cos * _radius, sin * _radius, 0);
    }
}
