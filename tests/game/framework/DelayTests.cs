/*
 * Checks calls that are made after a delay and the pooled list with nodes that are used again.
 * DelayCallManager has no clock of its own here: Pass moves the stage's time and then calls
 * OnUpdate, and what is due runs inside that call. Handles and nodes may outlive what they were
 * made for, so the tests also look at what happens when an old one is used again.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class DelayTests : StageTest
{
    private readonly DelayCallManager _delays = new();

    /// <summary>
    /// Time must move before OnUpdate, or the manager would lag a frame behind. 0.125 is exact as a
    /// float, so two frames make precisely 0.25.
    /// </summary>
    private void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Stage.Step(0.125f);
            _delays.OnUpdate();
        }
    }

    /// <summary>
    /// A repeat of 0 counts like 1, and -1 goes on without end: 8 frames are one second, which
    /// holds four delays of 0.25. Without a positive delay the call is made at once and just once,
    /// even with a repeat of 5.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 1, 2, 1)]
    [InlineData(0.25f, 0, 9, 1)]
    [InlineData(0.25f, 2, 9, 2)]
    [InlineData(0.25f, -1, 8, 4)]
    [InlineData(0f, 5, 0, 1)]
    [InlineData(-1f, 1, 0, 1)]
    public void CallsAfterTheDelay(float delay, int repeat, int frames, int expected)
    {
        int calls = 0;
        _delays.DelayCall(delay, () => calls++, repeat);
        Pass(frames);
        Assert.Equal(expected, calls);
    }

    [Fact]
    public void AStoppedCallStaysSilentAndItsHandleHarmsNoOther()
    {
        var heard = new List<string>();
        // Declared before the call is made, because the callback needs the handle to stop itself.
        DelayCallController? first = null;
        first = _delays.DelayCall(0.125f, () =>
        {
            heard.Add("first");
            first!.Value.Stop();
            // A call asked for during an update waits for the next one, so "next" is still missing
            // after the first frame.
            _delays.CallOnUpdate(() => heard.Add("next"));
        }, -1);
        Pass(1);
        Assert.Equal(["first"], heard);
        Pass(3);
        Assert.Equal(["first", "next"], heard);

        _delays.DelayCall(0.125f, () => heard.Add("second"));
        // The call behind this handle has ended long ago. Stopping it again must not silence
        // "second", even if that took over its place.
        first!.Value.Stop();
        Pass(1);
        Assert.Equal("second", heard[^1]);
    }

    [Fact]
    public void AWalkTakesOutWhatIsChosenAndKeepsTheOrder()
    {
        var returned = new List<int>();
        var list = new PoolList<int> { ReturnCallback = returned.Add };
        foreach (int value in new[] { 1, 2, 3 })
        {
            LinkedNode<int> node = list.Get();
            node.Value = value;
            list.Add(node);
        }
        // True takes a value out and false keeps it. What is taken out goes to ReturnCallback in
        // the order of the list.
        list.Traverse(value => value != 2);
        Assert.Equal([1, 3], returned);
        Assert.Equal(1, list.Count);
        // A returned node comes back with its old value, so whoever gets one must set Value before
        // adding it, as the loop above does.
        Assert.Equal(1, list.Get().Value);
        var seen = new List<int>();
        list.Traverse(value =>
        {
            seen.Add(value);
            // A node added during a walk waits for the next walk; otherwise this callback would
            // add nodes for ever.
            list.Add(new LinkedNode<int>(9));
            return true;
        });
        list.Traverse(value => { seen.Add(value); return true; });
        Assert.Equal([2, 9], seen);
        Assert.True(list.IsEmpty());
    }
}
