/*
 * Draws a jagged line between two dishes and gives it a new shape about every 0.05 seconds.
 * Construct makes the line and hides it; Show then starts the clock, and OnFrame reshapes the line
 * until the time is up or a dish is gone.
 */
namespace Tesmer;

/// <summary>Crackles between the dishes of two radar trucks for a second.</summary>
public sealed class RadarBeam : Component
{
    private const int PointCount = 5;
    private const float ShownTime = 1;
    private const float ShapeTime = 0.05f;
    private const float Randomness = 1f / 20;
    private const float Width = 0.09f;
    private const int Order = 101;

    private static readonly Color _startColor = Color.Parse("#e6fbff");
    private static readonly Color _endColor = Color.Parse("#5cd6ff");

    /// <summary>
    /// Filled anew for each shape, so no array is made while the beam runs.
    /// </summary>
    private readonly Vector2[] _points = new Vector2[PointCount];
    private RadarDish _start = null!;
    private RadarDish _end = null!;
    private LineRenderer _line = null!;
    private float _time;
    private float _shapeTime;

    public void Construct(RadarDish start, RadarDish end)
    {
        (_start, _end) = (start, end);
        _line = Object.Add<LineRenderer>(static line =>
        {
            line.StartWidth = Width;
            line.EndWidth = Width;
            line.StartColor = _startColor;
            line.EndColor = _endColor;
            (line.SortingLayer, line.SortingOrder) = (SortingLayer.Effect, Order);
        });
        Hide();
    }

    /// <summary>
    /// Starting _shapeTime at its limit makes the first frame shape the line at once. Calling this
    /// during a beam restarts its second.
    /// </summary>
    public void Show()
    {
        (_time, _shapeTime) = (0, ShapeTime);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    protected override void OnFrame()
    {
        _time += Stage.Time.Delta;
        _shapeTime += Stage.Time.Delta;
        // Tested before Shape, which reads both dishes.
        if (_time > ShownTime || !_start.Exists() || !_end.Exists())
            Hide();
        else if (_shapeTime >= ShapeTime)
            Shape();
    }

    private void Shape()
    {
        _shapeTime = 0;
        (Vector2 start, Vector2 end) = (_start.BeamPoint, _end.BeamPoint);
        // A twentieth of the distance: dishes 4 apart shift a point by up to 0.2 on each axis.
        float jitter = Vector2.Distance(start, end) * Randomness;
        for (int i = 0; i < PointCount; i++)
        {
            _points[i] = Vector2.Lerp(start, end, i / (PointCount - 1f));
            // The first and last points stay exactly on the dishes.
            if (i is > 0 and < PointCount - 1)
                _points[i] += new Vector2(Stage.Random.Range(-jitter, jitter), Stage.Random.Range(-jitter, jitter));
        }
        _line.SetPositions(_points);
    }
}
