using System.Numerics;

namespace TootleTown.Engine;

/// <summary>An eye that looks straight at the world.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of what it sees, in units.</summary>
    public float Size { get; set; } = 9.6f;

    /// <summary>Cameras with a higher depth draw over the others.</summary>
    public int Depth
    {
        get;
        set
        {
            field = value;
            if (!Running)
                return;
            Stage.Scenery.Remove(this);
            Stage.Scenery.Add(this);
        }
    }

    /// <summary>Sees only what hangs on its own object, and no other camera sees that.</summary>
    public bool Private
    {
        get;
        set
        {
            field = value;
            Stage.Scenery.Disarrange();
        }
    }

    /// <summary>
    /// Shows everything beside the view, too, not only backgrounds: for worlds in which nothing waits there. Canvases keep to the view.
    /// </summary>
    public bool FillsWindow { get; set; }

    /// <summary>Fills the picture before anything else; only the lowest camera's counts.</summary>
    public Color Background { get; set; } = Color.Black;

    /// <summary>The first camera that sees the whole scene, or none.</summary>
    public static Camera? Main => Stage.Scenery.Cameras.Find(camera => !camera.Private);

    /// <summary>Width by height of what it sees.</summary>
    public float Aspect => Stage.Screen.Aspect;

    /// <summary>What the view shows of the world.</summary>
    public Bounds Bounds => Seen(Stage.Screen.Width);

    /// <summary>What the whole window shows of the world, with the view in its middle.</summary>
    public Bounds WindowBounds => Seen(Stage.Screen.WindowWidth);

    /// <summary>What a private camera sees, in order.</summary>
    internal List<Sorted> Own { get; } = [];

    /// <summary>Leads from the world to pixels of the window, y down.</summary>
    internal Matrix3x2 ToPixels
    {
        get
        {
            Screen screen = Stage.Screen;
            float scale = screen.Height / (2 * Size);
            Vector3 eye = Transform.Position;
            return new Matrix3x2(scale, 0, 0, -scale, screen.WindowWidth / 2f - eye.X * scale, screen.Height / 2f + eye.Y * scale);
        }
    }

    /// <summary>The point of the world under a point of the screen.</summary>
    public Vector2 ScreenToWorld(Vector2 screen)
    {
        Bounds seen = Bounds;
        return new Vector2(seen.Left, seen.Bottom) + screen * (2 * Size / Stage.Screen.Height);
    }

    /// <summary>The point of the screen that shows a point of the world.</summary>
    public Vector2 WorldToScreen(Vector2 world)
    {
        Bounds seen = Bounds;
        return (world - new Vector2(seen.Left, seen.Bottom)) * (Stage.Screen.Height / (2 * Size));
    }

    protected override void OnEnable() => Stage.Scenery.Add(this);

    protected override void OnDisable() => Stage.Scenery.Remove(this);

    private Bounds Seen(int pixels)
    {
        Vector3 eye = Transform.Position;
        return Bounds.FromCenter(new Vector2(eye.X, eye.Y), new Vector2(2 * Size * pixels / Stage.Screen.Height, 2 * Size));
    }
}
