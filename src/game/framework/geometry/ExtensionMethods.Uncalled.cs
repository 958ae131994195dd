using Brenvik;
using System.Runtime.InteropServices;

namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Boxes

    /// <summary>Moves a box so that its pivot lies at its object's place.</summary>
    public static void SetOffset(this Pivot pivot, PointerArea2D box) =>
        box.Offset = box.Size * new Vector2(0.5f - pivot.GetAnchorX(), 0.5f - pivot.GetAnchorY());

    public static bool Overlap(this PointerArea2D box, PointerArea2D other) => box.Bounds.Overlaps(other.Bounds);

    // Cameras

    public static void GetSize(this Camera camera, out float width, out float height) =>
        (width, height) = (camera.Bounds.Width, camera.Bounds.Height);

    public static float GetLeft(this Camera camera) => camera.Bounds.Left;

    public static float GetTop(this Camera camera) => camera.Bounds.Top;

    public static float GetRight(this Camera camera) => camera.Bounds.Right;

    public static float GetBottom(this Camera camera) => camera.Bounds.Bottom;

    public static void GetBounds(this Camera camera, out float left, out float top, out float right, out float bottom)
    {
        Bounds seen = camera.Bounds;
        left = seen.Left;
        top = seen.Top;
        right = seen.Right;
        bottom = seen.Bottom;
    }

    /// <summary>Stretches a sprite over all that a camera sees.</summary>
    public static void FitInCamera(this SpriteRenderer renderer, Camera camera)
    {
        if (renderer.Sprite != null)
            renderer.Transform.LocalScale = renderer.Sprite.GetScale(camera.Bounds.Width, camera.Bounds.Height);
    }

    // Curves are drawn through so many points as the time step goes into 1.

    private static readonly List<Vector2> _path = [];

    public static void SetColor(this LineRenderer line, Color color) => (line.StartColor, line.EndColor) = (color, color);

    public static void SetWidth(this LineRenderer line, float width) => (line.StartWidth, line.EndWidth) = (width, width);

    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 end) => line.SetPositions([start.AsVector2(), end.AsVector2()]);

    /// <summary>A curve with one control point.</summary>
    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 control, Vector3 end, float timeStep)
    {
        BeginPath(start);
        AddCurve(start, control, end, timeStep);
        EndPath(line, end);
    }

    /// <summary>A curve with two control points.</summary>
    public static void SetPositions(this LineRenderer line, Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float timeStep)
    {
        BeginPath(start);
        int steps = StepsOf(timeStep);
        for (int i = 1; i <= steps; i++)
            _path.Add(Bezier.GetPoint(start, control1, control2, end, (float)i / steps));
        EndPath(line, end);
    }

    /// <summary>Two curves, the second from the end of the first to its own.</summary>
    public static void SetPositions(
        this LineRenderer line, Vector3 start, Vector3 control, Vector3 end, Vector3 control2, Vector3 end2, float timeStep)
    {
        BeginPath(start);
        AddCurve(start, control, end, timeStep);
        _path.Add(end.AsVector2());
        AddCurve(end, control2, end2, timeStep);
        EndPath(line, end2);
    }

    private static void BeginPath(Vector3 start)
    {
        _path.Clear();
        _path.Add(start.AsVector2());
    }

    private static void AddCurve(Vector3 start, Vector3 control, Vector3 end, float timeStep)
    {
        int steps = StepsOf(timeStep);
        for (int i = 1; i <= steps; i++)
            _path.Add(Bezier.GetPoint(start, control, end, (float)i / steps));
    }

    private static void EndPath(LineRenderer line, Vector3 end)
    {
        _path.Add(end.AsVector2());
        line.SetPositions(CollectionsMarshal.AsSpan(_path));
    }

    private static int StepsOf(float timeStep) => (int)MathF.Round(1 / timeStep);

    // Pivots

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

    // SpriteSizes

    public static float GetWidth(this Sprite sprite) => sprite.Size.X;

    public static Vector2 GetSize(this Sprite sprite) => sprite.Size;

    public static void GetSize(this Sprite sprite, out float width, out float height) => (width, height) = (sprite.Size.X, sprite.Size.Y);

    public static Vector2 GetSizeInPixels(this Sprite sprite) => sprite.Inside.Size;

    /// <summary>From the pivot to the right edge.</summary>
    public static float GetExtentRight(this Sprite sprite) => sprite.Size.X - sprite.GetExtentLeft();

    /// <summary>From the pivot to the upper edge.</summary>
    public static float GetExtentTop(this Sprite sprite) => sprite.Size.Y - sprite.GetExtentBottom();

    public static float GetBorderLeft(this Sprite sprite) => sprite.Border.X / sprite.PixelsPerUnit;

    public static float GetBorderBottom(this Sprite sprite) => sprite.Border.Y / sprite.PixelsPerUnit;

    public static float GetBorderRight(this Sprite sprite) => sprite.Border.Z / sprite.PixelsPerUnit;

    public static float GetBorderTop(this Sprite sprite) => sprite.Border.W / sprite.PixelsPerUnit;

    /// <inheritdoc cref="GetScale(Sprite, float, float)"/>
    public static Vector3 GetScale(this SpriteRenderer renderer, float targetWidth, float targetHeight) =>
        renderer.Sprite?.GetScale(targetWidth, targetHeight) ?? Vector3.One;

    // UVs

    /// <summary>The corners: lower left, upper left, lower right, upper right.</summary>
    public static void GetUVs(this Sprite sprite, out Vector2 uv0, out Vector2 uv1, out Vector2 uv2, out Vector2 uv3)
    {
        Bounds uv = sprite.InsideUV;
        (uv0, uv1) = (new Vector2(uv.Left, uv.Bottom), new Vector2(uv.Left, uv.Top));
        (uv2, uv3) = (new Vector2(uv.Right, uv.Bottom), new Vector2(uv.Right, uv.Top));
    }

    /// <summary>The same with borders that are measured on the whole texture: right for a sprite that fills it.</summary>
    public static void GetUVs(
        this Sprite sprite, out float left, out float top, out float right, out float bottom, out float x, out float y, out float z, out float w)
    {
        sprite.GetUVs(out left, out top, out right, out bottom);
        sprite.GetBorderUVs(out x, out y, out z, out w);
        (z, w) = (1 - z, 1 - w);
    }
}
