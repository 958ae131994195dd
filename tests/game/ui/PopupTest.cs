using Tesmer;

namespace TootleTown.Tests.Game.UI;

/// <summary>The game without a scene of its own, and an ear for what popups tell.</summary>
public abstract class PopupTest : GameTest
{
    protected PopupTest()
    {
        new StageObject("camera").Add<Camera>();
        GameStart.Load();
    }

    /// <summary>What was called back, in this order.</summary>
    protected List<string> Heard { get; } = [];

    protected Callback Hear(string what) => () => Heard.Add(what);
}
