namespace Tesmer;

public static partial class ExtensionMethods
{
    public static float GetWidth(this Camera camera) => camera.Bounds.Width;

    /// <summary>How far something that fills the view moves to the side until the window doesn't show it any more.</summary>
    public static float GetWayOut(this Camera camera) => (camera.Bounds.Width + camera.WindowBounds.Width) / 2 + 1;

    public static Vector2 GetSize(this Camera camera) => camera.Bounds.Size;
}
