namespace Tesmer;

public static partial class ExtensionMethods
{
    public static float GetWidth(this Camera camera) => camera.Bounds.Width;

    public static Vector2 GetSize(this Camera camera) => camera.Bounds.Size;

    public static void GetSize(this Camera camera, out float width, out float height) =>
        (width, height) = (camera.Bounds.Width, camera.Bounds.Height);

    public static float GetLeft(this Camera camera) => camera.Bounds.Left;

    public static float GetTop(this Camera camera) => camera.Bounds.Top;

    public static float GetRight(this Camera camera) => camera.Bounds.Right;

    public static float GetBottom(this Camera camera) => camera.Bounds.Bottom;

    public static void GetBounds(this Camera camera, out float left, out float top, out float right, out float bottom)
    {
        Bounds seen = camera.Bounds;
        (left, top, right, bottom) = (seen.Left, seen.Top, seen.Right, seen.Bottom);
    }

    /// <summary>Stretches a sprite over all that a camera sees.</summary>
    public static void FitInCamera(this SpriteRenderer renderer, Camera camera)
    {
        if (renderer.Sprite != null)
            renderer.Transform.LocalScale = renderer.Sprite.GetScale(camera.Bounds.Width, camera.Bounds.Height);
    }
}
