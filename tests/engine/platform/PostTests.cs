/*
 * Checks what reaches the main loop from elsewhere: posted work and the answers of services. Both
 * are held back until a frame runs or Settle is called, so the tests first see that nothing has
 * happened and then step.
 */
namespace TootleTown.Tests.Platform;

public sealed class PostTests : StageTest
{
    [Fact]
    public void WorkOfOtherThreadsRunsInTheNextFrameInItsOrder()
    {
        var done = new List<string>();
        var other = new Thread(() =>
        {
            Stage.Post(() =>
            {
                done.Add("first");
                // Posted while the queue is being worked off, so it waits for the following frame.
                // Otherwise work that posts itself again could keep one frame from ending.
                Stage.Post(() => done.Add("posted meanwhile"));
            });
            Stage.Post(() => done.Add("second"));
        });
        other.Start();
        // Waiting for the thread makes sure that everything is posted before the list is looked
        // at.
        other.Join();
        Assert.Empty(done);

        Stage.Step(0.02f);
        Assert.Equal(["first", "second"], done);
        Stage.Step(0.02f);
        Assert.Equal(["first", "second", "posted meanwhile"], done);
    }

    /// <summary>The disk was slow, or the machine slept while the program closed.</summary>
    [Fact]
    public void WhoHasNoTimeLeftStillHearsWhatHasCome()
    {
        bool hasCome = false;
        Stage.Post(() => hasCome = true);
        // With the time already used up, work that has been posted still runs once.
        Stage.Services.Settle(TimeSpan.FromSeconds(-1));
        Assert.True(hasCome);
    }

    [Fact]
    public void ServicesThatAreMissingAnswerInALaterFrame()
    {
        var answers = new List<object?>();
        Stage.Services.Store.Buy("coins", number => answers.Add(number));
        Stage.Services.Account.SignIn(done => answers.Add(done));
        Stage.Services.CloudSaves.Load("game", (answered, _) => answers.Add(answered));
        Assert.Empty(answers);

        Stage.Step(0.02f);
        // No number for the purchase and false for the other two, in the order they were asked.
        Assert.Equal([null, false, false], answers);
    }
}
