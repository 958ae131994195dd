using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shades what a wide window shows beside the view, so that the eye stays on the game.</summary>
internal sealed class Surroundings
{
    private static readonly Color _near = Color.Parse("#131a3a3c");
    private static readonly Color _far = Color.Parse("#131a3ab8");
    private static readonly Color _edge = Color.Parse("#131a3a66");
    private static readonly Color _clear = _edge.WithAlpha(0);
    private static readonly ushort[] _indices = [0, 1, 2, 2, 1, 3];

    /// <summary>Width of the shadow that the view throws, in parts of its height.</summary>
    private const float Shadow = 0.012f;

    private readonly Vertex[] _corners = new Vertex[4];

    public void Draw(Painter painter)
    {
        Screen screen = Stage.Screen;
        if (screen.Left == 0)
            return;
        painter.Aim(Matrix3x2.Identity);
        float shadow = screen.Height * Shadow;
        (float left, float right) = (screen.Left, screen.Left + screen.Width);
        Shade(painter, left, 0, _near, _far);
        Shade(painter, right, screen.WindowWidth, _near, _far);
        Shade(painter, left, left - shadow, _edge, _clear);
        Shade(painter, right, right + shadow, _edge, _clear);
    }

    /// <summary>Draws an upright strip, whose colour runs from one side to the other.</summary>
    private void Shade(Painter painter, float from, float to, Color first, Color last)
    {
        float height = Stage.Screen.Height;
        _corners[0] = new Vertex(new Vector2(from, 0), default, first);
        _corners[1] = new Vertex(new Vector2(from, height), default, first);
        _corners[2] = new Vertex(new Vector2(to, 0), default, last);
        _corners[3] = new Vertex(new Vector2(to, height), default, last);
        painter.Triangles(Matrix3x2.Identity, _corners, _indices, Texture.White, Color.White);
    }
}
