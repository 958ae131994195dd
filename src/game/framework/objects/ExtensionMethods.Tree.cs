namespace Tesmer;

// Walks go depth first, an object before its children, and see inactive objects too.
public static partial class ExtensionMethods
{
    /// <summary>The first child of that name; an inactive one only on demand.</summary>
    public static Transform? GetChild(this Transform transform, string name, bool includeInactive = false)
    {
        foreach (Transform child in transform.Children)
            if (child.Object.Name == name && (includeInactive || child.Object.ActiveSelf))
                return child;
        return null;
    }

    public static StageObject? GetChild(this StageObject? subject, string name, bool includeInactive = false) =>
        subject?.Transform.GetChild(name, includeInactive)?.Object;

    /// <summary>Follows the names down the tree, inactive objects included.</summary>
    public static Transform? GetChild(this Transform? transform, string[] path)
    {
        foreach (string name in path)
            transform = transform?.GetChild(name, includeInactive: true);
        return transform;
    }

    public static StageObject? GetChild(this StageObject? subject, string[] path) => subject?.Transform.GetChild(path)?.Object;

    /// <summary>The nearest descendant of that name, level by level; it searches below inactive objects too.</summary>
    public static Transform? GetChildBFS(this Transform transform, string name, bool includeInactive = false) =>
        new List<Transform> { transform }.GetChildBFS(name, includeInactive);

    public static StageObject? GetChildBFS(this StageObject? subject, string name, bool includeInactive = false) =>
        subject?.Transform.GetChildBFS(name, includeInactive)?.Object;

    /// <inheritdoc cref="GetChildBFS(Transform, string, bool)"/>
    public static Transform? GetChildBFS(this List<Transform> children, string name, bool includeInactive = false)
    {
        var waiting = new Queue<Transform>(children);
        while (waiting.TryDequeue(out Transform? parent))
        {
            if (parent.GetChild(name, includeInactive) is { } found)
                return found;
            foreach (Transform child in parent.Children)
                waiting.Enqueue(child);
        }
        return null;
    }

    public static T? GetComponentInChild<T>(this Transform transform, string[] path) where T : class =>
        transform.GetChild(path)?.Object.GetInChildren<T>();

    public static StageObject? GetParent(this StageObject subject) => subject.Transform.Parent?.Object;

    public static StageObject? GetRootStageObject(this Scene scene, string name, bool includeInactive = false)
    {
        foreach (StageObject root in scene.Roots)
            if (root.Name == name && (includeInactive || root.ActiveSelf))
                return root;
        return null;
    }

    public static void TraverseStageObjects(this StageObject subject, Action<StageObject> callback) =>
        subject.Transform.BrowseTransforms(transform => callback(transform.Object));

    public static void BrowseTransforms(this Transform transform, Action<Transform> callback)
    {
        callback(transform);
        for (int i = 0; i < transform.Children.Count; i++)
            transform.Children[i].BrowseTransforms(callback);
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

    /// <summary>Calls back with the component of every object that has one.</summary>
    public static void TraverseComponentsInChildren<T>(this StageObject subject, Action<T> callback) where T : class =>
        subject.TraverseStageObjects(member =>
        {
            if (member.Get<T>() is { } component)
                callback(component);
        });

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
}
