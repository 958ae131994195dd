namespace Tesmer;

/// <summary>A kinder board of a level, for players who have lost it often: what differs from its own.</summary>
public sealed record VariantData(List<VariantItemData> ItemDatas);
