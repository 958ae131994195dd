/*
 * Checks actions that wait for time, an answer or an animation event and then call back. The
 * callbacks put words into _heard; a test moves its action on with Update and compares what was
 * said since the last look. Plain and forced stops are told apart throughout: a forced one makes
 * up for calls still due, a plain one doesn't.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Actions that wait and call.</summary>
public sealed class CallTests : GameTest
{
    private readonly List<string> _heard = [];

    /// <summary>
    /// Reading empties the list, so each comparison sees only new words. A second reading in a row
    /// gives an empty string.
    /// </summary>
    private string Heard
    {
        get
        {
            string heard = string.Join(" ", _heard);
            _heard.Clear();
            return heard;
        }
    }

    /// <summary>
    /// The usual step of an eighth adds up exactly in binary, so limits such as 0.5 or 1 are met on
    /// the very update.
    /// </summary>
    private static void Update(ActionX action, int times, float step = 0.125f)
    {
        for (int i = 0; i < times; i++)
            action.Update(step);
    }

    [Fact]
    public void ARandomDelayIsDrawnAnewAtEveryReset()
    {
        var drawn = new HashSet<float>();
        ActionX delay = Delay.Create(1, 2);
        for (int i = 0; i < 5; i++)
        {
            delay.Replay();
            Assert.InRange(delay.Duration, 1, 2);
            drawn.Add(delay.Duration);
        }
        // Five draws must all differ. Equal floats are possible by chance, but very unlikely.
        Assert.Equal(5, drawn.Count);
    }

    [Fact]
    public void ASequenceGoesOnWhenItsWaitIsStopped()
    {
        var wait = Tesmer.Actions.Wait.Create();
        ActionX tree = Sequence.Create(wait, () => _heard.Add("on"));
        tree.Play();
        Update(tree, 5);
        // Stopping the wait calls nothing by itself; the sequence notices it in its next update.
        wait.Stop();
        Assert.Equal("", Heard);
        Update(tree, 1);
        Assert.Equal("on", Heard);
    }

    [Fact]
    public void ATriggerAnswersForItsOwnRunOnly()
    {
        var answers = new List<Callback>();
        var tree = CallFuncTrigger.Create(answers.Add);
        tree.Play();
        tree.Replay();
        // This answer belongs to the run before the replay and must not finish the present one.
        answers[0]();
        Update(tree, 1);
        Assert.False(tree.Finished);
        answers[1]();
        Update(tree, 1);
        Assert.True(tree.Finished);

        // An answer given while the function is still being called counts as well: the action is
        // finished without an update.
        tree.Construct(done => done());
        tree.Play();
        Assert.True(tree.Finished);
    }

    [Fact]
    public void ABlinkerEndsSwitchedOnAndSwitchesOnceAnUpdate()
    {
        var blinker = ToggleCallFunc.Create(0.125f, 2, on => _heard.Add(on ? "on" : "off"));
        blinker.Play();
        // Three steps of 0.25 are more than the whole length of 0.5 (two blinks of two switches,
        // 0.125 each). Still it isn't finished, since an update makes one switch at most and loses
        // the rest.
        Update(blinker, 3, 0.25f);
        Assert.False(blinker.Finished);
        Update(blinker, 1);
        Assert.Equal("off on off on", Heard);
        Assert.True(blinker.Finished);

        blinker.Replay();
        Update(blinker, 1);
        blinker.Stop(true);
        Assert.Equal("on off on", Heard);
    }

    [Fact]
    public void ALoopOfCallsMakesAllOfThemHoweverItEnds()
    {
        // Each wait is half the one before but no shorter than 0.125: 0.5, 0.25, 0.125. Call 0
        // comes at once, 1 after 0.5 and 2 after 0.75, which is the sixth update.
        var loop = DelayCallFuncLoop.Create(0.5f, 0.5f, 0.125f, 5, i => _heard.Add($"{i}"), () => _heard.Add("stopped"));
        loop.Play();
        Update(loop, 3);
        Assert.Equal("0", Heard);
        Update(loop, 3);
        Assert.Equal("1 2", Heard);
        // The forced stop makes the calls still due and leaves out "stopped", which only a plain
        // stop says.
        loop.Stop(true);
        Assert.Equal("3 4", Heard);

        loop.Replay();
        loop.Stop();
        Assert.Equal("0 stopped", Heard);
        loop.Reset();
        // Without a Play after the reset, the forced stop makes all five calls.
        loop.Stop(true);
        Assert.Equal("0 1 2 3 4", Heard);
    }

    [Theory]
    [InlineData("event", "call")]
    [InlineData("early event", "call")]
    [InlineData("timeout, event", "call")]
    [InlineData("force, event", "call")]
    [InlineData("stop, event", "")]
    public void AnAnimationsMomentIsReportedOnce(string course, string heard)
    {
        var subject = new StageObject("spaceship");
        // The handler sits on a child, so the action has to look below the subject it is given.
        var handler = new StageObject("body", subject.Transform).Add<AnimationEventHandler>();
        var action = AnimationEventCallback.Create(subject, AnimationEventType.SpaceshipLanded, 1, () => _heard.Add("call"));
        if (course.StartsWith("early"))
            handler.OnTrigger(AnimationEventType.SpaceshipLanded);
        action.Play();
        // An event of another type must not count. The "stop" course shows it, since there nothing
        // may be heard at all.
        handler.OnTrigger(AnimationEventType.CutsceneBoosterFinished);
        // Eight steps of 0.125 reach the limit of one second, which calls in place of the event.
        if (course.StartsWith("timeout"))
            Update(action, 8);
        if (course.StartsWith("force") || course.StartsWith("stop"))
            action.Stop(course.StartsWith("force"));
        // In the timeout and force courses the call has been made already, so the event comes too
        // late and must not repeat it.
        handler.OnTrigger(AnimationEventType.SpaceshipLanded);
        Update(action, 1);
        Assert.Equal(heard, Heard);
        Assert.True(action.Finished);
    }

    [Fact]
    public void ValuesAreCalledWithTheirEndWhenTheyHaveOne()
    {
        var values = CallFuncFloat.Create(LerpFloatController.Create(0, 10, 1), value => _heard.Add($"{value}"));
        values.Play();
        Update(values, 1, 0.5f);
        // The way has an end, so the forced stop calls with 10. The one to and fro below has none,
        // and its forced stop adds no value.
        values.Stop(true);
        Assert.Equal("0 5 10", Heard);

        var pingPong = CallFuncFloat.CreatePingPong(0, 1, 2, value => _heard.Add($"{value}"));
        pingPong.Play();
        Update(pingPong, 3, 0.25f);
        pingPong.Stop(true);
        Assert.Equal("0 0.5 1 0.5", Heard);
    }
}
