/*
 * Checks the geometry of Bezier curves in Helper: finding a control point, measuring a length and
 * filling a LineRenderer with points. The curves are small enough to work out by hand, and the
 * measured lengths are compared with a tolerance because they are summed up in steps.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class CurveTests : GameTest
{
    /// <summary>
    /// The offset (0.5, 0.25) gives (2, 1) whichever side the end is on, while (2, 1.5) follows the
    /// sign of the end.
    /// </summary>
    [Theory]
    [InlineData(4, 4, 0.5f, 0.25f, 2, 1)]
    [InlineData(4, 4, 2, 1.5f, 1, 0.5f)]
    [InlineData(4, 4, -1.5f, -1.5f, -1.5f, -0.5f)]
    [InlineData(-4, -4, 2, 1.5f, -1, -0.5f)]
    [InlineData(-4, -4, 0.5f, 0.25f, 2, 1)]
    public void FindsTheControlPointOfAMove(float endX, float endY, float offsetX, float offsetY, float x, float y) =>
        Assert.Equal(new Vector3(x, y, 0), Helper.GetQuadBezierControlPos(Vector3.Zero, new Vector3(endX, endY, 0), new Vector2(offsetX, offsetY), true));

    [Fact]
    public void MeasuresCurves()
    {
        (Vector3 start, Vector3 control, Vector3 end) = (Vector3.Zero, new Vector3(1, 0, 5), new Vector3(1, 1, 0));
        // The two overloads take end and control in a different order. The z of 5 must not count:
        // in the plane the two legs are 1 and 1, together 2, and the curve between them is
        // shorter.
        Assert.Equal(2, Helper.GetQuadBezierLength(start, end, control));
        Assert.Equal(1.6232f, Helper.GetQuadBezierLength(start, control, end, 0.01f), 0.0005f);
        Assert.Equal(1, Helper.GetCubicBezierLength(start, start, new Vector3(1, 0, 0), new Vector3(1, 0, 0), 0.1f), 0.0001f);
    }

    [Fact]
    public void DrawsCurvesThroughSteps()
    {
        var line = new StageObject("line").Add<LineRenderer>();
        (Vector3 a, Vector3 b, Vector3 c) = (Vector3.Zero, new Vector3(1, 2, 0), new Vector3(2, 0, 0));
        line.SetPositions(a, b, c, 0.25f);
        // A step of 0.25 has five values from 0 to 1, yet there are six positions. Index 2 is the
        // middle: half of b plus a quarter of a and of c gives (1, 1).
        Assert.Equal(6, line.Positions.Length);
        Assert.Equal(new Vector2(1, 1), line.Positions[2]);
        line.SetPositions(a, b, c, b, a, 0.25f);
        // The second curve adds five positions to the six. Index 5 is where the first curve ends,
        // and index 10 is back at the start.
        Assert.Equal(11, line.Positions.Length);
        Assert.Equal((new Vector2(2, 0), Vector2.Zero), (line.Positions[5], line.Positions[10]));
    }
}
