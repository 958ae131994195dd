/*
 * Turns the bytes of a web font into a plain font file in memory. Unpack checks the signature and
 * the promised size, writes the header, then goes through the directory once, where each entry
 * yields one table and one row of the new directory. All numbers are big-endian in both forms.
 * Damage ends in an InvalidDataException, which FontFace.FromFile turns into no font.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace TootleTown.Engine;

/// <summary>Unpacks a web font into the TrueType file that it was made from: the shaper reads nothing else.</summary>
internal static class Woff
{
    private const uint Signature = 0x774F4646;
    private const int HeaderSize = 44;
    private const int EntrySize = 20;

    /// <summary>Of an unpacked font, in bytes: one from elsewhere may be made to fill the memory.</summary>
    private const int LargestSize = 64 << 20;

    /// <summary>
    /// The length is tested first, so a shorter file answers false and Unpack can read the header's
    /// fields.
    /// </summary>
    public static bool IsPacked(byte[] file) => file.Length >= HeaderSize && Read32(file, 0) == Signature;

    /// <exception cref="InvalidDataException">The file is no web font, or damaged.</exception>
    public static byte[] Unpack(byte[] file)
    {
        if (!IsPacked(file))
            throw new InvalidDataException("it is no web font");
        int count = Read16(file, 12);
        // Tables begin after 12 bytes of header and 16 for each row: with 10 tables, at 172.
        int directoryEnd = 12 + count * 16;
        int fontSize = Read32(file, 16);
        // Read as signed, a size of 2 GB or more turns negative; both ends are checked before
        // memory is taken.
        if (fontSize is < 0 or > LargestSize)
            throw new InvalidDataException("it is too large");
        byte[] font = new byte[fontSize];
        try
        {
            WriteHeader(font, Read32(file, 4), count);
            int place = directoryEnd;
            for (int i = 0; i < count; i++)
            {
                ReadOnlySpan<byte> entry = file.AsSpan(HeaderSize + i * EntrySize, EntrySize);
                int offset = Read32(entry, 4), packed = Read32(entry, 8), size = Read32(entry, 12);
                CopyTable(file, offset, packed, font.AsSpan(place, size));
                Span<byte> row = font.AsSpan(12 + i * 16, 16);
                entry[..4].CopyTo(row);
                // The checksum comes last in a packed entry, but second in the new row.
                entry[16..].CopyTo(row[4..]);
                BinaryPrimitives.WriteInt32BigEndian(row[8..], place);
                BinaryPrimitives.WriteInt32BigEndian(row[12..], size);
                // The sum comes before the mask: a table of 54 bytes takes 56, and the gap stays
                // zero.
                place += size + 3 & ~3;
            }
        }
        catch (Exception error) when (error is ArgumentException or IOException)
        {
            throw new InvalidDataException("its tables lie outside the file, or can't be unpacked", error);
        }
        return font;
    }

    private static void CopyTable(byte[] file, int offset, int packed, Span<byte> table)
    {
        // Equal lengths mark a table that was stored unpacked.
        if (packed == table.Length)
        {
            file.AsSpan(offset, packed).CopyTo(table);
            return;
        }
        using var stream = new ZLibStream(new MemoryStream(file, offset, packed), CompressionMode.Decompress);
        // Throws when the stream ends before the table is full.
        stream.ReadExactly(table);
    }

    /// <summary>The shape of the font and the search help that old readers want.</summary>
    private static void WriteHeader(byte[] font, int flavor, int count)
    {
        // Rounded down: 10 tables give 3 steps, a range of 128 and a rest of 32.
        int steps = (int)Math.Log2(count);
        int range = 16 << steps;
        BinaryPrimitives.WriteInt32BigEndian(font, flavor);
        BinaryPrimitives.WriteInt16BigEndian(font.AsSpan(4), (short)count);
        BinaryPrimitives.WriteInt16BigEndian(font.AsSpan(6), (short)range);
        BinaryPrimitives.WriteInt16BigEndian(font.AsSpan(8), (short)steps);
        BinaryPrimitives.WriteInt16BigEndian(font.AsSpan(10), (short)(count * 16 - range));
    }

    private static int Read32(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadInt32BigEndian(data[at..]);

    private static int Read16(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt16BigEndian(data[at..]);
}
