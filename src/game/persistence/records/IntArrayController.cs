/*
 * Keeps an int array as one text that stays on this machine.
 */
namespace Tesmer.SavedGame;

/// <summary>Any number of numbers, written with "_" between them.</summary>
public sealed class IntArrayController(string key) : GenericController<int[]>(key, [], merge: null)
{
    /// <summary>
    /// Default array equality compares references, so rereading equal numbers would count as a
    /// change.
    /// </summary>
    protected override bool AreSame(int[] a, int[] b) => a.AsSpan().SequenceEqual(b);

    protected override string ToText(int[] value) => JsonHelper.Join(value);

    protected override bool TryParse(string text, out int[] value)
    {
        value = JsonHelper.SplitArray(text) ?? [];
        return true;
    }
}
