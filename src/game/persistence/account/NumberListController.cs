/*
 * Turns an int array into JSON text and back, and compares arrays by content, not by reference.
 */
namespace Tesmer.SavedGame;

/// <summary>Any number of numbers, in brackets.</summary>
internal sealed class NumberListController(string key) : GenericController<int[]>(key, [], SyncFuncs.Latest)
{
    /// <summary>
    /// Order and length count: [1, 2] differs from [2, 1].
    /// </summary>
    protected override bool AreSame(int[] a, int[] b) => a.AsSpan().SequenceEqual(b);

    protected override string ToText(int[] value) => JsonHelper.Serialize(value);

    protected override bool TryParse(string text, out int[] value)
    {
        value = JsonHelper.ToArray(text, static number => number.ToInt(1));
        return true;
    }
}
