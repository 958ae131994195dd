using Tesmer;

namespace Brenvik;

/// <summary>
/// Shows as many copies of an element as there are things to show, in centred rows. It keeps what it made and only hides
/// what is too much.
/// </summary>
public sealed class ItemsCreator
{
    private readonly List<LayoutView> _items;
    private readonly Func<LayoutView> _create;
    private readonly Vector2 _first;

    /// <param name="first">The element as it stands in the table: the first item.</param>
    /// <param name="create">Makes a copy of it, in the same parent.</param>
    internal ItemsCreator(LayoutView first, Func<LayoutView> create)
    {
        (_items, _create) = ([first], create);
        _first = first.Root.Rect.AnchoredPosition;
    }

    /// <summary>From one item to the next, and from row to row.</summary>
    public Vector2 Step { get; set; }

    public int MaxItemInGroup { get; set; } = int.MaxValue;

    /// <summary>Where the middle of the rows lies, seen from that of the parent.</summary>
    public float Middle { get; init; }

    public IReadOnlyList<LayoutView> Items => _items;

    /// <param name="callback">Fills an item, before it is shown.</param>
    public void InitItems(int itemCount, Action<LayoutView, int> callback)
    {
        for (int i = itemCount; i < _items.Count; i++)
            _items[i].Root.SetActive(false);
        for (int i = 0; i < itemCount; i++)
        {
            if (i == _items.Count)
                _items.Add(_create());
            LayoutView item = _items[i];
            Place(item.Root.Rect, i, itemCount);
            callback(item, i);
            item.Root.SetActive(true);
        }
    }

    private void Place(UIRect item, int index, int count)
    {
        int row = index / MaxItemInGroup, column = index % MaxItemInGroup;
        int inRow = Math.Min(MaxItemInGroup, count - row * MaxItemInGroup);
        item.AnchoredPosition = new Vector2(Middle + (column - (inRow - 1) / 2f) * Step.X, _first.Y - row * Step.Y);
    }
}
