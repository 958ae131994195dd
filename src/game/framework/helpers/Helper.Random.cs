namespace Tesmer;

public static partial class Helper
{
    /// <summary>The numbers from 0 on, in random order.</summary>
    public static int[] CreateRandomIndices(int count)
    {
        int[] indices = new int[count];
        MakeRandomIndices(indices);
        return indices;
    }

    /// <summary>Fills the first places of an array, all of them when the count is negative, with the numbers from 0 on in random order.</summary>
    public static void MakeRandomIndices(int[] indices, int count = -1) => FillRandomly(indices, count, 0);

    /// <summary>The same with an array that is made anew when it is missing or of another length.</summary>
    public static void MakeRandomIndices(ref int[]? indices, int total) => FillRandomly(Fit(ref indices, total), total, 0);

    /// <summary>The numbers from 1 on, in random order.</summary>
    public static int[] CreateRandomLevels(int count)
    {
        int[] levels = new int[count];
        MakeRandomLevels(levels);
        return levels;
    }

    /// <inheritdoc cref="MakeRandomIndices(int[], int)"/>
    /// <remarks>Here they begin with 1.</remarks>
    public static void MakeRandomLevels(int[] levels, int count = -1) => FillRandomly(levels, count, 1);

    /// <inheritdoc cref="MakeRandomIndices(ref int[], int)"/>
    /// <remarks>Here they begin with 1.</remarks>
    public static void MakeRandomLevels(ref int[]? levels, int total) => FillRandomly(Fit(ref levels, total), total, 1);

    public static float RandomWithDelta(float value, float delta) => Stage.Random.Range(value - delta, value + delta);

    private static int[] Fit(ref int[]? array, int length) => array = array?.Length == length ? array : new int[length];

    private static void FillRandomly(int[] numbers, int count, int first)
    {
        Span<int> filled = numbers.AsSpan(0, count < 0 ? numbers.Length : count);
        for (int i = 0; i < filled.Length; i++)
            filled[i] = first + i;
        Stage.Random.Shuffle(filled);
    }
}
