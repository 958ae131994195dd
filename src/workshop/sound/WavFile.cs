/*
 * Writes a header of 44 bytes and then the samples, left and right in turn. The sizes stand before
 * the data, so they are worked out from the recording's length first.
 */
using System.Text;

using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>Writes a recording as a 16-bit stereo WAV file.</summary>
internal static class WavFile
{
    public static void Write(string path, Recording recording)
    {
        const short channels = 2, bytes = 2;
        int size = recording.Length * channels * bytes;
        using var file = new BinaryWriter(File.Create(path));
        file.Write(Encoding.ASCII.GetBytes("RIFF"));
        // Counts what follows this field: the other 36 bytes of the header, and the samples.
        file.Write(36 + size);
        file.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        file.Write(16);
        // The type of each value settles how many bytes are written, hence the casts to short.
        file.Write((short)1);
        file.Write(channels);
        file.Write(Recording.Rate);
        file.Write(Recording.Rate * channels * bytes);
        file.Write((short)(channels * bytes));
        file.Write((short)(8 * bytes));
        file.Write(Encoding.ASCII.GetBytes("data"));
        file.Write(size);
        for (int i = 0; i < recording.Length; i++)
        {
            // Full swing, 1, becomes 32767; samples have to lie between -1 and 1 to fit.
            file.Write((short)MathF.Round(recording.Left[i] * short.MaxValue));
            file.Write((short)MathF.Round(recording.Right[i] * short.MaxValue));
        }
    }
}
