/*
 * Moves trees of actions on by fixed steps and checks when their parts begin, end and call back.
 * Words said by callbacks gather in _heard, while sliding objects show in their position how far a
 * move has come. Steps replays an action and counts updates until it is finished; other tests call
 * Play, Update and Stop themselves to look at a tree on its way.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Trees of actions, moved on by hand.</summary>
public sealed class ActionTreeTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the list begins empty; within a test it
    /// only grows, hence the slices further down.
    /// </summary>
    private readonly List<string> _heard = [];

    private CallFunc Say(string word) => CallFunc.Create(() => _heard.Add(word));

    /// <summary>Counts the updates until an action has finished.</summary>
    private static int Steps(ActionX action, float step)
    {
        int steps = 0;
        // Replay isn't counted, so what finishes at once gives 0. The bound of 100 lets an endless
        // action come back as 100 instead of hanging the test.
        for (action.Replay(); !action.Finished && steps < 100; steps++)
            action.Update(step);
        return steps;
    }

    /// <summary>
    /// The way begins at 0 wherever the subject stands, so X tells both which slide wrote last and
    /// how far it came.
    /// </summary>
    private static Move1D Slide(StageObject subject, float end, float duration) =>
        Move1D.CreateMoveX(subject, LerpFloatController.Create(0, end, duration));

    [Fact]
    public void EachStepOfASequenceBeginsInTheUpdateThatEndsTheLastAndLosesItsRest()
    {
        // Each delay needs four updates, as 4 × 0.3 = 1.2, and the 0.2 left over is lost. Were it
        // carried over, seven updates would do for both.
        Assert.Equal(8, Steps(Sequence.Create(Delay.Create(1), Delay.Create(1)), 0.3f));

        ActionX tree = Sequence.Create(Say("a"), Delay.Create(0.5f), Say("b"), Say("c"));
        tree.Play();
        Assert.Equal(["a"], _heard);
        tree.Update(0.4f);
        Assert.False(tree.Finished);
        Assert.True(tree.Update(0.4f));
        Assert.Equal(["a", "b", "c"], _heard);
    }

    [Fact]
    public void AForcedStopBringsEveryStepToItsEndAndCallsEachCallbackOnce()
    {
        var subject = new StageObject("subject");
        ActionX tree = Sequence.Create(
            Say("first"), Slide(subject, 1, 1), Say("second"), Slide(subject, 2, 1), Parallel.Create(Say("third"), Slide(subject, 3, 1)));
        tree.Play();
        tree.Update(0.5f);
        // The stop comes in the middle of the first slide. The steps that haven't begun are still
        // brought to their ends in order, so X goes on to 3; the second stop finds nothing left to
        // call.
        tree.Stop(true);
        tree.Stop(true);
        Assert.Equal(["first", "second", "third"], _heard);
        Assert.Equal(3, subject.Transform.Position.X);
        Assert.True(tree.Finished);
    }

    [Fact]
    public void APlainStopLeavesEverythingWhereItIsAndCallsNothing()
    {
        var subject = new StageObject("subject");
        ActionX tree = Sequence.Create(Slide(subject, 1, 1), Say("done"));
        tree.Play();
        tree.Update(0.25f);
        tree.Stop();
        // An update after the stop must not move the subject on from 0.25, nor reach the callback.
        tree.Update(1);
        Assert.Empty(_heard);
        Assert.Equal(0.25f, subject.Transform.Position.X);
    }

    [Fact]
    public void ATreeIsBuiltOnceAndReplayedFromAnyMoment()
    {
        var subject = new StageObject("subject");
        subject.Transform.Position = new Vector3(1, 0, 0);
        ActionX tree = Sequence.Create(
            QuadBezierMove.Create(subject, new Vector3(5, 0, 0), new Vector3(3, 4, 0), 1),
            Repeat.Create(Sequence.Create(Delay.Create(0.5f), Say("tick")), 2),
            ActionCallFunc.Create(Delay.Create(0.5f), () => _heard.Add("tock")));
        // Two updates for the move, two for the repeated delay and one for the last delay make 5.
        // The second run must count the same, which shows that the replay resets the nested parts
        // too.
        Assert.Equal(5, Steps(tree, 0.5f));
        Assert.Equal(5, Steps(tree, 0.5f));
        Assert.Equal(["tick", "tick", "tock", "tick", "tick", "tock"], _heard);

        tree.Replay();
        Assert.Equal(1, subject.Transform.Position.X);
        tree.Update(0.5f);
        // Half way along the curve: a quarter of the start (1, 0), half of the middle point (3, 4)
        // and a quarter of the end (5, 0) give (3, 2).
        Assert.Equal(new Vector3(3, 2, 0), subject.Transform.Position);
        // A forced stop takes a Repeat that hasn't begun through one round only, and
        // ActionCallFunc keeps its callback to itself: one "tick" and no "tock" follow the six
        // words of the first two runs.
        tree.Stop(true);
        Assert.Equal(["tick"], _heard[6..]);
        Assert.Equal(5, Steps(tree, 0.5f));
    }

    [Fact]
    public void ACallbackMayReplayOrStopTheTreeThatItStandsIn()
    {
        // The callbacks read this variable when they are called, not when they are made, so it may
        // be filled afterwards and used again for the next trees.
        ActionX tree = null!;
        int rounds = 0;
        tree = Sequence.Create(Say("begin"), Delay.Create(0.5f), CallFunc.Create(() =>
        {
            // A replay from within begins the tree anew in the same update, and the old run must
            // not go on to finish it. Two replays thus take three updates and say "begin" three
            // times.
            if (++rounds < 3)
                tree.Replay();
        }));
        Assert.Equal(3, Steps(tree, 0.5f));
        Assert.Equal(["begin", "begin", "begin"], _heard);

        tree = Sequence.Create(CallFunc.Create(() => tree.Stop()), Say("never"), Delay.Create(1));
        tree.Play();
        Assert.True(tree.Finished);
        // The forced stop from outside reaches a callback that forces the same stop again; "end"
        // must still be said just once.
        tree = Sequence.Create(Delay.Create(1), CallFunc.Create(() => tree.Stop(true)), Say("end"));
        tree.Play();
        tree.Stop(true);
        Assert.Equal("end", Assert.Single(_heard[3..]));
    }

    [Fact]
    public void TheFirstOfAParallelMayEndItAndTheOthersStay()
    {
        var subject = new StageObject("subject");
        var other = new StageObject("other");
        Parallel one = Parallel.CreateOne(Slide(subject, 1, 1), Slide(other, 3, 3));
        Assert.Equal(4, Steps(one, 0.25f));
        // The first slide ended the whole after one second, when the other had come to 1 of 3.
        // This update must not move it further.
        one.Update(1);
        Assert.Equal((1, 1), (subject.Transform.Position.X, other.Transform.Position.X));
        Assert.Equal(12, Steps(Parallel.Create(Slide(subject, 1, 1), Slide(other, 3, 3)), 0.25f));
        Assert.Equal(0, Steps(Parallel.Create(), 1));
    }

    /// <summary>
    /// Steps begins with a replay, which makes the first call itself. With -1 each of the 100
    /// updates adds one more, hence 101 calls; 0 still calls once, but needs an update to finish.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 0)]
    [InlineData(1, 1, 0)]
    [InlineData(0, 1, 1)]
    [InlineData(-1, 101, 100)]
    public void WhatTakesNoTimeIsRepeatedAtOnceButForEverOnceAnUpdate(int repeat, int calls, int steps)
    {
        Assert.Equal(steps, Steps(Repeat.Create(Say("x"), repeat), 1));
        Assert.Equal(calls, _heard.Count);
    }

    /// <summary>
    /// A duration of -1 means that no length can be told, be it endless or given by a function. The
    /// leaves may be shared among these trees because they are only asked for their duration, never
    /// played. In the last row each wait is half the one before but no shorter than 0.375.
    /// </summary>
    public static TheoryData<ActionX, float> Durations()
    {
        Delay one = Delay.Create(1), three = Delay.Create(3), endless = Delay.CreateInfinity();
        return new()
        {
            { Sequence.Create(one, three), 4 },
            { Sequence.Create(one, endless, three), -1 },
            { Sequence.Create(one, Delay.Create(() => 2f)), -1 },
            { Parallel.Create(one, three), 3 },
            { Parallel.CreateOne(three, one), 1 },
            { Parallel.CreateOne(three, endless), -1 },
            { Parallel.Create(endless, three), -1 },
            { Repeat.Create(three, 2), 6 },
            { Repeat.Create(three), -1 },
            { Speed.Create(one, 2), 0.5f },
            { ActionCallFunc.Create(three, null), 3 },
            { ToggleCallFunc.Create(0.125f, 2, _ => { }), 0.5f },
            { DelayCallFuncLoop.Create(1, 0.5f, 0.375f, 4, _ => { }), 1 + 0.5f + 0.375f + 0.375f },
        };
    }

    [Theory]
    [MemberData(nameof(Durations))]
    public void TreesKnowHowLongTheyTake(ActionX tree, float duration) => Assert.Equal(duration, tree.Duration);

    [Fact]
    public void SpeedChangesOnTheWay()
    {
        Speed tree = Speed.Create(Delay.Create(1), 2);
        Assert.Equal(2, Steps(tree, 0.25f));
        tree.Replay();
        tree.Update(0.25f);
        // Half of the delay is done by now, as 0.25 counted double. At plain speed the other half
        // takes two more updates.
        tree.SetSpeed(1);
        tree.Update(0.25f);
        Assert.False(tree.Finished);
        Assert.True(tree.Update(0.25f));
    }

    [Fact]
    public void ATargetReachesEveryLeaf()
    {
        var first = new StageObject("first");
        var second = new StageObject("second");
        ActionX tree = Sequence.Create(Slide(first, 1, 1), Repeat.Create(Parallel.Create(Slide(first, 2, 1), Delay.Create(1)), 1));
        // Setting the target on the root replaces the subject given to the slides, through Repeat
        // and Parallel as well: the first object stays at 0.
        tree.Target = second;
        Steps(tree, 0.5f);
        Assert.Equal((0, 2), (first.Transform.Position.X, second.Transform.Position.X));
    }
}
