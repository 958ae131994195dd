namespace Tesmer;

/// <summary>
/// A weight of a lucky card that grows by its bonus each time another card is picked, until its own turn comes. So far the cards are drawn by
/// the weights of their table alone.
/// </summary>
public sealed class CardRatio(CardData card, bool isFree)
{
    public int Ratio { get; private set; } = card.GetRatio(isFree);

    public int BonusRatio { get; } = card.GetBonusRatio(isFree);

    public void IncreaseRatio() => Ratio += BonusRatio;

    public void ResetRatio() => Ratio = 0;
}
