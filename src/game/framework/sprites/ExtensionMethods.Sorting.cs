namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>The order in which an object is drawn: that of its own group or renderer, else of the first below it; 0 without any.</summary>
    public static int GetSortingOrder(this StageObject subject) => subject.FindSorted()?.SortingOrder ?? 0;

    public static void SetSortingOrder(this StageObject subject, int order) => subject.FindSorted().SetSortingOrder(order);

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

    public static void SetSortingGroupSortingOrder(this StageObject subject, int order) => subject.Get<SortingGroup>().SetSortingOrder(order);

    /// <summary>Raises or lowers everything in a tree. A group counts as one thing: what hangs below it stays.</summary>
    public static void AddSortingOrder(this Transform? transform, int delta)
    {
        if (transform == null)
            return;
        if (transform.Object.Get<SortingGroup>() is { } group)
        {
            group.SortingOrder += delta;
            return;
        }
        if (transform.Object.Get<Renderer>() is { } renderer)
            renderer.SortingOrder += delta;
        foreach (Transform child in transform.Children)
            child.AddSortingOrder(delta);
    }

    public static void AddSortingOrder(this StageObject? subject, int delta) => subject?.Transform.AddSortingOrder(delta);

    public static void AddSortingOrder(this Component? component, int delta) => component?.Transform.AddSortingOrder(delta);

    public static int GetSortingOrder(this Sorted? sorted) => sorted?.SortingOrder ?? 0;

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

    private static Sorted? FindSorted(this StageObject subject) =>
        subject.Get<SortingGroup>() ?? subject.Get<Renderer>() ?? subject.GetInChildren<SortingGroup>() ?? (Sorted?)subject.GetInChildren<Renderer>();
}
