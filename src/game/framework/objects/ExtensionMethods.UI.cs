namespace Tesmer;

// Operations on the interface. They do nothing for what is missing.
public static partial class ExtensionMethods
{
    private static readonly Vector2[] _corners = new Vector2[4];

    public static void SetAnchoredPositionX(this UIRect rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };

    public static void SetAnchoredPositionY(this UIRect rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    /// <summary>The edges in the world, by the lower left and the upper right corner.</summary>
    public static void GetAABB(this UIRect rect, out float left, out float top, out float right, out float bottom)
    {
        rect.GetWorldCorners(_corners);
        (left, bottom) = (_corners[0].X, _corners[0].Y);
        (right, top) = (_corners[2].X, _corners[2].Y);
    }

    /// <summary>Gives an object a canvas of its own on the layer of the interface, so that it can be lifted over others.</summary>
    public static void OverrideUISortingOrder(this StageObject subject, int sortingOrder)
    {
        Canvas canvas = subject.GetOrAdd<Canvas>();
        (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayer.UI, sortingOrder);
    }
}
