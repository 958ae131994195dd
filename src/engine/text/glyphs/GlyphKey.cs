namespace TootleTown.Engine;

/// <summary>Names a picture of a glyph. Lengths are eighths of a pixel.</summary>
/// <param name="Size">The size of the letters.</param>
/// <param name="Stroke">How thick a line follows the edges; 0: none.</param>
/// <param name="Blur">How far the edges are spread.</param>
/// <param name="Phase">Quarters of a pixel that the glyph stands right of a whole one.</param>
internal readonly record struct GlyphKey(FontFace Face, ushort Id, int Size, int Stroke, int Blur, bool Slanted, int Phase = 0)
{
    /// <summary>Takes lengths in pixels.</summary>
    public GlyphKey(FontFace face, ushort id, float size, float stroke, float blur, bool slanted)
        : this(face, id, (int)MathF.Round(size * 8), (int)MathF.Round(stroke * 8), (int)MathF.Round(blur * 8), slanted)
    {
    }
}
