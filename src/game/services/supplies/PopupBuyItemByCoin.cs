namespace Tesmer;

/// <inheritdoc cref="IBuyItemByCoin"/>
public sealed class PopupBuyItemByCoin : BaseUseCoin, IBuyItemByCoinMainMenu, IBuyBrainOutTicketMainMenu
{
    private Callback<ItemData>? _onSuccess;
    private ItemData _item;

    protected override string ButtonElement => "buy button";

    protected override string OpenPopupSound => "panelBooster";

    /// <summary>On the way into a level of a challenge, too: the menu, with its coins and its shop, is out of sight.</summary>
    protected override bool IsInGame => PopupType == typeof(IBuyItemByCoin) || base.IsInGame;

    public void OnShow(BuyItemData buyItemData, Callback<ItemData>? onSuccess, Callback? onClose)
    {
        (_onSuccess, _item, Price) = (onSuccess, buyItemData.ItemData, buyItemData.Price);
        SetTitle(buyItemData.ItemName);
        View.SetText("description", buyItemData.Description);
        View.SetData(_item, "item");
        ShowPopupUseCoin(onClose);
    }

    protected override void BuySucced()
    {
        Stage.Sound.Play("panelBuyBooster");
        PanelHelper.ShowBought([_item], PlaceOf("item icon"), () => _onSuccess?.Invoke(_item));
    }
}
