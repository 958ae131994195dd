namespace TootleTown.Engine;

/// <summary>The looks of an object in the world.</summary>
public abstract class Renderer : Sorted
{
    private Material? _ownMaterial;

    /// <summary>Multiplied with every pixel.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>A material that others may share. Setting it lets go of the renderer's own.</summary>
    public Material SharedMaterial { get; set { field = value; _ownMaterial = null; } } = Material.Default;

    /// <summary>The renderer's own material: a copy of the shared one, made when it is first asked for.</summary>
    public Material Material => _ownMaterial ??= SharedMaterial.Copy();

    /// <summary>Shows it only where a <see cref="SpriteMask"/> covers it.</summary>
    public bool OnlyInsideMasks { get; set; }

    /// <summary>Lets it be seen beside the view, over the whole width of the window: for backgrounds.</summary>
    public bool FillsWindow { get; set; }

    /// <summary>Lets it be seen beside the view as it is: for what drifts across a background.</summary>
    public bool CrossesWindow { get; set; }

    /// <summary>Its edges in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>What it is drawn with now.</summary>
    protected Material Finish => _ownMaterial ?? SharedMaterial;

    /// <summary>Its own colour times the material's.</summary>
    protected Color Tint => Color * Finish.Tint;
}
