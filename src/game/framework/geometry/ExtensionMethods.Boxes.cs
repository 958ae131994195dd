using Brenvik;

namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>Moves a box so that its pivot lies at its object's place.</summary>
    public static void SetOffset(this Pivot pivot, PointerArea2D box) =>
        box.Offset = box.Size * new Vector2(0.5f - pivot.GetAnchorX(), 0.5f - pivot.GetAnchorY());

    public static bool Overlap(this PointerArea2D box, PointerArea2D other) => box.Bounds.Overlaps(other.Bounds);
}
