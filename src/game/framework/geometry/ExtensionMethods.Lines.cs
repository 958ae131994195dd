/*
 * Sets the colour, width and points of lines, sampling curves into points. Each curve overload
 * starts with `BeginPath`, adds its samples and finishes with `EndPath`, which hands the points to
 * the line. They share one static list, so a path must be finished before another begins.
 */
using System.Runtime.InteropServices;

namespace Tesmer;

// Curves are drawn through so many points as the time step goes into 1.
public static partial class ExtensionMethods
{
    private static readonly List<Vector2> _path = [];

    public static void SetColor(this LineRenderer line, Color color) => (line.StartColor, line.EndColor) = (color, color);

    public static void SetWidth(this LineRenderer line, float width) => (line.StartWidth, line.EndWidth) = (width, width);

    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 end) => line.SetPositions([start.AsVector2(), end.AsVector2()]);

    /// <summary>A curve with one control point.</summary>
    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 control, Vector3 end, float timeStep)
    {
        BeginPath(start);
        AddCurve(start, control, end, timeStep);
        EndPath(line, end);
    }

    /// <summary>A curve with two control points.</summary>
    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float timeStep)
    {
        BeginPath(start);
        int steps = StepsOf(timeStep);
        // Starts at 1 because `BeginPath` has already added the start, which is the point at 0.
        for (int i = 1; i <= steps; i++)
            _path.Add(Bezier.GetPoint(start, control1, control2, end, (float)i / steps));
        EndPath(line, end);
    }

    /// <summary>Two curves, the second from the end of the first to its own.</summary>
    public static void SetPositions(
        this LineRenderer line, Vector3 start, Vector3 control, Vector3 end, Vector3 control2, Vector3 end2, float timeStep)
    {
        BeginPath(start);
        AddCurve(start, control, end, timeStep);
        // The joint is added exactly, as `EndPath` does for the last point. With a time step of
        // 0.25 the path has 1 + 4 + 1 + 4 + 1 = 11 points.
        _path.Add(end.AsVector2());
        AddCurve(end, control2, end2, timeStep);
        EndPath(line, end2);
    }

    private static void BeginPath(Vector3 start)
    {
        _path.Clear();
        _path.Add(start.AsVector2());
    }

    private static void AddCurve(Vector3 start, Vector3 control, Vector3 end, float timeStep)
    {
        int steps = StepsOf(timeStep);
        for (int i = 1; i <= steps; i++)
            _path.Add(Bezier.GetPoint(start, control, end, (float)i / steps));
    }

    private static void EndPath(LineRenderer line, Vector3 end)
    {
        _path.Add(end.AsVector2());
        // The span looks straight into the list's storage, so nothing may be added to the list
        // while it is in use.
        line.SetPositions(CollectionsMarshal.AsSpan(_path));
    }

    /// <summary>
    /// Rounds to a whole number of steps: 0.3 gives 3.33, so 3 steps at 1/3, 2/3 and 1. The time
    /// step must be above 0.
    /// </summary>
    private static int StepsOf(float timeStep) => (int)MathF.Round(1 / timeStep);
}
