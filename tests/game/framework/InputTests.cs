/*
 * Reports staged touches and checks who hears of them: the listener of a TouchController, the lock
 * on the interface, and the pointer events of UserInput. Touch turns a place of the world into a
 * place on the screen with the main camera, reports it and steps one frame, so a camera has to
 * exist before the first touch. The controller gets its frames through Manager.onUpdate, which is
 * why the tests ask for Manager.Instance beforehand. Listeners write into _heard, and comparing
 * that list checks the order of events as well as their number.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class InputTests : GameTest
{
    private readonly List<string> _heard = [];

    private sealed class Finger(List<string> heard, bool takes) : ITouchListener
    {
        public bool OnTouchPressed(Vector3 pos)
        {
            heard.Add($"pressed {pos.X:0},{pos.Y:0}");
            // The answer decides whether the finger is followed: after false, neither its moves
            // nor its release reach the listener.
            return takes;
        }

        public bool OnTouchMoved(Vector3 pos)
        {
            heard.Add($"moved {pos.X:0}");
            // Saying false from x = 3 on gives the finger up. In the case that moves on to 4, that
            // move is the last thing heard and the release is missing.
            return pos.X < 3;
        }

        public void OnTouchReleased(Vector3 pos) => heard.Add("released");
    }

    /// <summary>Moves a finger to a place of the world, and lets a frame pass.</summary>
    private static void Touch(TouchPhase phase, float x, float y = 0, int finger = 0)
    {
        Stage.Input.ReportTouch(finger, Camera.Main!.WorldToScreen(new Vector2(x, y)), phase);
        Stage.Step(0.125f);
    }

    [Theory]
    [InlineData(true, false, "pressed 1,2; moved 2; released")]
    [InlineData(true, true, "pressed 1,2; moved 2; moved 4")]
    [InlineData(false, false, "pressed 1,2")]
    public void FollowsAFingerThatIsTaken(bool takes, bool farther, string heard)
    {
        new StageObject("camera").Add<Camera>();
        var controller = new TouchController { Listener = new Finger(_heard, takes) };
        Manager.onUpdate += controller.Update;
        _ = Manager.Instance;
        Touch(TouchPhase.Began, 1, 2);
        Touch(TouchPhase.Moved, 2);
        if (farther)
            Touch(TouchPhase.Moved, 4);
        Touch(TouchPhase.Ended, 2);
        Assert.Equal(heard, string.Join("; ", _heard));
    }

    [Fact]
    public void LeavesFingersAloneThatComeDownOnTheInterface()
    {
        new StageObject("camera").Add<Camera>();
        var canvas = new StageObject("canvas").Add<Canvas>();
        // The press at the world's origin falls on this sign, and that settles the whole touch:
        // the later move and release are not passed on either.
        new StageObject("sign", canvas.Transform).Add<Image>().Rect.Size = new Vector2(200, 200);
        var controller = new TouchController { Listener = new Finger(_heard, true) };
        Manager.onUpdate += controller.Update;
        _ = Manager.Instance;
        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Moved, 2);
        Touch(TouchPhase.Ended, 2);
        Assert.Empty(_heard);
    }

    [Fact]
    public void KeepsTheInterfaceLockedUntilBothSwitchesAreOpen()
    {
        UserInput.ForceBlockRayCast = true;
        Assert.False(UserInput.Enabled);
        // Closes the second switch before the first is opened, so that opening ForceBlockRayCast
        // alone must leave the pointers locked.
        UserInput.Enabled = false;
        UserInput.ForceBlockRayCast = false;
        Assert.True(Stage.Pointers.Locked && !UserInput.Enabled);
        UserInput.Enabled = true;
        Assert.False(Stage.Pointers.Locked);
    }

    [Fact]
    public void TellsOfASingleFingerOnTheMainMenu()
    {
        Stage.Scenes.Register(Scenes.MainMenu, () => new StageObject("camera").Add<Camera>());
        Stage.Scenes.Load(Scenes.MainMenu);
        Manager.Instance.Init(isPassedLevel1: true);
        Pass(2);
        UserInput.OnPointerDown += _ => _heard.Add("down");
        UserInput.OnPointerDrag += _ => _heard.Add("drag");
        UserInput.OnPointerUp += _ => _heard.Add("up");
        Touch(TouchPhase.Began, 0);
        Touch(TouchPhase.Moved, 1);
        // The second finger comes down while the first is still held. Its press, move and release
        // must add nothing, so one of each event remains in the list.
        Touch(TouchPhase.Began, 2, finger: 1);
        Touch(TouchPhase.Moved, 3, finger: 1);
        Touch(TouchPhase.Ended, 3, finger: 1);
        Touch(TouchPhase.Ended, 1);
        Assert.Equal(["down", "drag", "up"], _heard);
    }
}
