using Brenvik;

namespace Tesmer;

// The popups of rewards and gifts, by their interfaces. One that has no row in PoolFactory yet counts as closed at once.

/// <summary>Shows what the player gets, and gives it.</summary>
public interface IReward : IPopup
{
    void OnShowReward(ItemData itemData, Callback? onClose);

    void OnShowReward(List<ItemData> itemDatas, Callback? onClose);

    void OnShowReward(List<ItemData> itemDatas, string title, Callback? onClose);

    /// <summary>Only shows it: the player has it already.</summary>
    /// <param name="seen">Where they have just seen it, in the world: a single thing comes forward from there, without a present.</param>
    void OnShowGiven(List<ItemData> itemDatas, Callback? onClose, Vector3? seen);

    /// <summary>The same out of a chest that the player has won.</summary>
    /// <param name="chest">The name of its picture.</param>
    void OnOpenChest(List<ItemData> itemDatas, string chest, Callback? onClose);

    /// <summary>Offers to double it for a film.</summary>
    void OnShowWatchAds();
}

/// <summary>A feature has opened.</summary>
public interface IPopupUnlock : IPopup
{
    void OnShowUnlock(UnlockFunctionData unlockData, Callback? onClose);
}

public interface IOpenChest : IPopup
{
    void OnOpenChest(int index, Callback? onClose);
}

/// <summary>Coins fall into the piggy bank.</summary>
public interface ICollectSafeCoin : IPopup
{
    void OnShow(int currentPiggyCoin, int addPiggyCoin, Callback? onComplete);
}

/// <summary>The full piggy bank.</summary>
public interface ISafePack : IPopup;

/// <summary>For players who lost too often.</summary>
public interface ILoseReward : IPopup
{
    void OnShow(Callback? callback);
}

/// <summary>For every thousandth level.</summary>
public interface IWelcomeLevelReward : IPopup
{
    void OnShow(Callback? onClose);
}

public interface IPremiumReward : IPopup
{
    void OnShow(Callback? onClose);
}

public interface IDailyReward : IPopup;

public interface IDailyMembershipReward : IPopup;

/// <summary>Gifts for stars, for beginners.</summary>
public interface IStarterReward : IPopup;

public interface ILuckyCard : IPopup;

public interface ILuckyWheel : IPopup;

/// <summary>The gift shop of Halloween. No door leads there now.</summary>
public interface IHalloweenGift : IPopup;

/// <summary>The gift shop of Thanksgiving.</summary>
public interface IThanksgivingGift : IPopup;

public interface IPopupStartSeason : IPopup;

public interface ISeasonPass : IPopup;

public interface ISeasonPassInfo : IPopup;

/// <summary>Sells the better pass of a season.</summary>
public interface IBuyTicketSeason : IPopup
{
    void OnShow(List<ItemData> rewards, TypeIAP typeIAP, Callback? onBought, Callback? onClose);
}
