/*
 * Checks whom TapController asks about a touch, and in what order. Touch reports a finger, lets
 * time pass and then calls Update by hand, since the controller is made here without a scene. Each
 * Listener notes its name in _asked and answers whether it uses the tap, which ends the round.
 */
using Tesmer;

namespace TootleTown.Tests.Game.LevelPlay;

public sealed class TapTests : GameTest
{
    private readonly List<string> _asked = [];
    private readonly TapController _taps = new();

    /// <summary>
    /// The order of adding is mixed on purpose: priority decides, and among equals the later one
    /// comes first, so "train 2" is asked before "train 1".
    /// </summary>
    [Theory]
    [InlineData("", "popup game board train 2 train 1")]
    [InlineData("board", "popup game board")]
    [InlineData("train 2", "popup game board train 2")]
    public void TapGoesDownThePrioritiesUntilSomebodyUsesIt(string user, string asked)
    {
        foreach ((string name, TapPriority priority) in new[]
        {
            ("game", TapPriority.MainGame), ("train 1", TapPriority.Train), ("popup", TapPriority.Popup), ("board", TapPriority.Board),
            ("train 2", TapPriority.Train),
        })
            _taps.AddListener(new Listener(this, name, name == user), priority);
        Touch(TouchPhase.Began);
        Assert.Equal(asked, string.Join(' ', _asked));
    }

    [Fact]
    public void OneFingerIsOneTapAndNoneWhileTapsAreOff()
    {
        var listener = new Listener(this, "game", true);
        _taps.AddListener(listener, TapPriority.MainGame);
        Touch(TouchPhase.Began);
        Touch(TouchPhase.Moved);
        Touch(TouchPhase.Ended);
        Assert.Single(_asked);

        _taps.Enabled = false;
        Touch(TouchPhase.Began);
        Touch(TouchPhase.Ended);
        _taps.Enabled = true;
        // Taps are on again here, so only the removal keeps the last touch from being noted.
        _taps.RemoveListener(listener);
        Touch(TouchPhase.Began);
        Assert.Single(_asked);
    }

    private void Touch(TouchPhase phase)
    {
        Stage.Input.ReportTouch(0, new Vector2(phase == TouchPhase.Moved ? 9 : 5, 5), phase);
        Pass(1);
        _taps.Update();
    }

    private sealed class Listener(TapTests test, string name, bool uses) : ITapListener
    {
        public bool OnTapped()
        {
            test._asked.Add(name);
            return uses;
        }
    }
}
