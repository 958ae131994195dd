/*
 * Computes SHA-256 digests in managed code. Of copies the initial state, lets Mix fold each
 * 64-byte block into it in order, then mixes one or two padded blocks and writes the eight state
 * words out big-endian. FirstBits derives both constant tables when the type is initialised;
 * afterwards they are only read, so calls share no changing state.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Tells damaged data from sound data: SHA-256, computed here. The system's own is faster on large data, but loads a library of
/// several megabytes, which takes longer than all that the game has to check. It keeps no secrets.
/// </summary>
public static class Checksum
{
    public const int Length = 32;

    private const int BlockLength = 64;

    private static readonly uint[] Start = FirstBits(8, Math.Sqrt);
    private static readonly uint[] Rounds = FirstBits(64, Math.Cbrt);

    public static byte[] Of(ReadOnlySpan<byte> data)
    {
        Span<uint> state = stackalloc uint[8];
        // Mix adds into the state in place, so it gets a copy: changing Start would spoil later
        // sums.
        Start.CopyTo(state);
        int whole = data.Length / BlockLength * BlockLength;
        for (int at = 0; at < whole; at += BlockLength)
            Mix(state, data.Slice(at, BlockLength));

        // The rest, a one, noughts, and the length in bits.
        Span<byte> end = stackalloc byte[2 * BlockLength];
        // The language doesn't promise that stackalloc memory is zeroed, and stray bytes here
        // would change the sum.
        end.Clear();
        ReadOnlySpan<byte> rest = data[whole..];
        rest.CopyTo(end);
        end[rest.Length] = 0x80;
        // A rest of 55 bytes fills one block exactly (55 + 1 + 8 = 64); 56 needs a second.
        int endLength = rest.Length + 1 + sizeof(ulong) > BlockLength ? 2 * BlockLength : BlockLength;
        // The cast comes before the multiplication, since an int would overflow from 256 MiB on.
        BinaryPrimitives.WriteUInt64BigEndian(end[(endLength - sizeof(ulong))..], (ulong)data.Length * 8);
        for (int at = 0; at < endLength; at += BlockLength)
            Mix(state, end.Slice(at, BlockLength));

        var sum = new byte[Length];
        for (int i = 0; i < state.Length; i++)
            BinaryPrimitives.WriteUInt32BigEndian(sum.AsSpan(i * sizeof(uint)), state[i]);
        return sum;
    }

    private static void Mix(Span<uint> state, ReadOnlySpan<byte> block)
    {
        Span<uint> words = stackalloc uint[64];
        for (int i = 0; i < 16; i++)
            words[i] = BinaryPrimitives.ReadUInt32BigEndian(block[(i * sizeof(uint))..]);
        // Stretches the block's 16 words to 64; sums here and below rely on uint wrapping round.
        for (int i = 16; i < words.Length; i++)
        {
            (uint near, uint far) = (words[i - 2], words[i - 15]);
            words[i] = words[i - 16] + words[i - 7]
                + (BitOperations.RotateRight(far, 7) ^ BitOperations.RotateRight(far, 18) ^ (far >> 3))
                + (BitOperations.RotateRight(near, 17) ^ BitOperations.RotateRight(near, 19) ^ (near >> 10));
        }
        uint a = state[0];
        uint b = state[1];
        uint c = state[2];
        uint d = state[3];
        uint e = state[4];
        uint f = state[5];
        uint g = state[6];
        uint h = state[7];
        for (int i = 0; i < words.Length; i++)
        {
            uint first = h + (BitOperations.RotateRight(e, 6) ^ BitOperations.RotateRight(e, 11) ^ BitOperations.RotateRight(e, 25))
                + ((e & f) ^ (~e & g)) + Rounds[i] + words[i];
            uint second = (BitOperations.RotateRight(a, 2) ^ BitOperations.RotateRight(a, 13) ^ BitOperations.RotateRight(a, 22))
                + ((a & b) ^ (a & c) ^ (b & c));
            // Shifts from h down to a, so that each takes its neighbour's old value; e needs d
            // before c replaces it.
            h = g;
            g = f;
            f = e;
            e = d + first;
            d = c;
            c = b;
            b = a;
            a = first + second;
        }
        // Adding to the previous state, not replacing it, chains the blocks.
        state[0] += a;
        state[1] += b;
        state[2] += c;
        state[3] += d;
        state[4] += e;
        state[5] += f;
        state[6] += g;
        state[7] += h;
    }

    /// <summary>The first 32 bits behind the point of a root of each of the first primes.</summary>
    private static uint[] FirstBits(int count, Func<double, double> root)
    {
        var bits = new List<uint>(count);
        for (int number = 2; bits.Count < count; number++)
        {
            bool isPrime = true;
            for (int i = 2; i * i <= number; i++)
                isPrime &= number % i != 0;
            // For 2, the square root 1.41421356… leaves 0.41421356…, which times 2^32 is cut to
            // 0x6A09E667.
            if (isPrime)
                bits.Add((uint)(root(number) % 1 * 0x1_0000_0000L));
        }
        return [.. bits];
    }
}
