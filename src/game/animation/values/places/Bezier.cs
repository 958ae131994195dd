namespace Tesmer;

/// <summary>Points of Bezier curves; z plays no part.</summary>
internal static class Bezier
{
    /// <param name="t">The part of the way, 0 at the start and 1 at the end.</param>
    public static Vector2 GetPoint(Vector3 start, Vector3 control, Vector3 end, float t)
    {
        float rest = 1 - t;
        Vector3 point = rest * rest * start + 2 * rest * t * control + t * t * end;
        return new Vector2(point.X, point.Y);
    }

    /// <inheritdoc cref="GetPoint(Vector3, Vector3, Vector3, float)"/>
    public static Vector2 GetPoint(Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float t)
    {
        float rest = 1 - t;
        Vector3 point = rest * rest * rest * start + 3 * rest * rest * t * control1 + 3 * rest * t * t * control2 + t * t * t * end;
        return new Vector2(point.X, point.Y);
    }
}
