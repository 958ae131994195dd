namespace Tesmer;

// These work on the renderer's own material, never on one that others share.
public static partial class ExtensionMethods
{
    public static Material Material(this Renderer renderer) => renderer.Material;

    /// <summary>The material's colour; white without a renderer.</summary>
    public static Color GetColor(this Renderer? renderer) => renderer?.Material.Color ?? Color.White;

    public static void SetColor(this Renderer? renderer, Color color)
    {
        if (renderer != null)
            renderer.Material.Color = color;
    }

    public static void SetRGB(this Renderer? renderer, Vector3 rgb) =>
        renderer.SetColor(new Color(rgb.X, rgb.Y, rgb.Z, renderer.GetColor().A));

    public static void SetAlpha(this Renderer? renderer, float a) => renderer.SetColor(renderer.GetColor().WithAlpha(a));

    public static Texture? GetTexture(this Renderer? renderer) => renderer?.Material.Texture;

    /// <summary>Takes the texture of a sprite; none takes the texture away.</summary>
    public static void SetTexture(this Renderer? renderer, Sprite? sprite)
    {
        if (renderer != null)
            renderer.Material.Texture = sprite?.Texture;
    }

    public static Vector3 RGB(this Color color) => color.RGB;

    public static MeshRenderer AddMeshRenderer(this StageObject subject) => subject.Add<MeshRenderer>();

    /// <summary>Lets a renderer be seen only inside masks, or everywhere.</summary>
    public static void SetMaskEnabled(this Renderer? renderer, bool enabled)
    {
        if (renderer != null)
            renderer.OnlyInsideMasks = enabled;
    }

    /// <summary>The same for all sprites and particles in a tree.</summary>
    public static void SetMaskEnabled(this Transform? transform, bool enabled) => transform?.BrowseTransforms(member =>
        (member.Object.Get<SpriteRenderer>() ?? (Renderer?)member.Object.Get<ParticleSystem>()).SetMaskEnabled(enabled));

    public static void SetMaskEnabled(this StageObject? subject, bool enabled) => subject?.Transform.SetMaskEnabled(enabled);

    public static void SetMaskEnabled(this Component? component, bool enabled) => component?.Transform.SetMaskEnabled(enabled);
}
