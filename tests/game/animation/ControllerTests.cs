/*
 * Checks controllers, which turn passing time into a number or a place, by feeding them steps and
 * comparing what Update returns. Tables pair a controller with its steps and the values expected;
 * single tests cover rounding, ways of no length, turning round and values drawn by chance. No
 * stage is needed, as the controllers work on numbers alone. A duration of -1 stands for one that
 * can't be told or, when given to a curve or diagram, for its own time.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Values that are led over time.</summary>
public sealed class ControllerTests
{
    /// <summary>
    /// Rises to 0.25 in the middle and falls back to 0. Stretched to 2 seconds, it gives 0.125
    /// after half a second. Where it shapes a way from 0 to 4, the middle is 1, yet the finish is 4
    /// and not the diagram's last 0.
    /// </summary>
    private static readonly FloatDiagram _hill = new("0,,0,0.5,0.25,1,0");
    /// <summary>
    /// Pairs of time and value. In its own time no update passes a point without stopping there: a
    /// step of 0.9 gives -20, then steps of 0 give 0 and 20, and only then 8, the value at 0.9.
    /// </summary>
    private static readonly FloatDiagram _star = new(0, 0, 0.25f, -20, 0.5f, 0, 0.75f, 20, 1, 0);
    /// <summary>
    /// Ends at 0.4 and keeps its 3 from there on, so it tells a curve that is stretched from one
    /// that isn't.
    /// </summary>
    private static readonly Curve _late = new(new CurveKey(0, 0), new CurveKey(0.4f, 3));

    /// <summary>A controller, the lengths of its steps, and the values after each; the last one finishes it.</summary>
    public static TheoryData<string, BaseController<float>, float[], float[]> Floats() => new()
    {
        { "even", LerpFloatController.Create(0, 10, 2), [0.5f, 1.5f, 1], [2.5f, 10, 10] },
        { "eased", LerpFloatController.Create(0, 10, 2, Easers.QuadIn), [1, 1], [2.5f, 10] },
        { "over the end", LerpFloatController.Create(0, 1, 1, Easers.BackOut), [0.5f, 1], [1.0876975f, 1] },
        { "on to the end", LerpFloatController.Create(1, 0, 0.5f, 0.5f, toEnd: true), [0.125f, 0.125f], [0.25f, 0] },
        { "back to the start", LerpFloatController.Create(1, 0, 0.5f, 0.5f, toEnd: false), [0.125f, 0.125f], [0.75f, 1] },
        { "generic", LerpControllerFloat.Create(0, 8, 1), [0.25f, 0.75f], [2, 8] },
        { "stretched curve", AnimationCurveFloatController.Create(Curve.Identity, 2), [1, 1], [0.5f, 1] },
        { "curve in its own time", AnimationCurveFloatController.Create(_late, -1), [0.2f, 0.3f], [1.5f, 3] },
        { "stretched diagram", DiagramFloatController.Create(_hill, 2), [0.5f, 2.5f], [0.125f, 0] },
        { "diagram step by step", DiagramFloatController.Create(_star, -1), [0.9f, 0, 0, 0, 1], [-20, 0, 20, 8, 0] },
        { "shaped by a diagram", LerpFloatController.Create(0, 4, 1, _hill), [0.5f, 0.5f], [1, 4] },
        { "nearer and nearer", MathLerpFloatController.Create(1, 0, 8, 0.25f), [0.0625f, 0.0625f], [0.5f, 0] },
        { "mapped", FloatControllerAdapter.Create(LerpFloatController.Create(0, 1, 1), value => value + 2), [0.5f, 0.5f], [2.5f, 3] },
        { "speed up to an end", SpeedFloatController.Create(0, -3, 10, fixEnd: true), [2, 2], [6, 10] },
        { "speed past an end", SpeedFloatController.Create(0, -3, 10, fixEnd: false), [2, 2], [6, 12] },
        { "faster and faster", SpeedAdapterFloatController.Create(0, 1, 2, 3, 10, fixEnd: true), [0.5f, 0.5f, 1, 2], [1, 2.5f, 5.5f, 10] },
        { "faster and faster down", SpeedAdapterFloatController.Create(5, 1, 2, 0, fixEnd: true), [1, 1], [2, 0] },
        { "one way", PingPongFloatController.Create(1, 0, 2, isToEnd: true, isLoop: false), [0.25f, 0.5f], [0.5f, 0] },
    };

    /// <summary>
    /// Some rows need working out. "Faster and faster" raises the speed before it moves: half a
    /// second at 1 + 2 × 0.5 = 2 gives 1, the next at 3 gives 2.5, and 3 is the limit from then on.
    /// "Nearer and nearer" covers 8 × 0.0625 = half of what is left; the second step comes within
    /// 0.25 and jumps to 0. For the speeds of -3 the sign means nothing, since start and end give
    /// the direction.
    /// </summary>
    [Theory]
    [MemberData(nameof(Floats))]
    public void ANumberTakesItsWayAndAgainAfterAReset(string name, BaseController<float> controller, float[] steps, float[] values)
    {
        _ = name;
        // The second round must give the same values, so a reset has to bring back all that the
        // first one changed.
        for (int round = 0; round < 2; round++)
        {
            for (int i = 0; i < steps.Length; i++)
            {
                // Only the first step is sure to find it unfinished: "even" arrives with its
                // second step and must hold 10 in the third.
                Assert.False(i == 0 && controller.Finished);
                Assert.Equal(values[i], controller.Update(steps[i]), 1e-5f);
            }
            Assert.True(controller.Finished);
            controller.Reset();
        }
    }

    /// <summary>
    /// The Z of 5 and 9 shows who uses it. Line and curves keep the start's Z on the way and take
    /// the end's on arrival; the bows stay at 1. In "curves" the first curve leads Y and the second
    /// X: at half time Y is 4 - 4 × 3 = -8, yet the finish is the end itself.
    /// </summary>
    public static TheoryData<string, Vector3Controller, Vector3, Vector3> Places()
    {
        Vector3 end = new(2, 0, 5);
        return new()
        {
            { "line", LerpVector3Controller.Create(new(0, 0, 1), end, 1), new(1, 0, 1), end },
            { "bow", QuadBezierVector3Controller.Create(new(0, 0, 1), end, new(1, 2, 9), 1), new(1, 1, 1), new(2, 0, 1) },
            { "two bows", CubicBezierVector3Controller.Create(new(0, 0, 1), new(0, 4, 0), new(2, 4, 0), end, 1), new(1, 3, 1), new(2, 0, 1) },
            { "arc", ArcVector3Controller.Create(new(0, 0, 1), 2, 180, 0, 1), new(0, 2, 1), new(2, 0, 1) },
            { "curves", AnimationCurveVector3Controller.Create(new(0, 4, 1), end, _late, Curve.Identity, 1), new(1, -8, 1), end },
        };
    }

    [Theory]
    [MemberData(nameof(Places))]
    public void APlaceTakesItsWay(string name, Vector3Controller controller, Vector3 half, Vector3 end)
    {
        _ = name;
        AssertNear(half, controller.Update(0.5f));
        AssertNear(end, controller.Update(0.5f));
        Assert.True(controller.Finished);
        Assert.True(controller.GetEnd(out Vector3 told));
        // Z is taken from the answer and so left out of the comparison, because Update and GetEnd
        // needn't agree on it.
        AssertNear(end with { Z = told.Z }, told);
    }

    /// <summary>
    /// Half of 5 is 2.5 and gives 2, half of 3 is 1.5 and gives 2 as well, and half of 7 is 3.5 and
    /// gives 4.
    /// </summary>
    [Theory]
    [InlineData(5, 2)]
    [InlineData(3, 2)]
    [InlineData(7, 4)]
    public void WholeNumbersRoundHalvesToTheEvenNeighbour(int end, int half) =>
        Assert.Equal(half, LerpIntController.Create(0, end, 1).Update(0.5f));

    [Fact]
    public void WithoutAWayToGoANumberIsThereAtOnce()
    {
        BaseController<float>[] controllers =
        [
            new FloatController(), LerpFloatController.Create(3, 5, 0), LerpControllerFloat.Create(3, 5, -1), LerpFloatController.Create(3, 3, 1, 3, toEnd: true),
            SpeedFloatController.Create(3, 1, 3, fixEnd: true), FixedFloatController.Create(3, isLoop: false), PingPongFloatController.Create(3, 4, 1, isToEnd: false, isLoop: false),
        ];
        Assert.All(controllers, controller => Assert.True(controller.Finished));
        // The plain FloatController is left out, as it was given no number to hold.
        Assert.All(controllers[1..], controller => Assert.Equal(3, controller.Update(1)));
        // With no duration the value stays at the start, 3, while GetEnd still tells 5. Whoever
        // needs the end must ask for it.
        Assert.True(controllers[1].GetEnd(out float end));
        Assert.Equal(5, end);
    }

    [Fact]
    public void ToAndFroLosesWhatLeadsPastABoundAndCanBeTurnedRound()
    {
        var loop = PingPongFloatController.CreateLoop(0, 1, 2);
        // At speed 2 the second step would lead from 0.5 to 1.5; it stops at 1 and loses the rest,
        // and the next one goes back to 0.5. The long step of 3 likewise stops at 0 instead of
        // turning several times.
        Assert.Equal([0.5f, 1, 0.5f, 0, 0.5f], new[] { 0.25f, 0.5f, 0.25f, 3, 0.25f }.Select(loop.Update));
        Assert.Equal((-1f, false), (loop.Duration, loop.GetEnd(out _)));

        var once = PingPongFloatController.Create(0, 1, 1, isToEnd: false, isLoop: false);
        // It stands at its start and is told to go there, so it is finished until ToEnd turns it
        // round.
        Assert.True(once.Finished);
        once.ToEnd = true;
        Assert.Equal((1f, false), (once.Update(2), loop.Finished));
        Assert.True(once.Finished);
    }

    [Fact]
    public void AnApproachKnowsHowLongItTakesAndWhetherItArrives()
    {
        Assert.Equal(0.32f, MathLerpFloatController.Create(1, 0, 7, 0.1f).Duration, 1e-5f);
        // At speed 0 it never comes nearer, so the answer is -1.
        Assert.Equal(-1, MathLerpFloatController.Create(1, 0, 0, 0.1f).Duration);
    }

    [Fact]
    public void ANumberDrawnByChanceHoldsUntilTheNextReset()
    {
        FloatGetter getter = FloatGetter.Create(1, 2);
        float first = 0, played = 0, second = 0;
        getter.OnConstruct(ref first);
        getter.OnPlay(ref played);
        getter.OnReset(ref second);
        // Playing keeps the number drawn on construction, and only the reset draws another. Set
        // answers false: a getter that draws by chance doesn't accept a fixed number.
        Assert.Equal(first, played);
        Assert.NotEqual(first, second);
        Assert.False(getter.Set(5));
    }

    private static void AssertNear(Vector3 expected, Vector3 value) => Assert.Equal(0, Vector3.Distance(expected, value), 1e-5f);
}
