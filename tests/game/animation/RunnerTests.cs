/*
 * Checks how ActionBehaviour runs actions on a stage object: when an action starts, which clock
 * and phase drive it, what becomes of its runner at the end, and what stopping does. Builders such
 * as MoveTo and DelayCallFunc return the runner, which can then be given a finish type, a clock or
 * a speed. Tests advance frames with Pass and read the outcome from the subject's transform and
 * from a shared counter. The durations are multiples of a frame, so the exact frame of a change
 * can be checked.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Actions on objects of the stage. A frame lasts an eighth of a second.</summary>
public sealed class RunnerTests : GameTest
{
    private readonly StageObject _subject;
    /// <summary>
    /// The test framework creates a new instance for each test case, so the count starts at zero
    /// every time.
    /// </summary>
    private int _calls;

    public RunnerTests() => _subject = new StageObject("subject");

    private void Call() => _calls++;

    [Fact]
    public void AnActionsFirstMomentIsThereAtOnceAndItsRunnerGoesWithIt()
    {
        ActionBehaviour runner = _subject.PlayAction(CallFunc.Create(Call));
        // The action has run and finished within PlayAction, but its runner stays on the object
        // until the next frame.
        Assert.Equal((1, true, true), (_calls, runner.Finished, runner.Exists()));
        Pass(1);
        Assert.False(runner.Exists());
        Assert.True(_subject.Exists());

        // With this finish type the end takes the whole object along, where the first runner
        // removed only itself. A delay of 0.25 is two frames.
        _subject.DelayCallFunc(0.25f, Call).SetFinishType(FinishType.DestroyStageObject);
        Pass(1);
        Assert.Equal(1, _calls);
        Pass(1);
        Assert.Equal(2, _calls);
        Assert.False(_subject.Exists());
    }

    [Fact]
    public void AKeptRunnerReplaysItsActionForEver()
    {
        // AddAction only attaches the action; it waits for Replay. Without FinishType.None the
        // runner would be gone after the first round, and there would be nothing to replay.
        ActionBehaviour runner = _subject.AddAction(Sequence.Create(0.25f, Call)).SetFinishType(FinishType.None);
        Pass(3);
        Assert.Equal(0, _calls);
        for (int round = 1; round <= 3; round++)
        {
            runner.Replay();
            Pass(3);
            Assert.Equal(round, _calls);
        }
    }

    /// <summary>
    /// The last value is the time that counts for one frame. A scale of 0.5 makes 0.0625 of 0.125;
    /// the third type takes the full frame unless the scale is 0. The move covers one unit per
    /// second at speed 2, so the position is twice that time.
    /// </summary>
    [Theory]
    [InlineData(DeltaTimeType.Scaled, 0.5f, 0.0625f)]
    [InlineData(DeltaTimeType.Scaled, 0, 0)]
    [InlineData(DeltaTimeType.Unscaled, 0.5f, 0.125f)]
    [InlineData(DeltaTimeType.Unscaled, 0, 0.125f)]
    [InlineData(DeltaTimeType.UnscaledIfGreaterThanZero, 0.5f, 0.125f)]
    [InlineData(DeltaTimeType.UnscaledIfGreaterThanZero, 0, 0)]
    public void ARunnerChoosesItsTime(DeltaTimeType type, float timeScale, float expected)
    {
        Stage.Time.Scale = timeScale;
        _subject.MoveTo(Vector3.UnitX, 1).SetDeltaTimeType(type).Speed = 2;
        Pass(1);
        Assert.Equal(2 * expected, _subject.Transform.Position.X);
    }

    [Fact]
    public void EveryPhaseHasItsSteps()
    {
        _subject.PlayAction(Delay.Create(0.5f), UpdateType.FixedTick).SetFinishType(FinishType.None);
        ActionBehaviour once = _subject.PlayAction(CallFuncLoop.Create(Call), UpdateType.LateFixedTick);
        ActionBehaviour late = _subject.PlayAction(Delay.Create(0.25f), UpdateType.LateTick);
        Pass(2);
        Assert.Equal((2, false), (_calls, once.Finished));
        Assert.True(late.Finished);
        // The kept runner can still be found by the type of its phase. Its delay of 0.5 needs four
        // frames, and only two have passed.
        ActionBehaviour steps = _subject.Get<ActionBehaviour.FixedTickAction>()!;
        Assert.False(steps.Finished);
        Pass(2);
        Assert.True(steps.Finished);
    }

    [Fact]
    public void StoppingFindsTheRunnerThatIsStillThere()
    {
        _subject.PlayAction(CallFunc.Create(Call));
        ActionBehaviour moving = _subject.MoveTo(Vector3.UnitX, 1, Call);
        ActionBehaviour waiting = _subject.DelayCallFunc(1, Call);
        _subject.StopAction(true);
        // The first runner is finished but still attached, so stopping has to pass it over and
        // take the move, which jumps to its end. The count stays at 1 for now.
        Assert.Equal((true, false, 1f), (moving.Finished, waiting.Finished, _subject.Transform.Position.X));
        Assert.Equal(1, _calls);
        _subject.StopAction(true);
        Assert.Equal(2, _calls);
        // Nothing is left to stop, and the call must not throw.
        _subject.StopAction(true);
    }

    [Fact]
    public void TakenAwayAllActionsLeaveTheirObjectToOthersAtOnce()
    {
        _subject.MoveTo(new Vector3(8, 0, 0), 1, Call);
        _subject.DelayCallFunc(0.125f, Call);
        Pass(0);
        // Left alone, the delay would call in the next frame and the move would overwrite the
        // position set below.
        _subject.StopAllActions();
        _subject.Transform.Position = new Vector3(-1, 0, 0);
        Pass(2);
        Assert.Equal((0, -1f), (_calls, _subject.Transform.Position.X));
        Assert.Null(_subject.Get<ActionBehaviour>());
    }

    [Fact]
    public void BuildersBeginWhereTheObjectIs()
    {
        _subject.Transform.LocalScale = new Vector3(1, 3, 1);
        _subject.Transform.LocalRotation = -10;
        _subject.ScaleTo(4, 1);
        ActionBehaviour turn = _subject.RotateTo(10, 1);
        // An uneven scale begins at the mean of X and Y: 1 and 3 give 2. It is applied at once,
        // before a frame has passed.
        Assert.Equal(new Vector3(2, 2, 1), _subject.Transform.LocalScale);
        turn.ForceUpdate(0.5f);
        // The angle of -10 is read as 350, so halfway to 10 lies 180: the turn takes the long way
        // round.
        Assert.Equal(180, _subject.Transform.LocalRotation, 0.001f);
    }

    [Fact]
    public void DesignedCurvesLeadTheirProperties()
    {
        var sprite = new StageObject("sprite", _subject.Transform).Add<SpriteRenderer>();
        var rise = new Curve(new CurveKey(0, 1, 1, 1), new CurveKey(1, 2, 1, 1));
        PropertyCurve[] curves =
        [
            new(".", PropertyType.LocalPositionX, rise, Offset: 2),
            new(".", PropertyType.LocalScaleX, rise, Offset: 2),
            new(".", PropertyType.LocalScaleY, rise),
            new(".", PropertyType.SortingOrder, new Curve(new CurveKey(0, 3.9f))),
            new(".", PropertyType.EulerAnglesRawX, rise),
        ];
        _subject.PlayAction(Sequence.Create(ActionX.Create(_subject, curves), Call)).ForceUpdate(0.5f);
        // The curve is a straight line from 1 to 2, so it stands at 1.5 here. For a position the
        // offset is added, 1.5 + 2 = 3.5; for a scale it multiplies, 1.5 * 2 = 3.
        Assert.Equal((3.5f, 3f, 1.5f), (_subject.Transform.LocalPosition.X, _subject.Transform.LocalScale.X, _subject.Transform.LocalScale.Y));
        // The order is a whole number, so 3.9 is cut to 3, not rounded. It reaches the renderer on
        // the child object.
        Assert.Equal(3, sprite.SortingOrder);
        Pass(4);
        Assert.Equal(1, _calls);
        _subject.PlayAction(new CurveSet("turn", [new MotionTrack(".", MotionProperty.EulerAnglesRawZ, rise)]), isLoop: true, Call);
        Pass(20);
        // A loop doesn't call back at the end of a round: 20 frames are two and a half rounds, and
        // the count is still the one from before.
        Assert.Equal(1, _calls);
    }
}
