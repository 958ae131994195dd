using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>The opaque places of a sprite as few rectangles, seen from its pivot in units.</summary>
internal sealed class MaskShape
{
    private readonly Sprite _sprite;
    private readonly bool _final;

    public MaskShape(Sprite sprite)
    {
        _sprite = sprite;
        _final = sprite.Texture.Image != null;
        using var shape = new SKPathBuilder();
        if (sprite.Texture.Image is { } image)
            Read(image, shape);
        else
            Add(shape, sprite.Area);
        Path = shape.Detach();
    }

    public SKPath Path { get; }

    /// <summary>Whether it still tells the shape of a sprite. One that was not loaded yet counts as a full rectangle until then.</summary>
    public bool Fits(Sprite sprite) => sprite == _sprite && (_final || sprite.Texture.Image == null);

    /// <summary>Finds the runs of opaque pixels in each row, and joins those that lie exactly above each other.</summary>
    private void Read(SKImage image, SKPathBuilder shape)
    {
        // The texture may hold more or fewer pixels than its size tells.
        var scale = new Vector2((float)image.Width / _sprite.Texture.Width, (float)image.Height / _sprite.Texture.Height);
        Bounds area = _sprite.Area;
        (int left, int top) = ((int)MathF.Round(area.Left * scale.X), (int)MathF.Round(image.Height - area.Top * scale.Y));
        (int width, int height) = ((int)MathF.Round(area.Width * scale.X), (int)MathF.Round(area.Height * scale.Y));
        var alphas = new byte[width * height];
        var memory = GCHandle.Alloc(alphas, GCHandleType.Pinned);
        image.ReadPixels(new SKImageInfo(width, height, SKColorType.Alpha8), memory.AddrOfPinnedObject(), width, left, top);
        memory.Free();

        List<(int From, int To, int Top)> open = [], next = [];
        for (int row = 0; row <= height; row++)
        {
            next.Clear();
            for (int from = 0; row < height && from < width; from++)
            {
                int to = from;
                while (to < width && alphas[row * width + to] >= 128)
                    to++;
                if (to == from)
                    continue;
                int above = open.FindIndex(run => run.From == from && run.To == to);
                next.Add((from, to, above < 0 ? row : open[above].Top));
                if (above >= 0)
                    open.RemoveAt(above);
                from = to;
            }
            foreach ((int from, int to, int first) in open)
                Add(shape, new Bounds(
                    area.Left + from / scale.X, area.Top - row / scale.Y, area.Left + to / scale.X, area.Top - first / scale.Y));
            (open, next) = (next, open);
        }
    }

    /// <summary>Adds a rectangle of the texture, in pixels.</summary>
    private void Add(SKPathBuilder shape, Bounds pixels)
    {
        Vector2 origin = new Vector2(_sprite.Area.Left, _sprite.Area.Bottom) + _sprite.Pivot;
        float unit = 1 / _sprite.PixelsPerUnit;
        shape.AddRect(new SKRect(
            (pixels.Left - origin.X) * unit, (pixels.Bottom - origin.Y) * unit, (pixels.Right - origin.X) * unit, (pixels.Top - origin.Y) * unit));
    }
}
