namespace TootleTown.Engine;

/// <summary>The looks of an object on a canvas.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplied with every pixel.</summary>
    public Color Color { get; set; } = Color.White;

    public Material Material { get; set; } = Material.Default;

    /// <summary>Whether it stops the pointer from reaching what lies below.</summary>
    public bool TakesPointer { get; set; } = true;

    internal void Paint(Painter painter) => Draw(painter);

    protected abstract void Draw(Painter painter);
}
