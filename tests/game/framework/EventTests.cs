/*
 * Checks how parts of the game notify and wait for each other: Messenger with its listeners and
 * handles, TaskList for steps in a row, TaskController and WaitList for work that ends at
 * different times. Callbacks write into _heard, and the tests compare that record with the
 * expected order. Messenger is static, so its listeners would outlive a test; Dispose therefore
 * removes them after each one.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class EventTests : IDisposable
{
    private readonly List<string> _heard = [];

    private void First() => _heard.Add("first");

    private void Second() => _heard.Add("second");

    private void Permanent() => _heard.Add("permanent");

    /// <summary>
    /// Clear spares permanent listeners, so that one has to be removed by itself. This also runs
    /// after tests that did not add it, so removing an absent listener must do no harm.
    /// </summary>
    public void Dispose()
    {
        Messenger.Clear();
        Messenger.RemoveListener(EventID.ShowSaga, Permanent, permanent: true);
    }

    /// <summary>
    /// Empties the record first, so the result describes a single broadcast.
    /// </summary>
    private string Raise()
    {
        _heard.Clear();
        EventID.ShowSaga.Broadcast();
        return string.Join(' ', _heard);
    }

    [Fact]
    public void ListenersAreCalledInOrderAndChangesCountFromTheNextTime()
    {
        // Changes the listeners in the middle of a broadcast: it removes itself and Second, whose
        // turn is still to come, and adds First once more.
        void Leave()
        {
            _heard.Add("leave");
            Messenger.RemoveListener(EventID.ShowSaga, Leave);
            Messenger.RemoveListener(EventID.ShowSaga, Second);
            Messenger.AddListener(EventID.ShowSaga, First);
        }

        Messenger.AddListener(EventID.ShowSaga, Permanent, permanent: true);
        Messenger.AddListener(EventID.ShowSaga, First);
        Messenger.AddListener(EventID.ShowSaga, Leave);
        Messenger.AddListener(EventID.ShowSaga, Second);
        // The running round still calls Second and does not call First again. Permanent was added
        // first but comes last.
        Assert.Equal("first leave second permanent", Raise());
        Assert.Equal("first first permanent", Raise());
        // First is in the list twice, and one removal takes out one of the two.
        Messenger.RemoveListener(EventID.ShowSaga, First);
        Assert.Equal("first permanent", Raise());
        Messenger.Clear();
        Assert.Equal("permanent", Raise());
    }

    [Fact]
    public void AFailingListenerHurtsNobodyElse()
    {
        Messenger.AddListener(EventID.ShowSaga, () => throw new InvalidOperationException("view"));
        Messenger.AddListener(EventID.ShowSaga, Second);
        // The exception reaches neither the listener after it nor the code that raised the event.
        Assert.Equal("second", Raise());
    }

    [Fact]
    public void OtherArgumentsAreRefused()
    {
        // The first listener fixes the argument of the event as int. A listener of another shape
        // is refused when added, a wrong value when broadcast, and neither keeps the event from
        // working afterwards.
        Messenger.AddListener(EventID.CoinsChanged, (int coins) => _heard.Add(coins.ToText()));
        Assert.Throws<ArgumentException>(() => Messenger.AddListener(EventID.CoinsChanged, First));
        Assert.Throws<InvalidCastException>(() => Messenger.Broadcast(EventID.CoinsChanged, "five"));
        Messenger.Broadcast(EventID.CoinsChanged, 5);
        Assert.Equal(["5"], _heard);
    }

    [Fact]
    public void AHandleHoldsOneSubscription()
    {
        MessengerListener? handle = null;
        // Makes the handle, since it is still null, and subscribes. As long as it holds First,
        // another Add changes nothing and says false.
        Assert.True(MessengerListener.Add(ref handle, EventID.ShowSaga, First));
        Assert.False(handle.Add(EventID.ShowSaga, Second));
        Assert.Equal("first", Raise());
        Assert.True(handle.Remove());
        Assert.False(MessengerListener.Remove(ref handle));
        Assert.Equal("", Raise());
    }

    [Fact]
    public void RaisingAnEventMakesNothing()
    {
        for (int i = 0; i < 100; i++)
            Messenger.AddListener(EventID.LivesChanged, static (int _) => { });
        // The first broadcast may have to set something up, so it is made before measuring. The
        // lambda below is static and captures nothing, so it does not add to the count itself.
        Messenger.Broadcast(EventID.LivesChanged, 1);
        Assert.Equal(0, Allocated.By(static () => Messenger.Broadcast(EventID.LivesChanged, 2)));
    }

    [Fact]
    public void StepsRunInTheOrderOfTheirPriorities()
    {
        var tasks = new TaskList();
        Callback? goOn = null;
        // A step has to call next, or the steps after it do not run. They are added out of order
        // to show that the priority sorts them.
        tasks.Add(next => { _heard.Add("40"); next(); }, 40);
        tasks.Add(next => { _heard.Add("10"); next(); }, 10);
        // Keeps next without calling it, so the list stands still until goOn is called. 20a comes
        // before 20b because equal priorities keep the order of adding.
        tasks.Add(next => { _heard.Add("20a"); goOn = next; }, 20);
        tasks.Add(next => { _heard.Add("20b"); next(); }, 20);
        tasks.Exec(() => _heard.Add("done"));
        Assert.Equal(["10", "20a"], _heard);
        goOn!();
        Assert.Equal(["10", "20a", "20b", "40", "done"], _heard);
    }

    [Fact]
    public void TasksAndWaitsCallBackOnceWhenAllHaveEnded()
    {
        var tasks = new TaskController();
        tasks.Do(3, i => { _heard.Add(i.ToText()); tasks.OnTaskFinished(); }, () => _heard.Add("done"));
        // With nothing to do, the closing callback comes at once, without any report from
        // OnTaskFinished.
        tasks.Do(0, _ => _heard.Add("never"), () => _heard.Add("none"));
        Assert.Equal(["0", "1", "2", "done", "none"], _heard);

        _heard.Clear();
        var waits = new WaitList();
        waits.Increase();
        // One wait is open, so First is kept until the count is back at zero.
        waits.Check(First);
        Assert.Empty(_heard);
        waits.Decrease();
        // There is nothing left to end here. Neither this nor the Increase after it may call First
        // a second time.
        waits.Decrease();
        waits.Increase();
        Assert.Equal(["first"], _heard);
    }
}
