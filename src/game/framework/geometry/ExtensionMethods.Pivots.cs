namespace Tesmer;

public static partial class ExtensionMethods
{
    private static readonly float[] _anchorXs = [0.5f, 0, 0.5f, 1, 0, 1, 0, 0.5f, 1];
    private static readonly float[] _anchorYs = [0.5f, 1, 1, 1, 0.5f, 0.5f, 0, 0, 0];

    /// <summary>0 at the left edge, 1 at the right one.</summary>
    public static float GetAnchorX(this Pivot pivot) => _anchorXs[(int)pivot];

    /// <summary>0 at the lower edge, 1 at the upper one.</summary>
    public static float GetAnchorY(this Pivot pivot) => _anchorYs[(int)pivot];

    /// <summary>The left edge of a box whose pivot lies at 0.</summary>
    public static float GetLeft(this Pivot pivot, float width) => -pivot.GetAnchorX() * width;

    /// <summary>The upper edge of a box whose pivot lies at 0.</summary>
    public static float GetTop(this Pivot pivot, float height) => height - pivot.GetAnchorY() * height;

    public static void GetTopLeft(this Pivot pivot, float width, float height, out float left, out float top) =>
        (left, top) = (pivot.GetLeft(width), pivot.GetTop(height));

    /// <summary>The edges of a box whose pivot lies at 0.</summary>
    public static void GetVertices(this Pivot pivot, float width, float height, out float left, out float top, out float right, out float bottom)
    {
        pivot.GetTopLeft(width, height, out left, out top);
        (right, bottom) = (left + width, top - height);
    }

    /// <summary>The same side, in the middle of the height.</summary>
    public static Pivot ToHorizontal(this Pivot pivot) => pivot.GetAnchorX() switch
    {
        0 => Pivot.Left,
        1 => Pivot.Right,
        _ => Pivot.Center,
    };

    /// <summary>The same height, in the middle of the width.</summary>
    public static Pivot ToVertical(this Pivot pivot) => pivot.GetAnchorY() switch
    {
        0 => Pivot.Bottom,
        1 => Pivot.Top,
        _ => Pivot.Center,
    };

    public static QuadType ToQuadType(this CornerType corner) => corner switch
    {
        CornerType.TopLeft => QuadType.TopLeft,
        CornerType.TopRight => QuadType.TopRight,
        CornerType.BottomLeft => QuadType.BottomLeft,
        CornerType.BottomRight => QuadType.BottomRight,
        CornerType.Bottom => QuadType.Bottom,
        _ => QuadType.None,
    };
}
