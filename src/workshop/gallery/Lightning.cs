/*
 * Draws a jagged flash as two lines over the same eight points, a wide violet one and a thin white
 * one with the higher order. OnCreate makes the lines; OnFrame counts down and rolls new points
 * for both.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>A flash between two places, bent anew twenty times a second.</summary>
internal sealed class Lightning : Component
{
    private const float Pause = 0.05f;

    private readonly Vector2[] _points = new Vector2[8];
    private readonly LineRenderer[] _lines = new LineRenderer[2];
    private float _time;

    protected override void OnCreate()
    {
        for (int i = 0; i < _lines.Length; i++)
        {
            LineRenderer line = _lines[i] = new StageObject("line", Transform).Add<LineRenderer>();
            (line.InWorld, line.SortingOrder) = (false, i);
            line.StartWidth = line.EndWidth = i == 0 ? 0.24f : 0.08f;
            line.Color = Color.Parse(i == 0 ? "#8a4bf0" : "#ffffff");
        }
    }

    protected override void OnFrame()
    {
        _time -= Stage.Time.Delta;
        if (_time > 0)
            return;
        // Adding the pause instead of setting it carries over the overshoot of a long frame.
        _time += Pause;
        for (int i = 0; i < _points.Length; i++)
        {
            // The ends stay at height 0, at x = -1.4 and 1.4.
            float bend = i == 0 || i == _points.Length - 1 ? 0 : 0.35f;
            _points[i] = new Vector2(i * 2.8f / (_points.Length - 1) - 1.4f, Stage.Random.Range(-bend, bend));
        }
        foreach (LineRenderer line in _lines)
            line.SetPositions(_points);
    }
}
