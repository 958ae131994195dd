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

    public static StageObject? GetParent(this StageObject subject) => subject.Transform.Parent?.Object;

    public static void TraverseStageObjects(this StageObject subject, Action<StageObject> callback) =>
        subject.Transform.BrowseTransforms(transform => callback(transform.Object));

    public static void BrowseTransforms(this Transform transform, Action<Transform> callback)
    {
        callback(transform);
        for (int i = 0; i < transform.Children.Count; i++)
            transform.Children[i].BrowseTransforms(callback);
    }

    /// <summary>Calls back with the component of every object that has one.</summary>
    public static void TraverseComponentsInChildren<T>(this StageObject subject, Action<T> callback) where T : class =>
        subject.TraverseStageObjects(member =>
        {
            if (member.Get<T>() is { } component)
                callback(component);
        });
}
