namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>Whether two of these can't be put together into one.</summary>
    public static bool ExceptionItemType(this ItemType itemType, bool includeUnlimitedLive) =>
        itemType is ItemType.Level or ItemType.Avatar or ItemType.AvatarBorder or ItemType.MaxLive
        || includeUnlimitedLive && itemType == ItemType.UnlimitedLive;
}
