using System.Numerics;

namespace TootleTown.Engine;

/// <summary>The looks of an object on a canvas.</summary>
public abstract class Graphic : Component
{
    private static readonly Action<Component, Painter> _drawCall = static (component, painter) => ((Graphic)component).Draw(painter);

    /// <summary>Multiplied with every pixel.</summary>
    public Color Color { get; set; } = Color.White;

    public Material Material { get; set; } = Material.Default;

    /// <summary>Whether it stops the pointer from reaching what lies below.</summary>
    public bool TakesPointer { get; set; } = true;

    /// <summary>How far beyond its edge it still takes the pointer: fingers are thicker than small buttons.</summary>
    public float Reach { get; set; }

    /// <summary>
    /// Leaves the pointer to the board as well: for what catches drags over a map without keeping the map from being
    /// pressed, such as the ground of a <see cref="PageView"/>.
    /// </summary>
    public bool SharesPointer { get; set; }

    /// <summary>Lets it be seen beside the view, over the whole width of the window: for backgrounds and shades.</summary>
    public bool FillsWindow { get; set; }

    /// <summary>Lets what reaches beyond the view be seen there, too.</summary>
    public bool CrossesWindow { get; set; }

    internal void Paint(Painter painter)
    {
        bool opens = FillsWindow || CrossesWindow;
        if (opens)
            painter.Stencil.Open();
        painter.Guard(this, _drawCall);
        if (opens)
            painter.Stencil.Close();
    }

    /// <summary>Whether a point of the world lies on it, or beside the view at its height when it <see cref="FillsWindow"/>.</summary>
    internal bool IsUnder(Vector2 world)
    {
        if (!Matrix3x2.Invert(Transform.World, out Matrix3x2 toLocal))
            return false;
        Vector2 point = Vector2.Transform(world, toLocal);
        Bounds area = Rect.Bounds.Grow(Reach);
        return FillsWindow ? point.Y >= area.Bottom && point.Y <= area.Top : area.Contains(point);
    }

    /// <summary>Notes the textures that it will draw: they are loaded before it is seen.</summary>
    internal virtual void NoteTextures()
    {
    }

    protected abstract void Draw(Painter painter);
}
