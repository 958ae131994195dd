namespace Tesmer.SavedGame;

/// <summary>
/// The stars of all levels, a digit for each: 0 for a level that was never played, else one more than its stars. Beside them stands their sum.
/// </summary>
internal sealed class StarController(string prefix, int levelCount, int step) : LevelArrayController(prefix, levelCount, Never, step)
{
    public const string TotalKey = "p4";

    private const int Never = -1;
    private const int Most = 3;

    public int Total
    {
        get
        {
            int total = 0;
            foreach (int stars in Values)
                total += Math.Max(stars, 0);
            return total;
        }
    }

    public override void Write(KeyValueList record)
    {
        base.Write(record);
        record.Add(TotalKey, Total);
    }

    public override void WriteCloud(KeyValueList copy)
    {
        base.WriteCloud(copy);
        if (!IsDefault)
            copy.SetInt(TotalKey, Total);
    }

    protected override string ToText(int[] numbers) =>
        string.Concat(numbers.Take(numbers.AsSpan().LastIndexOfAnyExcept(Never) + 1).Select(static stars => (char)('0' + stars - Never)));

    protected override IEnumerable<int> ToNumbers(string? text) => (text ?? "").Select(static digit => Math.Clamp(digit - '0' + Never, Never, Most));
}
