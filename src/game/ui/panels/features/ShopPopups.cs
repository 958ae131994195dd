using Brenvik;

namespace Tesmer;

// The popups that sell something, by their interfaces. One that has no row in PoolFactory yet counts as closed at once.

public interface IShopInGame : IPopup;

/// <summary>The card of the practice store: it asks whether to buy, and charges nothing.</summary>
public interface IPracticeStore : IPopup
{
    void OnAsk(TypeIAP product, Callback<bool> answer);
}

/// <summary>A card of the house, which stands where others would show an advertisement.</summary>
public interface IHouseCard : IPopup
{
    /// <param name="onEnd">Told whether the player has seen it to its end.</param>
    void OnShow(Callback<bool> onEnd);
}

/// <summary>The player's coins, above the popups that sell something in a level. Where it isn't on show yet, each call shows it first.</summary>
public interface ICurrentCoin : IPopup
{
    /// <summary>Closes the shop below it.</summary>
    BaseButton BackButtonOfShop { get; }

    /// <summary>Shows it with the button that leads to the shop.</summary>
    void OnShow(Callback? onClickButtonShowShop, Callback? onClickButtonHideShop, Callback? onComplete);

    void OnShow(Callback? onComplete);

    /// <summary>The shop opens below it: now its button closes that.</summary>
    void OnShowShop(Callback? onComplete);

    /// <summary>The shop has gone.</summary>
    void OnShopHidden(Callback? onComplete);

    void OnHide(Callback? onComplete);

    /// <summary>Coins will fly to it: it shows no button.</summary>
    void OnShowToCollectCoin(Callback? callback, Callback? onComplete);

    /// <summary>Draws the eye to the coins, of which there are too few.</summary>
    void Warn();
}

/// <summary>Refills something for coins.</summary>
public interface IPopupRefill : IPopup
{
    /// <param name="onSuccess">Told what was bought.</param>
    void OnShow(Callback<ItemData>? onSuccess, Callback? onCancel);
}

public interface IBuyLiveIngame : IPopupRefill;

public interface IBuyLiveMainMenu : IPopupRefill;

public interface IBuyTicketMainMenu : IPopupRefill;

/// <summary>Sells an item for coins, in a level.</summary>
public interface IBuyItemByCoin : IPopup
{
    /// <param name="onSuccess">Told what was bought.</param>
    void OnShow(BuyItemData buyItemData, Callback<ItemData>? onSuccess, Callback? onClose);
}

/// <summary>The same in the main menu.</summary>
public interface IBuyItemByCoinMainMenu : IBuyItemByCoin;

public interface IBuyBrainOutTicketMainMenu : IBuyItemByCoin;

/// <summary>An offer for a short time.</summary>
public interface IPopupOffer : IPopup
{
    void OnShow(Callback? onClose);
}

public interface IOneTimeOffer : IPopupOffer;

public interface IOffer2Pack : IPopupOffer;

public interface IWeekendOffer : IPopupOffer;

public interface ILimitedOffer : IPopupOffer;

public interface IMembershipOffer : IPopupOffer;

public interface IMembershipInfo : IPopup;
