using System.Numerics;

namespace TootleTown.Engine;

/// <summary>The measures that a text is laid out to, in canvas units.</summary>
/// <param name="Size">The size that letters without a size of their own get.</param>
/// <param name="Zoom">What sizes and spacings written for the block's own size are multiplied with.</param>
/// <param name="WrapWidth">The longest line; infinite when lines are not broken.</param>
internal readonly record struct TextFrame(
    float Size, float Zoom, float WrapWidth, float LineHeight, float LetterSpacing, Vector2 Box, TextAnchor Alignment, float MarginTop)
{
    public float SizeOf(in TextStyle style) => style.Size > 0 ? style.Size * Zoom : Size;
}
