namespace Tesmer;

/// <summary>A table whose rows are gifts: each a list of items, and nothing where a row is damaged. It is read when it is first asked for.</summary>
/// <param name="file">For example "tables/star-chests".</param>
public sealed class ItemTable(string file)
{
    private IReadOnlyList<ItemData>[]? _rows;

    public IReadOnlyList<ItemData>[] Rows => _rows ??= [.. CSVReader.Read(file).Select(static row => Stage.Try(row.GetItems, []))];

    /// <summary>The gift at an index, or the nearest one; nothing when the table is lost.</summary>
    public IReadOnlyList<ItemData> this[int index] => Rows.Length > 0 ? Rows.ForceGet(index) : [];
}
