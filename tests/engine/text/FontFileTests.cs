using System.Buffers.Binary;

namespace TootleTown.Tests.Engine;

public sealed class FontFileTests : StageTest
{
    private readonly byte[] _font = File.ReadAllBytes(Directory.GetFiles(Path.Combine(Assets.Baked, "fonts"), "*.woff", SearchOption.AllDirectories).MinBy(static file => new FileInfo(file).Length)!);

    /// <summary>Fonts are fetched from elsewhere: a broken one is none, whatever is broken in it.</summary>
    [FontTheory]
    [InlineData(16)] // The size of the unpacked font
    [InlineData(48)] // Of its first table: where it begins
    [InlineData(52)] // how long it is
    [InlineData(56)] // and will be
    public void ADamagedFontIsNone(int place)
    {
        Assert.NotNull(FontFace.FromFile("whole", _font));
        Assert.Null(FontFace.FromFile("half", _font[..(_font.Length / 2)]));
        foreach (byte value in (byte[])[0x7F, 0xFF])
        {
            byte[] damaged = [.. _font];
            damaged[place] = value;
            Assert.Null(FontFace.FromFile("damaged", damaged));
        }
    }

    /// <summary>Its head asks for a dictionary that nobody has.</summary>
    [FontFact]
    public void AFontWithATableThatCantBeUnpackedIsNone()
    {
        byte[] damaged = [.. _font];
        int table = BinaryPrimitives.ReadInt32BigEndian(damaged.AsSpan(48));
        (damaged[table], damaged[table + 1]) = (0x78, 0xBB);
        Assert.Null(FontFace.FromFile("damaged", damaged));
    }
}
