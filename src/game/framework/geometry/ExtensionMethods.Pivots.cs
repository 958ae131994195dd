/*
 * Maps an outline's corner to the quad type of the same name; `None` and undefined values both
 * give `QuadType.None`.
 */
namespace Tesmer;

public static partial class ExtensionMethods
{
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
