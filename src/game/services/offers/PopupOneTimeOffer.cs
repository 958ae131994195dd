namespace Tesmer;

/// <summary>A pack that each player is offered once; who buys it is offered the next larger one.</summary>
public sealed class PopupOneTimeOffer : BaseSingleOffer, IOneTimeOffer
{
    protected override IReadOnlyList<TypeIAP> GetPacks() =>
        [GamePrefs.MaxLevel < LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer ? Configs.typeIAPFirstOneTimeOffer : GamePrefs.TypeIAP];

    public override void OnOpenPopup()
    {
        PathTypeIDWrap.OneTimePack();
        base.OnOpenPopup();
    }

    /// <summary>After the last of them come two at once.</summary>
    protected override void OnBought(TypeIAP product)
    {
        if (!Configs.CanShowTwoPack || !ProcessIAPSystem.Suggests(Configs.twoPackTypeIAPs))
        {
            base.OnBought(product);
            return;
        }
        PanelHelper.Show<IOffer2Pack>(popup => popup.OnShow(() => ClosePopup()), () => ClosePopup());
        PathTypeIDWrap.TwoPack2();
    }
}
