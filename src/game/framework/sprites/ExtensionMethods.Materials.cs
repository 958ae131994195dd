namespace Tesmer;

// These work on the renderer's own material, never on one that others share.
public static partial class ExtensionMethods
{
    /// <summary>Takes the texture of a sprite; none takes the texture away.</summary>
    public static void SetTexture(this Renderer? renderer, Sprite? sprite)
    {
        if (renderer != null)
            renderer.Material.Texture = sprite?.Texture;
    }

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
