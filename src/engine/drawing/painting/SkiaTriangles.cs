using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// Draws triangles through the library's own C functions. Its C# class for them makes three arrays and an object for
/// each call; a frame has hundreds.
/// </summary>
internal static unsafe partial class SkiaTriangles
{
    private const int Triangles = 0;

    public static void Draw(
        SKCanvas canvas, SKPaint paint, int vertexCount, SKPoint* positions, SKPoint* texels, uint* colors, int indexCount, ushort* indices)
    {
        nint vertices = sk_vertices_make_copy(Triangles, vertexCount, positions, texels, colors, indexCount, indices);
        sk_canvas_draw_vertices(canvas.Handle, vertices, (int)SKBlendMode.Modulate, paint.Handle);
        sk_vertices_unref(vertices);
    }

    [LibraryImport("libSkiaSharp")]
    private static partial nint sk_vertices_make_copy(
        int mode, int vertexCount, SKPoint* positions, SKPoint* texels, uint* colors, int indexCount, ushort* indices);

    [LibraryImport("libSkiaSharp")]
    private static partial void sk_canvas_draw_vertices(nint canvas, nint vertices, int blendMode, nint paint);

    [LibraryImport("libSkiaSharp")]
    private static partial void sk_vertices_unref(nint vertices);
}
