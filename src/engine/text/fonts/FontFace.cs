using HarfBuzzSharp;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A font of one weight, read when a letter first looks for it.</summary>
public sealed class FontFace
{
    private readonly Func<SKData?> _open;
    private readonly Lock _lock = new();
    private SKData? _data;
    private SKTypeface? _typeface;
    private volatile Font? _shaper;

    /// <param name="open">Gives the TrueType or OpenType file; none when it can't be read.</param>
    internal FontFace(string name, Func<SKData?> open) => (Name, _open) = (name, open);

    public string Name { get; }

    /// <summary>Reads a font file: TrueType, OpenType or a web font. Answers none when the bytes are no such font.</summary>
    public static FontFace? FromFile(string name, byte[] file)
    {
        try
        {
            SKData data = SKData.CreateCopy(Woff.IsPacked(file) ? Woff.Unpack(file) : file);
            using SKTypeface? typeface = SKTypeface.FromData(data);
            return typeface is { GlyphCount: > 0 } ? new FontFace(name, () => data) : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>The letters for which the file is looked into: so that a Latin text doesn't load thousands of others.</summary>
    internal (int First, int Last) Letters { get; init; } = (0, 0x10FFFF);

    /// <summary>Its place in a file of several fonts.</summary>
    internal int Number { get; init; }

    /// <summary>Widens the strokes of a light hand, in parts of the size.</summary>
    internal float Bolder { get; init; }

    /// <summary>Draws the glyphs.</summary>
    internal SKTypeface Typeface
    {
        get
        {
            Load();
            return _typeface!;
        }
    }

    /// <summary>Places the glyphs, in units of <see cref="UnitsPerEm"/>.</summary>
    internal Font Shaper
    {
        get
        {
            Load();
            return _shaper!;
        }
    }

    internal int UnitsPerEm { get; private set; }

    internal bool Has(int letter) =>
        letter >= Letters.First && letter <= Letters.Last && Shaper.TryGetGlyph(letter, out uint glyph) && glyph != 0;

    private void Load()
    {
        if (_shaper != null)
            return;
        lock (_lock)
            if (_shaper == null)
                Read();
    }

    private void Read()
    {
        _data = _open();
        if (_data == null)
            Stage.Log.Warn($"the font '{Name}' can't be read");
        _data ??= SKData.Empty;
        // Both libraries read this one file; it stays open for as long as the program runs.
        _typeface = SKTypeface.FromData(_data, Number) ?? SKTypeface.Empty;
        var face = new Face(new Blob(_data.Data, (int)_data.Size, MemoryMode.ReadOnly), Number);
        UnitsPerEm = face.UnitsPerEm;
        var shaper = new Font(face);
        shaper.SetScale(UnitsPerEm, UnitsPerEm);
        shaper.SetFunctionsOpenType();
        // Last: whoever sees it, on any thread, takes all of this as read.
        _shaper = shaper;
    }
}
