namespace Tesmer;

/// <summary>The random choices of the board. Two outcomes are decided by a coin, and what must be free is found without endless tries.</summary>
public static class RandomHelper
{
    private const int FlipCount = 64;

    private static readonly int[] _indices = new int[128];
    private static ulong _flips;
    private static int _flipsLeft;

    // A seeded stage flips the same row again.
    static RandomHelper() => Stage.Closed += () => _flipsLeft = 0;

    /// <summary>A fair coin.</summary>
    public static bool Random5050()
    {
        if (_flipsLeft == 0)
        {
            _flips = (ulong)(uint)Stage.Random.Range(int.MinValue, int.MaxValue) << 32 | (uint)Stage.Random.Range(int.MinValue, int.MaxValue);
            _flipsLeft = FlipCount;
        }
        return (_flips >> --_flipsLeft & 1) == 1;
    }

    public static int GetRandomIndex(int count) => count < 2 ? 0 : GetRandom(0, count - 1);

    /// <summary>A whole number, both ends included.</summary>
    public static int GetRandom(int min, int max)
    {
        if (min == max)
            return min;
        return max == min + 1 ? Random5050() ? min : max : Stage.Random.Range(min, max + 1);
    }

    /// <summary>The numbers below the count in random order, in one array for the whole program: it holds until the next call.</summary>
    public static int[] GetRandomIndices(int count)
    {
        for (int i = 0; i < count; i++)
            _indices[i] = i;
        _indices.Swap(count);
        return _indices;
    }

    /// <summary>An index whose flag is off, or -1.</summary>
    public static int GetRandomIndex(bool[] selectedIndices, int startIndex, int endIndex)
    {
        if (endIndex < startIndex)
            return -1;
        if (startIndex == endIndex)
            return selectedIndices[startIndex] ? -1 : startIndex;
        if (endIndex == startIndex + 1)
        {
            (int first, int second) = Random5050() ? (startIndex, endIndex) : (endIndex, startIndex);
            return !selectedIndices[first] ? first : !selectedIndices[second] ? second : -1;
        }
        if (!Random5050())
            return Scan(selectedIndices, startIndex, endIndex, fromStart: Random5050());

        int probe = Stage.Random.Range(startIndex, endIndex + 1);
        if (!selectedIndices[probe])
            return probe;
        bool leftFirst = Random5050();
        int found = leftFirst ? GetRandomIndex(selectedIndices, startIndex, probe - 1) : GetRandomIndex(selectedIndices, probe + 1, endIndex);
        if (found >= 0)
            return found;
        return leftFirst ? GetRandomIndex(selectedIndices, probe + 1, endIndex) : GetRandomIndex(selectedIndices, startIndex, probe - 1);
    }

    /// <summary>Offers indices of a range, some by chance and then each in turn, until one is taken.</summary>
    public static void GetRandomIndex<T>(T[] array, int startIndex, int endIndex, Func<int, bool> accept)
    {
        _ = array;
        if (endIndex < startIndex)
            return;
        if (startIndex == endIndex)
        {
            accept(startIndex);
            return;
        }
        if (Stage.Random.Value > 0.2f && endIndex - startIndex > 1)
            for (int tries = (endIndex - startIndex) / 2; tries > 0; tries--)
                if (accept(Stage.Random.Range(startIndex, endIndex + 1)))
                    return;
        bool upwards = Random5050();
        for (int i = 0; i <= endIndex - startIndex; i++)
            if (accept(upwards ? startIndex + i : endIndex - i))
                return;
    }

    private static int Scan(bool[] selectedIndices, int startIndex, int endIndex, bool fromStart)
    {
        for (int i = 0; i <= endIndex - startIndex; i++)
        {
            int index = fromStart ? startIndex + i : endIndex - i;
            if (!selectedIndices[index])
                return index;
        }
        return -1;
    }
}
