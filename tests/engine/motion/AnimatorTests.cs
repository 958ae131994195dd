/*
 * Plays clips parsed from a small text on a toy with a body and a hat, and checks pose, events and
 * completion after steps of chosen length. A clip's values bend the rest pose set in the
 * constructor: positions are added to it and scales multiplied with it. The first step after Play
 * shows the clip's first moment, so time within the clip counts only from the second step. Many
 * tests therefore begin with a step that moves nothing.
 */
namespace TootleTown.Tests.Engine;

public sealed class AnimatorTests : StageTest
{
    /// <summary>
    /// Push lasts 0.4 s and leads into Spin, which turns evenly by 10 degrees in 0.1 s. Rest and
    /// Turn have no tracks, and Grow is the one that keeps what it does not mention. Changing a
    /// number here changes the results expected below.
    /// </summary>
    private const string Clips =
        """
        clip Rest
        clip Push blend 0.2 then Spin
        track Body LocalPositionX
        0    1
        0.4  1
        event 0.4 Pushed
        clip Spin loop
        track Body EulerAnglesRawZ
        0    0   100 100
        0.1  10  100 100
        track Body/Hat Active
        0    0
        event 0.05 Half
        clip Grow keep
        track Body LocalScaleX
        0    2
        clip Turn
        clip TurnVertical
        track Body LocalScaleY
        0    3
        event 0.1 Late
        """;

    private readonly Animator _animator;
    private readonly Transform _body;
    private readonly Transform _hat;
    /// <summary>
    /// Names of the events in the order they were told, filled by the listeners of the constructor.
    /// </summary>
    private readonly List<string> _told = [];

    public AnimatorTests()
    {
        StageObject toy = new Template("toy", toy =>
        {
            toy.Add<Animator>(animator => animator.Clips = MotionFile.Parse(Clips, "test").Clips);
            var body = new StageObject("Body", toy.Transform);
            // Rest values other than 0 and 1, so that adding, multiplying and replacing give
            // different results.
            body.Transform.LocalPosition = new Vector3(5, 0, 0);
            body.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
            _ = new StageObject("Hat", body.Transform);
        }).Create();
        _animator = toy.Get<Animator>()!;
        _body = toy.Transform.Find("Body")!;
        _hat = toy.Transform.Find("Body/Hat")!;
        foreach (string name in (string[])["Pushed", "Half", "Late"])
            _animator.Listen(name, () => _told.Add(name));
    }

    [Fact]
    public void ClipsBendTheRestAndReturnToIt()
    {
        _animator.Play("Grow");
        Stage.Step(0.1f);
        // The rest scale 0.5 times the clip's 2.
        Assert.Equal(1, _body.LocalScale.X);

        _animator.Play("Push");
        Stage.Step(0.1f); // the first moment of a clip that blends: still where it was
        Assert.Equal((5, 1), (_body.LocalPosition.X, _body.LocalScale.X));
        Stage.Step(0.1f);
        // Half of the 0.2 s blend is over: the position is halfway from 5 to 5 + 1, the scale
        // halfway from 1 back to 0.5.
        Assert.Equal((5.5f, 0.75f), (_body.LocalPosition.X, _body.LocalScale.X));
        Stage.Step(0.1f);
        Assert.Equal((6, 0.5f), (_body.LocalPosition.X, _body.LocalScale.X));
        Assert.True(_hat.Object.ActiveSelf);

        _animator.Play("Spin");
        Stage.Step(0.1f);
        Assert.False(_hat.Object.ActiveSelf);
        _animator.Play("Grow"); // keeps what it does not mention
        Stage.Step(0.1f);
        Assert.False(_hat.Object.ActiveSelf);
        _animator.Play("Rest");
        Stage.Step(0.1f);
        // Rest does not mention the hat and does not keep, so the hat returns to its rest state.
        Assert.True(_hat.Object.ActiveSelf);
    }

    [Fact]
    public void ALongFrameSkipsNothing()
    {
        _animator.Play("Push");
        Stage.Step(0.1f);
        Stage.Step(0.62f); // the push, then two rounds of the spin and a fifth of the third
        Assert.Equal(["Pushed", "Half", "Half"], _told);
        Assert.Equal("Spin", _animator.Current!.Name);
        // 0.62 less the push of 0.4 leaves 0.22. Two rounds take 0.2, and the last 0.02 turn 2
        // degrees, too early for a third Half at 0.05.
        Assert.Equal(2, _body.LocalRotation, 1e-3f);
    }

    [Fact]
    public void WhatIsKeptIsTheEndOfTheClipBeforeEvenWhenNobodySawIt()
    {
        // Grow starts from the callback in the middle of the long step. It has to keep the Spin's
        // last pose, 10 degrees without the hat, though no frame ever showed it.
        _animator.Play("Spin", times: 1, completed: () => _animator.Play("Grow"));
        Stage.Step(0.1f);
        Stage.Step(5);
        Assert.Equal((false, 10), (_hat.Object.ActiveSelf, MathF.Round(_body.LocalRotation)));
    }

    [Fact]
    public void TheLastTriggerWinsAndMindsTheDirection()
    {
        _animator.Direction = 3;
        _animator.Trigger("Push");
        _animator.Trigger("Turn");
        // Triggers only take effect with the next step, which is why the second can replace the
        // first.
        Assert.Null(_animator.Current);
        Stage.Step(0.1f);
        // With this direction the clip's vertical variant is taken instead of Turn itself.
        Assert.Equal("TurnVertical", _animator.Current!.Name);
        // An unknown name is ignored: the clip goes on and reaches its event at 0.1.
        _animator.Trigger("None of these");
        Stage.Step(0.1f);
        Assert.Equal((1.5f, "Late"), (_body.LocalScale.Y, Assert.Single(_told)));
        Assert.Equal((0.4f, 0), (_animator.LengthOf("Push"), _animator.LengthOf("None of these")));
    }

    [Theory]
    [InlineData("Spin", 3, 0.3f)]
    [InlineData("Push", 1, 0.4f)]
    [InlineData("Rest", 2, 0.1f)] // a clip without length ends with the frame after its first
    [InlineData("Rest", -1, 0.1f)] // an endless one is complete once the pose has come into it
    public void CompletionComesOnceAfterTheLastTime(string clip, int times, float after)
    {
        int completed = 0;
        _animator.Play(clip, times, completed: () => completed++);
        Stage.Step(0.1f);
        // Stops one step short of the end. For three rounds of Spin it makes two steps, up to 0.2
        // s. The margin of 0.01 absorbs rounding in the sum.
        for (float time = 0.1f; time < after - 0.01f; time += 0.1f)
            Stage.Step(0.1f);
        Assert.Equal(0, completed);
        // Slightly more than 0.1, so that rounding cannot leave the clip just before its end.
        Stage.Step(0.1001f);
        Stage.Step(1);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void TimeCanBeLedByHandOrStandStill()
    {
        _animator.Speed = 0;
        foreach (float part in (float[])[0.5f, 0.2f])
        {
            // The start is a share of the clip's length: 0.5 of 0.1 s is 5 degrees.
            _animator.Play("Spin", from: part);
            Stage.Step(0.1f);
            Assert.Equal(part * 10, _body.LocalRotation, 1e-3f);
        }
        _animator.Speed = 2;
        _animator.Paused = true;
        Stage.Step(0.01f);
        Assert.Equal(2, _body.LocalRotation, 1e-3f);
        (_animator.Paused, _animator.Unscaled, Stage.Time.Scale) = (false, true, 0);
        Stage.Step(0.01f);
        // 0.01 s at double speed is 0.02 s of the clip, so 2 degrees more, although the stage's
        // own time stands still.
        Assert.Equal(4, _body.LocalRotation, 1e-3f);
    }
}
