using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A text laid out in a box, in canvas units.</summary>
public sealed class TextBlock
{
    private static readonly Lazy<SKTypeface> Typeface = new(() =>
        SKTypeface.FromFile(Path.Combine(Assets.Root, "../artifacts/fonts/fredoka-latin-700-normal.woff")) ?? SKTypeface.Default);

    private Texture? _picture;
    private object? _pictured;

    public string Text { get; set; } = "";

    /// <summary>The height of the letters' square, in canvas units.</summary>
    public float Size { get; set; } = 40;

    /// <summary>The space that the text has; 0: none, it stands about a point.</summary>
    public Vector2 Box { get; set; }

    public TextAnchor Alignment { get; set; } = TextAnchor.MiddleCenter;

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wrap { get; set; } = true;

    /// <summary>Chooses the largest size between <see cref="MinSize"/> and <see cref="MaxSize"/> that fits the box. Switched off, it keeps that size.</summary>
    public bool BestFit { get; set; }

    public float MinSize { get; set; } = 20;

    public float MaxSize { get; set; } = 40;

    /// <summary>From line to line, in parts of the size.</summary>
    public float LineHeight { get; set; } = 1.2f;

    /// <summary>Added behind each letter, in canvas units.</summary>
    public float LetterSpacing { get; set; }

    /// <summary>Keeps a strip of the box's upper end free.</summary>
    public float MarginTop { get; set; }

    /// <summary>Shows all letters as capitals.</summary>
    public bool Capitals { get; set; }

    /// <summary>Whether tags in the text change its look. Off, for names and whatever else players write: all is shown as typed.</summary>
    public bool Rich { get; set; } = true;

    public TextLook Look { get; set; } = TextLook.Plain;

    /// <summary>The edges of the text, seen from the middle of its box.</summary>
    public Bounds Bounds => Bounds.FromCenter(Vector2.Zero, Box);

    internal void Draw(Painter painter, Matrix3x2 world, Vector2 middle, Color color)
    {
        using var font = new SKFont(Typeface.Value, Size) { Subpixel = true };
        string text = Capitals ? Text.ToUpperInvariant() : Text;
        if (text == "")
            return;
        float pad = Size * 0.3f;
        var size = new Vector2(font.MeasureText(text) + 2 * pad, Size * LineHeight + 2 * pad);
        object now = (text, Size, Look, color);
        if (!now.Equals(_pictured))
        {
            _pictured = now;
            using var surface = SKSurface.Create(new SKImageInfo((int)size.X + 1, (int)size.Y + 1));
            using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
            float baseline = size.Y / 2 + 0.35f * Size;
            if (Look.Outline is { } outline)
            {
                (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, Look.OutlineWidth * Size, new SKColor(outline.Packed));
                surface.Canvas.DrawText(text, pad, baseline, SKTextAlign.Left, font, paint);
            }
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, new SKColor((Look.Face ?? color).Packed));
            surface.Canvas.DrawText(text, pad, baseline, SKTextAlign.Left, font, paint);
            _picture = new Texture("text", surface.Snapshot());
        }
        var anchor = new Vector2((int)Alignment % 3 - 1, 1 - (int)Alignment / 3);
        Vector2 place = middle + anchor * (Box - size + new Vector2(2 * pad)) / 2;
        painter.Quad(world, Bounds.FromCenter(place, size), new Bounds(0, 0, 1, 1), _picture!, Color.White);
    }
}
