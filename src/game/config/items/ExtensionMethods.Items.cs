namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>Whether two of these can't be put together into one.</summary>
    public static bool ExceptionItemType(this ItemType itemType, bool includeUnlimitedLive) =>
        itemType is ItemType.Level or ItemType.Avatar or ItemType.AvatarBorder or ItemType.MaxLive
        || includeUnlimitedLive && itemType == ItemType.UnlimitedLive;

    /// <summary>The items of a table's row: all cells under a header with "Item" in it, in their order.</summary>
    public static List<ItemData> GetItems(this Dictionary<string, object> row) =>
        [.. row.Where(cell => cell.Key.Contains(Configs.CSV_IAP_ITEM)).Select(cell => new ItemData(cell.Value.ToString()!))];
}
