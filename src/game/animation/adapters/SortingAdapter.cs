namespace Tesmer;

/// <summary>Where something takes its place in the picture, with a way back to where it was.</summary>
public sealed class SortingAdapter
{
    private readonly Sorted? _sorted;
    private readonly bool _isRemoveSortingGroup;
    private readonly SortingLayer _sortingLayer;
    private readonly int _sortingOrder;

    /// <summary>The first group on or below an object, else the first renderer.</summary>
    public SortingAdapter(StageObject subject)
        : this((Sorted?)subject.GetInChildren<SortingGroup>() ?? subject.GetInChildren<Renderer>(), isRemoveWhenReset: false)
    {
    }

    /// <param name="isRemoveWhenReset">The group was added for a while only.</param>
    public SortingAdapter(SortingGroup sortingGroup, bool isRemoveWhenReset) : this((Sorted?)sortingGroup, isRemoveWhenReset)
    {
    }

    public SortingAdapter(Renderer renderer) : this(renderer, isRemoveWhenReset: false)
    {
    }

    private SortingAdapter(Sorted? sorted, bool isRemoveWhenReset)
    {
        (_sorted, _isRemoveSortingGroup) = (sorted, isRemoveWhenReset);
        (_sortingLayer, _sortingOrder) = (SortingLayer, SortingOrder);
    }

    public SortingLayer SortingLayer
    {
        get => _sorted?.SortingLayer ?? SortingLayer.Default;
        set => _sorted?.SortingLayer = value;
    }

    public int SortingOrder
    {
        get => _sorted?.SortingOrder ?? 0;
        set => _sorted?.SortingOrder = value;
    }

    public static SortingAdapter Create(StageObject subject) => new(subject);

    public static SortingAdapter Create(Component component) => new(component.Object);

    public void Set(SortingLayer sortingLayer, int sortingOrder) => (SortingLayer, SortingOrder) = (sortingLayer, sortingOrder);

    /// <summary>Brings back what was found at first.</summary>
    public void Reset()
    {
        if (_isRemoveSortingGroup)
            _sorted?.Destroy();
        else
            Set(_sortingLayer, _sortingOrder);
    }
}
