namespace Tesmer;

/// <summary>A lucky card, and how often it is picked, against the other eight.</summary>
/// <param name="Ratio">When the player paid.</param>
/// <param name="FreeRatio">When the pick was free.</param>
/// <param name="BonusRatio">What can be added to the weight after a pick for which the player paid.</param>
/// <param name="FreeBonusRatio">The same after a free one.</param>
public sealed record CardData(IReadOnlyList<ItemData> ListItem, int Ratio, int FreeRatio, int BonusRatio, int FreeBonusRatio)
{
    public int GetRatio(bool isFree) => isFree ? FreeRatio : Ratio;

    public int GetBonusRatio(bool isFree) => isFree ? FreeBonusRatio : BonusRatio;
}
