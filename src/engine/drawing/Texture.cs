using System.Runtime.InteropServices;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Pixels to draw with: a page of many sprites, or one picture.</summary>
/// <remarks>Its size is told in design pixels, 100 to a unit. It may hold more or fewer real ones, as the screen needs.</remarks>
public sealed class Texture
{
    /// <summary>The largest picture that is read from a file, in pixels: what comes from elsewhere may be made to fill the memory.</summary>
    private const int LargestSide = 8192;

    private readonly SKPaint?[] _paints = new SKPaint?[Enum.GetValues<Look>().Length];
    private SKImage? _image;
    private bool _drawn;

    internal Texture(string name, SKImage image) : this(name, image.Width, image.Height) => Image = image;

    /// <summary>A texture whose pixels come later.</summary>
    internal Texture(string name, int width, int height) => (Name, Width, Height) = (name, width, height);

    /// <summary>One white pixel: for plain surfaces.</summary>
    public static Texture White { get; } = FromPixels("white", 1, 1, [Color.White]);

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Whether it shows nothing but the colour that it is drawn with.</summary>
    internal bool IsPlain => this == White;

    /// <summary>Shows hard pixels when it is enlarged.</summary>
    public bool PointFilter { get; init; }

    /// <summary>Begins anew beyond its edges: for lines and meshes on which the picture runs.</summary>
    public bool Repeats { get; init; }

    /// <summary>Where its pixels are full and where they are empty, as far as that is known.</summary>
    internal Coverage? Coverage { get; set; }

    internal SKImage? Image
    {
        get => _image;
        set
        {
            _image = value;
            foreach (SKPaint? paint in _paints)
                paint?.Dispose();
            Array.Clear(_paints);
        }
    }

    /// <summary>Makes a texture from colours, the lowest row first. It shows hard pixels.</summary>
    /// <param name="repeats">See <see cref="Repeats"/>.</param>
    public static Texture FromPixels(string name, int width, int height, ReadOnlySpan<Color> pixels, bool repeats = false)
    {
        using var bitmap = new SKBitmap(Unpacked(width, height));
        Span<uint> packed = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (int i = 0; i < packed.Length; i++)
            packed[i] = pixels[(height - 1 - i / width) * width + i % width].Packed;
        return new Texture(name, SKImage.FromBitmap(bitmap)) { PointFilter = true, Repeats = repeats, Coverage = new Coverage(packed, width, height) };
    }

    /// <summary>Reads a picture file: PNG, JPEG and the other usual ones. Answers none when the bytes are no such picture, or a monstrous one.</summary>
    /// <param name="largestSide">A larger one isn't even unpacked: its head says how large it is.</param>
    public static Texture? FromFile(string name, ReadOnlySpan<byte> file, int largestSide = LargestSide)
    {
        using SKImage? packed = file.IsEmpty ? null : SKImage.FromEncodedData(file);
        if (packed == null || Math.Max(packed.Width, packed.Height) > largestSide)
            return null;
        SKImage? image = packed.ToRasterImage(ensurePixelData: true);
        return image == null ? null : new Texture(name, image);
    }

    /// <summary>Its colours, the lowest row first; none of a texture whose pixels aren't there.</summary>
    public Color[] ToPixels()
    {
        if (InMemory() is not { } image)
            return [];
        using var bitmap = new SKBitmap(Unpacked(image.Width, image.Height));
        image.ReadPixels(bitmap.Info, bitmap.GetPixels());
        Span<uint> packed = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        var pixels = new Color[packed.Length];
        for (int i = 0; i < packed.Length; i++)
            pixels[(image.Height - 1 - i / image.Width) * image.Width + i % image.Width] = Color.Unpack(packed[i]);
        GiveBack(image);
        return pixels;
    }

    /// <summary>The texture as a PNG file.</summary>
    public byte[] ToPng()
    {
        SKImage image = InMemory()!;
        using SKData file = image.Encode(SKEncodedImageFormat.Png, 100);
        GiveBack(image);
        return file.ToArray();
    }

    /// <summary>
    /// Its pixels as the processor can read them. From a graphics card that is a copy of the whole texture, and takes its time:
    /// ask once, and give it back by <see cref="GiveBack"/>.
    /// </summary>
    private SKImage? InMemory() => Image?.ToRasterImage();

    /// <summary>Frees what <see cref="InMemory"/> answered, unless it is the texture's own.</summary>
    private void GiveBack(SKImage inMemory)
    {
        if (inMemory != Image)
            inMemory.Dispose();
    }

    /// <summary>A copy of a part of its pixels as the processor can read them: from a graphics card that is much quicker than all of them.</summary>
    /// <param name="inside">Where the part lies in the copy, which begins and ends at whole pixels.</param>
    internal SKImage? Copy(Bounds area, out SKRect inside)
    {
        inside = default;
        if (Image is not { } image)
            return null;
        float scale = (float)image.Width / Width;
        inside = new SKRect(area.Left * scale, (Height - area.Top) * scale, area.Right * scale, (Height - area.Bottom) * scale);
        SKRectI whole = SKRectI.Ceiling(inside, outwards: true);
        inside.Offset(-whole.Left, -whole.Top);
        using var copy = new SKBitmap(new SKImageInfo(whole.Width, whole.Height));
        image.ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes, whole.Left, whole.Top);
        copy.SetImmutable();
        return SKImage.FromBitmap(copy);
    }

    /// <summary>Frees its pixels at once: for large pictures that are gone soon. Nothing can show it any more.</summary>
    public void Free()
    {
        SKImage? image = Image;
        Image = null;
        image?.Dispose();
    }

    /// <summary>Notes that something shows it, even if its pixels are still on their way.</summary>
    internal void NoteDrawn() => _drawn = true;

    /// <summary>Whether it was drawn since this was last asked.</summary>
    internal bool TakeDrawn()
    {
        bool drawn = _drawn;
        _drawn = false;
        return drawn;
    }

    /// <summary>The paint that fills triangles with this texture.</summary>
    internal SKPaint PaintFor(Look look) => _paints[(int)look] ??= Looks.Paint(this, look);

    private static SKImageInfo Unpacked(int width, int height) => new(width, height, SKColorType.Bgra8888, SKAlphaType.Unpremul);
}
