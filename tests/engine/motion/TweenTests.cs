/*
 * Drives tweens by stepping the stage and checks where their targets stand, how often they
 * complete and in which order. A tween is started by a static method of Tween, shaped by chained
 * calls, and moves only when Stage.Step runs. Most tests move _target, while _owner carries
 * sequences and tweens that must be told apart from those of _target. xUnit makes a new instance
 * for each test, so _completed begins at 0.
 */
namespace TootleTown.Tests.Engine;

public sealed class TweenTests : StageTest
{
    private readonly Transform _target;
    private readonly SpriteRenderer _owner;
    private int _completed;

    public TweenTests() => (_target, _owner) = (new StageObject("target").Transform, new StageObject("owner").Add<SpriteRenderer>());

    private sealed class Starter : Component
    {
        /// <summary>
        /// Starts its tween from inside a frame, unlike the other tests, which start theirs between
        /// frames.
        /// </summary>
        protected override void OnFirstFrame() => Tween.MoveX(Transform, 10, 0.4f).Ease(EaseType.ExpoOut).OnComplete(Object.Destroy);
    }

    private static void Run(float seconds, float frame = 0.1f)
    {
        // The small margin keeps rounding in the summed time from adding a frame. When the frame
        // doesn't divide the time, the run goes over it: 2 seconds in frames of 0.35 are six
        // steps, or 2.1 seconds.
        for (float time = 0; time < seconds - 1e-3f; time += frame)
            Stage.Step(frame);
    }

    [Fact]
    public void AMotionBeginsWithTheNextFrameAndArrivesExactly()
    {
        var starter = _target.Object.Add<Starter>();
        Stage.Step(0.1f);
        Assert.Equal(0, _target.LocalPosition.X);
        Stage.Step(0.1f);
        // The frame that started the tween didn't count towards it, so one frame of 0.1 out of 0.4
        // gives 0.25.
        Assert.Equal(10 * Easers.ExpoOut(0.25f), _target.LocalPosition.X, 1e-4f);
        Run(0.3f);
        // ExpoOut reaches only about 0.999 at its end, which would leave 9.99; the exact 10 shows
        // that the end value itself is set.
        Assert.Equal((10, false), (_target.LocalPosition.X, starter.Exists()));
    }

    [Fact]
    public void AKilledMotionStaysWhereItIsAndNeverCompletes()
    {
        Tween moved = Tween.MoveX(_target, 10, 0.2f).Ease(EaseType.Linear).OnComplete(() => _completed++);
        Tween other = Tween.Alpha(_owner, 0, 0.2f).Ease(EaseType.Linear);
        Run(0.1f);
        Tween.Kill(_target);
        // Killing by target ends the tweens of that target and leaves the one on _owner running.
        Assert.Equal((false, true), (moved.Playing, other.Playing));
        Tween next = Tween.MoveY(_target, 3, 0.2f);
        Run(0.3f);
        moved.Kill(); // an old handle must not reach what runs in its place now
        Assert.Equal((5, 3, 0, 0), (_target.LocalPosition.X, _target.LocalPosition.Y, _owner.Color.A, _completed));
        Assert.False(next.Playing);
    }

    [Fact]
    public void AMotionThatFailsLetsThoseGoOnWhoWaitForItsEnd()
    {
        Stage.Log.Strict = false;
        Tween.Value(_owner, 0, 1, 0.5f, static _ => throw new FormatException("a curve is missing")).OnComplete(() => _completed++);
        // Shorter than the 0.5 seconds of the tween, so the completion can only come from the
        // failure.
        Run(0.3f);
        Assert.Equal(1, _completed);
    }

    [Fact]
    public void AMotionEndsWithItsTarget()
    {
        Tween tween = Tween.Scale(_target, 2, 0.2f).OnComplete(() => _completed++);
        _target.Object.Destroy();
        Run(0.5f);
        Assert.Equal((false, 0), (tween.Playing, _completed));
    }

    [Fact]
    public void NothingToDoIsDoneAtOnce()
    {
        // The scale is 1 already, so the tween completes within two frames instead of after 5
        // seconds.
        Tween.Scale(_target, 1, 5).OnComplete(() => _completed++);
        Run(0.2f);
        Assert.Equal(1, _completed);
    }

    /// <summary>
    /// One round lasts 0.4 + 0.1 + 0.3 = 0.8 seconds and both last 1.6. With a frame of 2 the whole
    /// sequence falls into one step, and the callbacks must still come in their order.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.35f)]
    [InlineData(2)]
    public void ASequencePlaysItsPartsInTurnHoweverLongTheFrames(float frame)
    {
        string told = "";
        Tween.Sequence(_owner)
            .Append(Tween.MoveX(_target, 1, 0.2f).OnComplete(() => told += "x"))
            .Join(Tween.MoveY(_target, 2, 0.4f).OnComplete(() => told += "y"))
            .AppendDelay(0.1f)
            .AppendCall(() => told += "!")
            .Append(Tween.MoveX(_target, 5, 0.3f))
            .Repeat(2)
            .OnComplete(() => told += ".");
        Run(2, frame);
        // The delay counts from the end of the longer joined part: the call comes at 0.5, after y
        // at 0.4. Counted from the end of x it would come at 0.3, before y.
        Assert.Equal("xy!xy!.", told);
        Assert.Equal((5, 2), (_target.LocalPosition.X, _target.LocalPosition.Y));
    }

    [Fact]
    public void AYoyoGoesBackTheWayItCame()
    {
        Tween.Sequence(_owner)
            .Append(Tween.MoveX(_target, 1, 0.2f).Ease(EaseType.Linear))
            .Append(Tween.MoveX(_target, 3, 0.2f).Ease(EaseType.Linear))
            .Repeat(0, yoyo: true);
        List<float> places = [];
        for (int i = 0; i < 9; i++)
        {
            Stage.Step(0.1f);
            places.Add(MathF.Round(_target.LocalPosition.X, 3));
        }
        // Going back, the parts run in reverse: 3 to 1, then 1 to 0. The ninth frame is already in
        // a third pass, so a count of 0 doesn't stop after one return.
        Assert.Equal([0.5f, 1, 2, 3, 2, 1, 0.5f, 0, 0.5f], places);
    }

    [Fact]
    public void TimeMayRunFasterAndWhileTheGameStandsStill()
    {
        Stage.Time.Scale = 0;
        Tween.MoveX(_target, 8, 0.8f).Ease(EaseType.Linear).TimeScale(2).Delay(0.2f).Unscaled();
        Tween.MoveY(_target, 8, 0.1f);
        Run(0.3f);
        // The time scale covers the delay as well: 0.3 seconds count as 0.6, less 0.2 of delay
        // leaves 0.4 of 0.8, which is half the way to 8.
        Assert.Equal(4, _target.LocalPosition.X, 1e-4f);
        Assert.Equal(0, _target.LocalPosition.Y);
    }

    [Fact]
    public void PunchesAndJumpsComeToRest()
    {
        Tween.PunchScale(_target, new Vector3(0.2f, 0.2f, 0), 1, vibrato: 3, elasticity: 0);
        Tween.Jump(_target, new Vector2(4, 0), power: 2, jumps: 2, seconds: 1);
        (float largest, float highest) = (0, 0);
        for (int i = 0; i < 20; i++)
        {
            Stage.Step(0.05f);
            // With an elasticity of 0 the punch swings to one side only, so the scale may not fall
            // below its rest.
            Assert.True(_target.LocalScale.X >= 1);
            largest = Math.Max(largest, _target.LocalScale.X);
            highest = Math.Max(highest, _target.LocalPosition.Y);
        }
        Assert.InRange(largest, 1.1f, 1.2f);
        Assert.Equal(2, highest, 0.02f);
        Assert.Equal((new Vector3(1, 1, 1), new Vector3(4, 0, 0)), (_target.LocalScale, _target.LocalPosition));
    }

    [Fact]
    public void WhatIsPunchedOnceMoreWhileItSwingsComesToRestAllTheSame()
    {
        for (int i = 0; i < 3; i++)
        {
            Tween.PunchScale(_target, new Vector3(0.2f, 0.2f, 0), 0.4f, vibrato: 3);
            // Two frames of 0.1 run here, so each new punch meets the one before it halfway
            // through its 0.4 seconds. Taking the swung scale for the place of rest would leave
            // the object off 1 in the end.
            Run(0.15f);
        }
        Run(0.5f);
        Assert.Equal(new Vector3(1, 1, 1), _target.LocalScale);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        for (int i = 0; i < 2000; i++)
            Tween.MoveX(new StageObject("one of many").Transform, 1, 100).Repeat(0, yoyo: true);
        Tween.Sequence(_owner).Append(Tween.ScaleX(_target, 2, 0.05f)).Append(Tween.ScaleX(_target, 1, 0.05f)).Repeat(0);
        // Runs once unmeasured, so that what is set up only at the start doesn't count. The
        // sequence lasts 0.1 seconds, so the measured frames include its restarts.
        Run(0.5f);
        Assert.Equal(0, Allocated.By(() => Run(0.5f)));
    }
}
