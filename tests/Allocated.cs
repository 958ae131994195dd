namespace TootleTown.Tests;

/// <summary>Measures what code takes from the heap.</summary>
public static class Allocated
{
    /// <summary>The bytes that a step takes: the least of some tries, for now and then the runtime takes some for itself.</summary>
    public static long By(Action step)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 4 && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            step();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
