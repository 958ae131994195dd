namespace TootleTown.Tests.Engine;

/// <summary>A camera, a canvas and a hand to touch it with. Places are canvas units from the middle of the view.</summary>
public abstract class InterfaceTest : StageTest
{
    protected InterfaceTest()
    {
        new StageObject("camera").Add<Camera>();
        Root = new StageObject("canvas").Add<Canvas>().Transform;
    }

    /// <summary>The canvas.</summary>
    protected Transform Root { get; }

    /// <summary>A picture in canvas units, seen from the middle of the view.</summary>
    protected static UIRect Box(string name, Transform parent, float x, float y, float width, float height)
    {
        UIRect rect = new StageObject(name, parent).Add<Image>().Rect;
        rect.Size = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        return rect;
    }

    protected static void Touch(TouchPhase phase, float x, float y)
    {
        Stage.Input.ReportTouch(0, new Vector2(540 + x, 960 + y), phase);
        Stage.Step(0.016f);
    }

    protected static void Click(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
    }

    protected static void Drag(float x, float y, float toX, float toY, int steps = 8)
    {
        Touch(TouchPhase.Began, x, y);
        for (int i = 1; i <= steps; i++)
            Touch(TouchPhase.Moved, x + (toX - x) * i / steps, y + (toY - y) * i / steps);
        Touch(TouchPhase.Ended, toX, toY);
    }

    protected static void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.016f)
            Stage.Step(0.016f);
    }

    protected Button AddButton(string name, float x, float y, List<string> heard, Transform? parent = null)
    {
        var button = Box(name, parent ?? Root, x, y, 200, 100).Transform.Object.Add<Button>();
        button.Clicked += () => heard.Add(name);
        return button;
    }
}
