using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Objects

    public static T GetOrAddComponent<T>(this StageObject subject) where T : Component, new() => subject.GetOrAdd<T>();

    public static T SafeAddComponent<T>(this StageObject subject) where T : Component, new() => subject.GetOrAdd<T>();

    public static bool HasComponent<T>(this StageObject subject) where T : class => subject.Get<T>() != null;

    public static bool HasComponent<T>(this Component component) where T : class => component.Object.HasComponent<T>();

    public static T? GetParentComponent<T>(this StageObject subject) where T : class => subject.Transform.Parent!.Object.Get<T>();

    /// <summary>Adds the component that calls back in a phase.</summary>
    public static UpdateBehaviour? AddUpdateComponent(this StageObject subject, UpdateType updateType) => updateType switch
    {
        UpdateType.Tick => subject.Add<UpdateBehaviour.TickCallback>(),
        UpdateType.FixedTick => subject.Add<UpdateBehaviour.FixedTickCallback>(),
        UpdateType.LateFixedTick => subject.Add<UpdateBehaviour.LateFixedTickCallback>(),
        UpdateType.LateTick => subject.Add<UpdateBehaviour.LateTickCallback>(),
        _ => null,
    };

    /// <summary>Its own switch; false for none.</summary>
    public static bool IsShow(this Component? component) => component.Exists() && component.Object.ActiveSelf;

    public static bool Visible(this Transform? transform) => transform != null && transform.Object.Exists() && transform.Object.ActiveSelf;

    public static void SetLocalPosition(this Component? component, Vector3 position)
    {
        if (component != null)
            component.Transform.LocalPosition = position;
    }

    public static void ResetLocalPosition(this StageObject subject) => subject.Transform.LocalPosition = Vector3.Zero;

    public static void ResetLocalPosition(this Component component) => component.Object.ResetLocalPosition();

    public static void ResetScale(this StageObject subject) => subject.Transform.ResetScale();

    public static void ResetScale(this Component component) => component.Transform.ResetScale();

    // Templates

    /// <inheritdoc cref="Create{T}(Template, Transform, bool)"/>
    public static T? Create<T>(this Template? template, Transform? parent, Vector3 position, bool worldPositionStays = false) where T : class =>
        template.Create(parent, position, worldPositionStays)?.Get<T>();

    public static StageObject? Create(this Template? template, Canvas canvas) => template?.Create(canvas.Transform);

    public static T? Create<T>(this Template? template, Canvas canvas) where T : class => template.Create<T>(canvas.Transform);

    /// <summary>A new object on the scene's main canvas; none without a canvas.</summary>
    public static StageObject? CreateUI(this Template? template) =>
        Context.MainCanvas is { } canvas ? template?.Create(canvas.Transform) : null;

    /// <summary>The same below a parent, or on the main canvas when there is none.</summary>
    public static T? CreateUI<T>(this Template? template, Transform? parent = null) where T : class =>
        template.Create<T>(parent ?? Context.MainCanvas?.Transform);

    // Tree

    public static T? GetComponentInChild<T>(this Transform transform, string[] path) where T : class =>
        transform.GetChild(path)?.Object.GetInChildren<T>();

    public static StageObject? GetRootStageObject(this Scene scene, string name, bool includeInactive = false)
    {
        foreach (StageObject root in scene.Roots)
            if (root.Name == name && (includeInactive || root.ActiveSelf))
                return root;
        return null;
    }

    /// <summary>Walks until the callback answers false; answers whether it never did.</summary>
    public static bool BrowseTransforms(this Transform transform, Func<Transform, bool> callback)
    {
        if (!callback(transform))
            return false;
        for (int i = 0; i < transform.Children.Count; i++)
            if (!transform.Children[i].BrowseTransforms(callback))
                return false;
        return true;
    }

    public static void TraverseComponentsInChildren<T>(this Transform transform, Action<T> callback) where T : class =>
        transform.Object.TraverseComponentsInChildren(callback);

    /// <summary>Destroys all children, the last one first.</summary>
    public static void DestroyChildren(this Transform transform)
    {
        for (int i = transform.Children.Count - 1; i >= 0; i--)
            transform.Children[i].Object.Destroy();
    }

    /// <summary>The names from the root down, "a/b/c".</summary>
    public static string GetFullName(this Transform transform) =>
        transform.Parent == null ? transform.Object.Name : $"{transform.Parent.GetFullName()}/{transform.Object.Name}";

    public static string GetFullName(this StageObject? subject) => subject?.Transform.GetFullName() ?? "null";

    /// <summary>Moves below the sibling's parent, so many places behind the sibling. With 1 it follows right after it.</summary>
    public static void SetSibling(this Transform transform, Transform sibling, int deltaIndex)
    {
        // Last first: an object that stands before the sibling would shift it when it leaves its place.
        transform.SetParent(sibling.Parent);
        transform.MoveToLast();
        transform.SiblingIndex = sibling.SiblingIndex + deltaIndex;
    }

    // UI

    /// <summary>Writes on a button.</summary>
    public static void SetText(this Button? button, string text)
    {
        if (button?.Object.GetInChildren<IText>() is { } label)
            label.Text = text;
    }

    public static void AddListener(this Button? button, Action callback)
    {
        if (button != null)
            button.Clicked += callback;
    }

    /// <summary>Calls back as soon as a finger comes down on an object.</summary>
    public static void AddPointerDown(this StageObject subject, Callback callback) => subject.Add<PointerDown>().AddListener(callback);

    /// <summary>Colours the line around the letters and their shadow, as far as the text has them.</summary>
    public static void SetOutlineColor(this IText text, Color color) => text.Look = text.Look with
    {
        Outline = text.Look.Outline == null ? null : color,
        Shadow = text.Look.Shadow == null ? null : color,
    };

    /// <summary>Shows a sprite in its own size.</summary>
    public static void SetSprite(this Image? image, Sprite? sprite)
    {
        if (image == null)
            return;
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    public static void SetSpriteNotNull(this Image? image, Sprite? sprite, bool asNative = false)
    {
        if (image == null || sprite == null)
            return;
        image.Sprite = sprite;
        if (asNative)
            image.SetNativeSize();
    }

    public static float GetWidth(this UIRect rect) => rect.Width;

    public static float GetHeight(this UIRect rect) => rect.Height;

    public static void GetSize(this UIRect rect, out float width, out float height) => (width, height) = (rect.Width, rect.Height);

    /// <summary>Moves the edges outwards.</summary>
    public static void Expands(this UIRect rect, float left, float top, float right, float bottom) =>
        rect.AddOffsets(-left, -bottom, right, top);

    public static void AddOffsets(this UIRect rect, float minX, float minY, float maxX, float maxY)
    {
        rect.OffsetMin += new Vector2(minX, minY);
        rect.OffsetMax += new Vector2(maxX, maxY);
    }

    public static void OverrideUISortingOrder(this Component component, int sortingOrder) => component.Object.OverrideUISortingOrder(sortingOrder);

    /// <summary>How long a clip takes; 0 when there is none of that name.</summary>
    public static float GetLength(this Animator animator, string name) => animator.LengthOf(name);

    public static float GetEndTime(this Curve curve) => curve.Length;
}
