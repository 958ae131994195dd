namespace TootleTown.Engine;

/// <summary>Names a picture of a glyph. Lengths are eighths of a pixel.</summary>
/// <param name="Size">The size of the letters.</param>
/// <param name="Stroke">How thick a line follows the edges; 0: none.</param>
/// <param name="Blur">How far the edges are spread.</param>
/// <param name="Phase">Quarters of a pixel that the glyph stands right of a whole one.</param>
internal readonly record struct GlyphKey(FontFace Face, ushort Id, int Size, int Stroke, int Blur, int Phase, bool Slanted)
{
    public static int Eighths(float pixels) => (int)MathF.Round(pixels * 8);
}
