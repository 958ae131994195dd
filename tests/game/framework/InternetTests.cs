/*
 * Checks how long InternetChecker waits between its looks at the connection: longer while nothing
 * changes, short again after a change. The constructor asks for the manager and notes each change
 * in _heard. Staged time moves only with frames, eight to a second.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class InternetTests : GameTest
{
    private readonly List<string> _heard = [];

    public InternetTests()
    {
        _ = Manager.Instance;
        InternetChecker.onConnectionChanged += () => _heard.Add(InternetChecker.HasConnection ? "came" : "went");
    }

    /// <summary>Lets seconds pass.</summary>
    private static void Wait(int seconds) => Pass(seconds * 8);

    [Fact]
    public void LooksLessOftenWhileNothingChanges()
    {
        Stage.Web.Reach = Reach.Local;
        InternetChecker.Init(() => _heard.Add("ready"));
        // A second Init without a callback must neither fail nor announce the connection again.
        InternetChecker.Init(null);
        Assert.Equal(["came", "ready"], _heard);

        // The first look comes after 10 seconds, the next one 20 seconds later.
        Wait(11);
        InternetChecker.CheckConnection(result => _heard.Add($"asked: {result}"));
        Pass(1);
        Assert.Equal("asked: True", _heard[^1]);
        Stage.Web.Reach = Reach.None;
        // The loss goes unnoticed for 29 seconds after the look that was asked for; two more
        // seconds bring the next look.
        Wait(29);
        Assert.True(InternetChecker.HasConnection);
        Wait(2);
        // The result may need real time to arrive, so frames of zero length run until it does, for
        // at most five seconds, without moving the staged clock.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Stage.Step(0);
            return !InternetChecker.HasConnection;
        }, 5000));
        Assert.Equal("went", _heard[^1]);

        // A change brings it back to 10 seconds.
        Stage.Web.Reach = Reach.Mobile;
        Wait(9);
        Assert.False(InternetChecker.HasConnection);
        Wait(2);
        Assert.Equal("came", _heard[^1]);
    }
}
