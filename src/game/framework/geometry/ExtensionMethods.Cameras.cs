namespace Tesmer;

public static partial class ExtensionMethods
{
    public static float GetWidth(this Camera camera) => camera.Bounds.Width;

    public static Vector2 GetSize(this Camera camera) => camera.Bounds.Size;
}
