namespace Tesmer;

// Lengths are measured on the screen: z plays no part.
public static partial class Helper
{
    public static float GetDistance(Vector3 start, Vector3 end) => Vector2.Distance(start.AsVector2(), end.AsVector2());

    /// <summary>The point towards which a curved move bends.</summary>
    /// <param name="offset">
    /// How far it lies from the start or the end, in the direction of the move. Above 1, what is more than 1 counts in units.
    /// Below -1 it counts in units too: all of it across, what is more than 1 upright. In between it is a part of the way, and
    /// always leads to the right and up: moves to the left or down swing out first.
    /// </param>
    public static Vector3 GetQuadBezierControlPos(Vector3 startPos, Vector3 endPos, Vector2 offset, bool isFromStart)
    {
        Vector3 span = endPos - startPos;
        float x = offset.X < -1 ? offset.X : offset.X > 1 ? offset.X - 1 : span.X * offset.X;
        float y = offset.Y < -1 ? offset.Y + 1 : offset.Y > 1 ? offset.Y - 1 : span.Y * offset.Y;
        return (isFromStart ? startPos : endPos) + new Vector3(span.X > 0 ? x : -x, span.Y > 0 ? y : -y, 0);
    }

    /// <summary>The way over the control point: long enough for the time of a move.</summary>
    public static float GetQuadBezierLength(Vector3 startPos, Vector3 endPos, Vector3 controlPos) =>
        GetDistance(startPos, controlPos) + GetDistance(controlPos, endPos);

    /// <summary>The length of the curve, measured in steps.</summary>
    public static float GetQuadBezierLength(Vector3 startPos, Vector3 controlPos, Vector3 endPos, float timeStep) =>
        Measure(startPos, endPos, timeStep, t => Bezier.GetPoint(startPos, controlPos, endPos, t));

    /// <inheritdoc cref="GetQuadBezierLength(Vector3, Vector3, Vector3, float)"/>
    public static float GetCubicBezierLength(Vector3 startPos, Vector3 control1Pos, Vector3 control2Pos, Vector3 endPos, float timeStep) =>
        Measure(startPos, endPos, timeStep, t => Bezier.GetPoint(startPos, control1Pos, control2Pos, endPos, t));

    private static float Measure(Vector3 start, Vector3 end, float timeStep, Func<float, Vector2> pointAt)
    {
        float length = 0;
        Vector2 last = start.AsVector2();
        for (float t = timeStep; t < 1; t += timeStep)
        {
            Vector2 next = pointAt(t);
            length += Vector2.Distance(last, next);
            last = next;
        }
        return length + Vector2.Distance(last, end.AsVector2());
    }
}
