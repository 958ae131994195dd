namespace TootleTown.Engine;

/// <summary>Something that takes its place in the picture by layer, then order, then age.</summary>
public abstract class Sorted : Component, IComparable<Sorted>
{
    public SortingLayer SortingLayer { get; set; }

    /// <summary>Higher orders are drawn over lower ones.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Whether it is drawn by itself; a canvas inside a canvas may be drawn with that one instead.</summary>
    internal virtual bool Independent => true;

    public int CompareTo(Sorted? other)
    {
        int layers = SortingLayer.CompareTo(other!.SortingLayer);
        if (layers != 0)
            return layers;
        int orders = SortingOrder.CompareTo(other.SortingOrder);
        return orders != 0 ? orders : Id.CompareTo(other.Id);
    }

    internal void Paint(Painter painter) => Draw(painter);

    protected abstract void Draw(Painter painter);

    protected override void OnEnable() => Stage.Scenery.Add(this);

    protected override void OnDisable() => Stage.Scenery.Remove(this);
}
