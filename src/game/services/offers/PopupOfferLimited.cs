namespace Tesmer;

/// <summary>Special cars for a few hours, for good customers who have run out of them.</summary>
public sealed class PopupOfferLimited : BaseSingleOffer, ILimitedOffer
{
    protected override IReadOnlyList<TypeIAP> GetPacks() => [Configs.typeIAPLimitedBooster];

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        ShowTimeLeft(static () => Configs.GetEndTimeLimited);
    }

    protected override void OnBought(TypeIAP product)
    {
        PanelHelper.SetActiveSagaIcon(typeof(ILimitedOffer), false);
        ClosePopup();
    }
}
