namespace Tesmer;

/// <summary>A table whose rows are gifts: each a list of items. It is read when it is first asked for.</summary>
/// <param name="file">For example "tables/star-chests".</param>
public sealed class ItemTable(string file)
{
    private IReadOnlyList<ItemData>[]? _rows;

    public IReadOnlyList<ItemData>[] Rows => _rows ??= [.. CSVReader.Read(file).Select(row => row.GetItems())];

    /// <summary>The gift at an index, or the nearest one.</summary>
    public IReadOnlyList<ItemData> this[int index] => Rows.ForceGet(index);
}
