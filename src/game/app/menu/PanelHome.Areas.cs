namespace Tesmer;

// The gift at the gate of an area.
public sealed partial class PanelHome
{
    /// <summary>What the gift holds now: in a season there is more in it.</summary>
    private static List<ItemData> AreaGift
    {
        get
        {
            List<ItemData> gift = [new(ItemType.Coin, Configs.CoinRewardUnlockZone)];
            if (SpecialEventManager.DuringSeasonPass)
                gift.Add(new(ItemType.EventItem, Configs.EventItemRewardUnlockZone * (SpecialEventManager.DoubleSeasonPoints ? 2 : 1)));
            return gift;
        }
    }

    public void OnViewReward(Vector2 position) => PanelHelper.GetInstanceInScene<SagaIcons>()?.ShowGift(AreaGift, position);

    public void OnClaimReward(Callback? callback)
    {
        List<ItemData> gift = AreaGift;
        AnalyticsManager.LogGetItems(gift, GetFromType.ZoneRewards, GamePrefs.MaxLevel - 1);
        PanelHelper.ShowReward(gift, callback);
    }
}
