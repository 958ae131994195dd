namespace Tesmer;

/// <summary>
/// Makes orders of colours that feel fair: all come equally often, no colour stays away for long, and none comes three times
/// in a row.
/// </summary>
public static class RandomColorHelper
{
    private const int MaxSame = 2;

    /// <summary>The number of cars in an order, by the number of colours.</summary>
    private static readonly int[] _lengths = [0, 0, 20, 42, 40, 40];

    /// <summary>An order for colours that come equally often; empty for other rates, and for less than two colours.</summary>
    public static EntityColor[] CreateRandomColors(int[] rates)
    {
        EntityColor[] colors = [.. Enumerable.Range(0, rates.Length).Where(i => rates[i] > 0).Select(i => (EntityColor)i)];
        if (colors.Length < 2 || rates.Any(rate => rate > 1))
            return [];
        int maxDistance = colors.Length + (colors.Length > 2 ? Stage.Random.Range(1, 3) : 1);
        EntityColor[] order;
        while (!TryCreate(colors, maxDistance, _lengths[colors.Length], out order))
        {
        }
        return order;
    }

    /// <summary>Draws an order at random; fails when it draws itself into a corner.</summary>
    /// <param name="maxDistance">So many cars in a row hold every colour.</param>
    private static bool TryCreate(EntityColor[] colors, int maxDistance, int length, out EntityColor[] order)
    {
        order = new EntityColor[length];
        var left = new int[colors.Length];
        var deadlines = new int[colors.Length];
        Array.Fill(left, length / colors.Length);
        Array.Fill(deadlines, maxDistance - 1);
        for (int i = 0; i < length; i++)
        {
            int next = -1;
            foreach (int slot in RandomHelper.GetRandomIndices(colors.Length).AsSpan(0, colors.Length))
            {
                bool isRowFull = i >= MaxSame && order.AsSpan(i - MaxSame, MaxSame).IndexOfAnyExcept(colors[slot]) < 0;
                if (left[slot] == 0 || isRowFull || !LeavesTime(slot, i))
                    continue;
                next = slot;
                break;
            }
            if (next < 0)
                return false;
            order[i] = colors[next];
            left[next]--;
            deadlines[next] = i + maxDistance;
        }
        return true;

        // Whether all others can still come in time when this one comes now.
        bool LeavesTime(int slot, int now)
        {
            for (int other = 0; other < deadlines.Length; other++)
            {
                int sooner = 0;
                for (int i = 0; i < deadlines.Length; i++)
                    if (i != slot && deadlines[i] <= deadlines[other])
                        sooner++;
                if (other != slot && deadlines[other] < length && deadlines[other] < now + sooner)
                    return false;
            }
            return true;
        }
    }
}
