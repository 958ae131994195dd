using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A corner of a triangle on its way to the display.</summary>
/// <param name="Pixel">Its place on the display, y down.</param>
/// <param name="Texel">The place on the texture that it shows, in pixels, y down.</param>
/// <param name="Color">Multiplied with the texture.</param>
internal readonly record struct Corner(Vector2 Pixel, Vector2 Texel, uint Color)
{
    public static Corner Lerp(in Corner from, in Corner to, float part) => new(
        Vector2.Lerp(from.Pixel, to.Pixel, part),
        Vector2.Lerp(from.Texel, to.Texel, part),
        from.Color == to.Color ? from.Color : Engine.Color.Lerp(Engine.Color.Unpack(from.Color), Engine.Color.Unpack(to.Color), part).Packed);
}
