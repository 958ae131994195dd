namespace Tesmer;

/// <summary>A lucky card, and how often it is picked, against the other eight.</summary>
/// <param name="Ratio">When the player paid.</param>
/// <param name="FreeRatio">When the pick was free.</param>
public sealed record CardData(IReadOnlyList<ItemData> ListItem, int Ratio, int FreeRatio)
{
    public int GetRatio(bool isFree) => isFree ? FreeRatio : Ratio;
}
