namespace Tesmer;

/// <summary>The road on the title picture, from the horizon to where the waiting cars hide it.</summary>
internal static class TitleRoad
{
    /// <summary>The middle of the road and its width: two curves with four points each.</summary>
    private static readonly Vector3[] _points =
    [
        new(544, 980, 23), new(540, 1014, 80), new(618, 1040, 104), new(667, 1072, 110),
        new(667, 1072, 110), new(715, 1106, 110), new(680, 1143, 160), new(650, 1220, 330),
    ];

    /// <summary>A point in the middle of the road, and as its third number the road's width there.</summary>
    /// <param name="near">0 at the horizon, 1 at the near end.</param>
    public static Vector3 PointAt(float near)
    {
        int curve = near < 0.5f ? 0 : 4;
        float t = near < 0.5f ? near * 2 : near * 2 - 1;
        float rest = 1 - t;
        return rest * rest * rest * _points[curve] + 3 * rest * rest * t * _points[curve + 1]
            + 3 * rest * t * t * _points[curve + 2] + t * t * t * _points[curve + 3];
    }
}
