/*
 * Gives renderers, particle systems and objects short calls for colour, texture, drawing order and
 * size. Most of the work ends in a few methods that take a renderer or a Sorted and return quietly
 * on null; the forms for objects and components only look up the target and pass it on. Drawing
 * order goes through FindSorted, which picks one group or renderer for a whole object. Nothing is
 * kept between calls: all state lives in the components that are changed.
 */
namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Materials

    public static Material Material(this Renderer renderer) => renderer.Material;

    /// <summary>The material's colour; white without a renderer.</summary>
    public static Color GetColor(this Renderer? renderer) => renderer?.Material.Color ?? Color.White;

    /// <summary>
    /// SetRGB and SetAlpha end here, so this null check is what lets them take a missing renderer.
    /// </summary>
    public static void SetColor(this Renderer? renderer, Color color)
    {
        if (renderer != null)
            renderer.Material.Color = color;
    }

    /// <summary>
    /// Alpha is read back first and kept: rgb (1, 0, 0) on a colour with alpha 0.5 gives (1, 0, 0,
    /// 0.5).
    /// </summary>
    public static void SetRGB(this Renderer? renderer, Vector3 rgb) =>
        renderer.SetColor(new Color(rgb.X, rgb.Y, rgb.Z, renderer.GetColor().A));

    /// <summary>
    /// Changes the material's colour. A variable typed as SpriteRenderer binds to the more specific
    /// SetAlpha instead, which changes the renderer's own Color.
    /// </summary>
    public static void SetAlpha(this Renderer? renderer, float a) => renderer.SetColor(renderer.GetColor().WithAlpha(a));

    public static Texture? GetTexture(this Renderer? renderer) => renderer?.Material.Texture;

    public static Vector3 RGB(this Color color) => color.RGB;

    public static MeshRenderer AddMeshRenderer(this StageObject subject) => subject.Add<MeshRenderer>();

    // Particles

    public static void SafePlay(this ParticleSystem? system) => system?.Play();

    /// <summary>Lets no more particles come; those that live play out.</summary>
    public static void SafeStop(this ParticleSystem? system) => system?.Stop();

    public static void SetSpeed(this ParticleSystem system, float speed) => system.Speed = speed;

    public static void SetEmissionEnabled(this ParticleSystem system, bool enabled) => system.Emitting = enabled;

    /// <summary>Gives new particles a colour; those that change theirs keep their own.</summary>
    public static void SetStartColor(this ParticleSystem system, Color color) => system.StartColor = color;

    /// <summary>
    /// Reaches the particle systems throughout the tree, whereas the sorting methods for particles
    /// below change only the first one found.
    /// </summary>
    public static void SetParticleSystemStartColor(this StageObject subject, Color color) =>
        subject.TraverseComponentsInChildren<ParticleSystem>(system => system.SetStartColor(color));

    public static void SetParticleSystemSortingOrder(this StageObject subject, int order) =>
        subject.GetInChildren<ParticleSystem>().SetSortingOrder(order);

    /// <summary>
    /// The change is relative: order 5 with delta -2 becomes 3. Without a particle system nothing
    /// happens.
    /// </summary>
    public static void AddParticleSystemSortingOrder(this StageObject subject, int delta)
    {
        if (subject.GetInChildren<ParticleSystem>() is { } system)
            system.SortingOrder += delta;
    }

    public static void SetParticleSystemSortingLayerIDOrder(this StageObject subject, SortingLayer sortingLayer, int sortingOrder)
    {
        if (subject.GetInChildren<ParticleSystem>() is { } system)
            (system.SortingLayer, system.SortingOrder) = (sortingLayer, sortingOrder);
    }

    // Sorting

    /// <summary>The order in which an object is drawn: that of its own group or renderer, else of the first below it; 0 without any.</summary>
    public static int GetSortingOrder(this StageObject subject) => subject.FindSorted()?.SortingOrder ?? 0;

    public static void SetSortingOrder(this StageObject subject, int order) => subject.FindSorted().SetSortingOrder(order);

    /// <summary>
    /// FindSorted may settle on a group below the object, while GetSortingLayerID asks only for the
    /// object's own group before it turns to renderers.
    /// </summary>
    public static void SetSortingLayerID(this StageObject subject, SortingLayer layer)
    {
        if (subject.FindSorted() is { } sorted)
            sorted.SortingLayer = layer;
    }

    /// <summary>The layer of the object's own group, else of the first renderer in its tree.</summary>
    public static SortingLayer GetSortingLayerID(this Component component) =>
        component.Object.Get<SortingGroup>()?.SortingLayer ?? component.Object.GetInChildren<Renderer>()?.SortingLayer ?? default;

    public static void SetSpriteSortingOrder(this StageObject subject, int order) =>
        subject.GetInChildren<SpriteRenderer>().SetSortingOrder(order);

    /// <summary>
    /// Only a group on the object itself counts; without one, null goes to the Sorted overload,
    /// which ignores it.
    /// </summary>
    public static void SetSortingGroupSortingOrder(this StageObject subject, int order) => subject.Get<SortingGroup>().SetSortingOrder(order);

    /// <summary>Raises or lowers everything in a tree. A group counts as one thing: what hangs below it stays.</summary>
    public static void AddSortingOrder(this Transform? transform, int delta)
    {
        if (transform == null)
            return;
        if (transform.Object.Get<SortingGroup>() is { } group)
        {
            // The members keep their orders, since those only rank them within the group. With
            // delta 10 a group at 2 goes to 12, and a renderer at 1 below it stays at 1.
            group.SortingOrder += delta;
            return;
        }
        if (transform.Object.Get<Renderer>() is { } renderer)
            renderer.SortingOrder += delta;
        // Each child decides anew, so a branch is followed only down to its first group.
        foreach (Transform child in transform.Children)
            child.AddSortingOrder(delta);
    }

    public static void AddSortingOrder(this StageObject? subject, int delta) => subject?.Transform.AddSortingOrder(delta);

    public static void AddSortingOrder(this Component? component, int delta) => component?.Transform.AddSortingOrder(delta);

    public static int GetSortingOrder(this Sorted? sorted) => sorted?.SortingOrder ?? 0;

    /// <summary>
    /// Groups and renderers both pass as Sorted, so one null check serves the callers that hand
    /// over the result of a search.
    /// </summary>
    public static void SetSortingOrder(this Sorted? sorted, int order)
    {
        if (sorted != null)
            sorted.SortingOrder = order;
    }

    /// <summary>The place of the layer among all layers.</summary>
    public static int GetSortingLayerIndex(this Renderer? renderer) => (int)(renderer?.SortingLayer ?? default);

    public static void SetSortingLayerIndex(this Renderer? renderer, int layerIndex)
    {
        if (renderer != null)
            renderer.SortingLayer = (SortingLayer)layerIndex;
    }

    /// <summary>
    /// The object's own components come before those below it, and a group before a renderer. So a
    /// group deep in the tree wins over a renderer on a direct child, if the object itself has
    /// neither.
    /// </summary>
    private static Sorted? FindSorted(this StageObject subject) =>
        subject.Get<SortingGroup>() ?? subject.Get<Renderer>() ?? subject.GetInChildren<SortingGroup>() ?? (Sorted?)subject.GetInChildren<Renderer>();

    // Sprites

    public static void SetSprite(this SpriteRenderer? renderer, Sprite? sprite)
    {
        if (renderer != null)
            renderer.Sprite = sprite;
    }

    /// <summary>
    /// A null sprite is passed on and clears the picture; TrySetSprite is the form that keeps the
    /// old one.
    /// </summary>
    public static void SetSprite(this StageObject subject, Sprite? sprite) => subject.GetInChildren<SpriteRenderer>().SetSprite(sprite);

    public static void SetSprite(this Component component, Sprite? sprite) => component.Object.SetSprite(sprite);

    public static void SetSprite(this Transform transform, Sprite? sprite) => transform.Object.SetSprite(sprite);

    /// <summary>Sets a sprite, but never none.</summary>
    public static void TrySetSprite(this Component component, Sprite? sprite)
    {
        if (sprite != null)
            component.SetSprite(sprite);
    }

    public static float GetSpriteWidth(this StageObject subject) => subject.GetInChildren<SpriteRenderer>()?.Size.X ?? 0;

    public static float GetSpriteHeight(this StageObject subject) => subject.GetInChildren<SpriteRenderer>()?.Size.Y ?? 0;

    public static void SetSpriteWidth(this StageObject subject, float w) => subject.GetInChildren<SpriteRenderer>()?.SetWidth(w);

    public static void SetSpriteHeight(this StageObject subject, float h) => subject.GetInChildren<SpriteRenderer>()?.SetHeight(h);

    public static void SetSpriteSize(this StageObject subject, float w, float h)
    {
        if (subject.GetInChildren<SpriteRenderer>() is { } renderer)
            renderer.Size = new Vector2(w, h);
    }

    /// <summary>
    /// Size is replaced by a copy with only X changed: 4 by 3 with w = 6 becomes 6 by 3. Unlike
    /// SetSprite, this needs a renderer; SetSpriteWidth skips the call when there is none.
    /// </summary>
    public static void SetWidth(this SpriteRenderer renderer, float w) => renderer.Size = renderer.Size with { X = w };

    public static void SetHeight(this SpriteRenderer renderer, float h) => renderer.Size = renderer.Size with { Y = h };
}
