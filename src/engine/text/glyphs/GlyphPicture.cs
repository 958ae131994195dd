namespace TootleTown.Engine;

/// <summary>A glyph on a page.</summary>
/// <param name="Page">None for glyphs without any pixels.</param>
/// <param name="Area">Its edges in pixels, seen from its place on the baseline, y up.</param>
/// <param name="UV">The same edges in parts of the page.</param>
internal readonly record struct GlyphPicture(GlyphPage? Page, Bounds Area, Bounds UV);
