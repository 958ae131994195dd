namespace TootleTown.Engine;

/// <summary>Something that takes its place in the picture by layer, then order, then age. Of canvases the inner ones lie above.</summary>
public abstract class Sorted : Component, IComparable<Sorted>
{
    private static readonly Action<Component, Painter> _drawCall = static (component, painter) => ((Sorted)component).Draw(painter);

    public SortingLayer SortingLayer { get; set => Set(ref field, value); }

    /// <summary>Higher orders are drawn over lower ones.</summary>
    public int SortingOrder { get; set => Set(ref field, value); }

    /// <summary>Whether it is drawn by itself; a canvas inside a canvas may be drawn with that one instead.</summary>
    internal virtual bool Independent => true;

    /// <summary>In how many canvases a canvas stands.</summary>
    internal virtual int Nesting => 0;

    public int CompareTo(Sorted? other)
    {
        int layers = (int)SortingLayer - (int)other!.SortingLayer;
        if (layers != 0)
            return layers;
        int orders = SortingOrder.CompareTo(other.SortingOrder);
        if (orders != 0)
            return orders;
        int nestings = Nesting.CompareTo(other.Nesting);
        return nestings != 0 ? nestings : Id.CompareTo(other.Id);
    }

    internal void Paint(Painter painter) => painter.Guard(this, _drawCall);

    protected abstract void Draw(Painter painter);

    protected override void OnEnable() => Stage.Scenery.Add(this);

    protected override void OnDisable() => Stage.Scenery.Remove(this);

    /// <summary>Sets a property that decides where something is drawn.</summary>
    private protected static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Stage.Scenery.Disarrange();
    }
}
